#pragma once
#include <optional>

#include "battle/headless/BattleRunner.h"
#include "engine/database/KeptRows.h"
#include "engine/kernel/Random.h"
#include "run/NewRunService.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Quest.h"
#include "tables/BG_StageConfig.h"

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
    /// Leads the run back to its latest meeting, as if nobody had fought there yet. False when there is no way back:
    /// then it has to begin anew.
    bool MeetAgain();
    /// Takes what a victory brings: the best of three cards, and a relic while there is room.
    void Gain(const BG_EnemyGroup& group);
    void GainMate(const BG_EnemyGroup& group);

private:
    /// Where a group is met first.
    struct Meeting {
        BG_Quest* quest = nullptr;
        int day = 0;
    };

    /// Rows by their quality, each with its weight.
    template <class Class>
    class Pool {
    public:
        template <class Weight, class Test>
        void Fill(const QList<Class*>& rows, const QList<Weight*>& weights, const Test& isOffered);
        const QList<Class*>& OfOneQuality() const;

    private:
        std::vector<std::pair<int, QList<Class*>>> qualities;
        int all = 0;
    };
    /// What a victory may bring to a main role of some level. It is worked out once.
    struct Spoils {
        Pool<BG_Skill> cards;
        Pool<BG_Role> mates;
        Pool<BG_HolyRelic> relics;
    };
    void LeaveBattle();
    static BG_Skill* ChooseCard(const Pool<BG_Skill>& cards);
    Spoils& SpoilsOf(const BG_EnemyGroup& group);

    Battlefield::BattleRunner& battles;
    Project::Services::ItemService& items;
    Project::Services::NewRunService& newRun;
    std::map<const BG_EnemyGroup*, Meeting> meetings;
    std::map<int, const BG_StageConfig*> days;
    std::map<std::tuple<const BG_EnemyGroup*, const BG_Role*, int>, Spoils> spoils;
    // How the run stood at its latest meeting.
    std::optional<KeptRows> eve;
    RandomSource randomOfEve;
    int lastDay = 1;
    int battlesLeft = 0;
};

}  // namespace Tessaryn::Oathvane::Game
