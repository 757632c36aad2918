#include "battle/rules/BattleClasses.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace {
// Nothing, roles, stage, dice: in the order in which they are made and emptied.
constexpr int battleCollections[] = {2, 3, 5, 4};
}  // namespace

void MakeCollections(EntityDatabase& entities) {
    for (const int id : battleCollections)
        if (!entities.HasCollection(id)) entities.CreateCollection(id);
}

void ClearBattle(EntityDatabase& entities, Project::Services::HolyRelicDataService& holyRelicDataService,
                 Project::Services::BehaviorService& behaviorService) {
    holyRelicDataService.ResetValueOnExitBattle();
    behaviorService.RemoveRoleTrees();
    for (const int id : battleCollections) entities.GetCollection(id).RemoveAll();
}

void ForgetRoles(EntityDatabase& entities) {
    for (const int id : battleCollections) entities.GetCollection(id).ForgetRemoved();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
