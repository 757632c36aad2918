#pragma once

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Plans who visits the camp on which day of a run. The plan is made once, with the run (`BG_CampVisitInfo`, one row
/// for each day with visitors).
class CampService {
public:
    void GetVisitData(int totalDay);
    /// Whether a boss waits on that day, at the difficulty that is played.
    bool isBoss(int day) const;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
