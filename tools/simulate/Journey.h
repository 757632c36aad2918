#pragma once
#include "battle/headless/BattleRunner.h"
#include "run/services/NewRunService.h"
#include "tables/BG_EnemyGroup.h"

namespace Tessaryn::Oathvane::Game {

/// Runs as they are likely to be when they meet an enemy group: the group's place in its table says how many battles
/// were won before, and each of them has brought something.
class Journey {
public:
    explicit Journey(Battlefield::BattleRunner& battles);

    /// Begins a run with a seed, lets it gain what comes before the group, and leads it there.
    void LeadTo(BG_EnemyGroup& group, const QString& seed);

private:
    void Gain(const BG_EnemyGroup& group, int place);

    Battlefield::BattleRunner& battles;
    Project::Services::ItemService& items;
    Project::Services::NewRunService& newRun;
    int begun = 0;
};

}  // namespace Tessaryn::Oathvane::Game
