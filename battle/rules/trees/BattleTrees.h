#pragma once
#include "battle/rules/trees/BattleTreeTasks.h"
#include "engine/trees/Trees.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// The trees of relics, combos, abilities and skills.
class BattleTrees : public Trees {
public:
    explicit BattleTrees(const AssetList& assets) : Trees(assets, Battlefield::BattleTreeTasks()) {}
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
