#pragma once
#include "battle/headless/BattleRunner.h"
#include "run/services/NewRunService.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Quest.h"

namespace Tessaryn::Oathvane::Game {

/// Runs as they are likely to be on a day of the campaign: each battle won before has brought something.
class Journey {
public:
    explicit Journey(Battlefield::BattleRunner& battles);

    /// Begins a run. The seed decides all that is drawn in it.
    void Begin(BG_Role& hero, const QString& seed);
    /// Lets it gain what the days before this one bring.
    void GainUntil(int day);
    /// Leads it to these enemies. Whoever has no quest yet waits on the last day.
    void Meet(BG_EnemyGroup& group);
    void Meet(BG_EnemyGroup& group, BG_Quest* quest, int day);
    /// Takes what a victory brings: the best of three cards, and a relic while there is room.
    void Gain(const BG_EnemyGroup& group);
    void GainMate(const BG_EnemyGroup& group);

private:
    /// Where a group is met first.
    struct Meeting {
        BG_Quest* quest = nullptr;
        int day = 0;
    };

    Battlefield::BattleRunner& battles;
    Project::Services::ItemService& items;
    Project::Services::NewRunService& newRun;
    std::map<const BG_EnemyGroup*, Meeting> meetings;
    int lastDay = 1;
    int begun = 0;
};

}  // namespace Tessaryn::Oathvane::Game
