#pragma once
#include <QList>

#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Plans who visits the camp on which day of a run. The plan is made once, with the run (`BG_CampVisitInfo`, one row
/// for each day with visitors).
class CampService {
public:
    void GetVisitData(int totalDay);
    /// The plan of the run that is played.
    static QList<CampType> VisitorsOn(int day);
    /// Whether a boss waits on that day, at the difficulty that is played.
    static bool isBoss(int day);
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
