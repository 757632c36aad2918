#pragma once
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// The side that the current quest favours, and the place that falls to it with a victory.
struct QuestComponent {
    Camp FavourCamp = Camp::Null;
    int MapID = 0;
};

/// Holds that for the battle, which takes it up when it is won.
class QuestService {
public:
    void SetInfo(Camp camp, int id) { questComponent = {camp, id}; }
    const QuestComponent& GetInfo() const { return questComponent; }

private:
    QuestComponent questComponent;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
