#pragma once
#include <gtest/gtest.h>

#include "battle/rules/relics/BehaviorSystem.h"
#include "run/NewRunService.h"
#include "run/Run.h"
#include "tables/BG_Statistics.h"
#include "tests/run/SmallGame.h"

namespace Tessaryn::Oathvane::Game {

/// A small game in which runs can begin, with all services that a run needs outside its battles.
class RunStart : public testing::Test {
public:
    RunStart();

    template <class Class>
    Class& Make(const char* key) {
        Class& row = Class::NewEntity();
        row.f_name(key);
        return row;
    }
    template <class Class, class Owner>
    Class& MakeIn(Owner& owner) {
        return Class::NewEntity(owner);
    }
    /// An unlocked talent of one level.
    BG_TalentGrow& Talent(TalentType type, float effect = 0, BG_Role* boundTo = nullptr);
    BG_Role& Mate(const char* name, int hp = 40, NpcTypes type = NpcTypes::Mate);
    BG_Skill& Card(const char* name) { return Make<BG_Skill>(name); }
    void Begin() { newRun.FirstStageSetUp(*game.hero); }

    BG_Player& Player() { return Battlefield::Run::Player(); }
    BG_BasicData& Data() { return Battlefield::Run::BasicData(); }

    SmallGame game;
    AssetList noAssets;
    Project::Services::HolyRelicDataService relicData{game.events};
    Project::Services::BattleTrees trees{noAssets};
    Project::Services::BehaviorService behavior{trees, relicData};
    Project::Services::StatisticsService statistics{game.events};
    Project::Systems::BehaviorSystem behaviorSystem{game.events, behavior, statistics};
    Project::Services::ItemService items{*game.talents};
    Project::Services::CampService camp;
    Project::Services::NewRunService newRun{*game.saves, *game.talents, items, camp, statistics, game.events};
};

}  // namespace Tessaryn::Oathvane::Game
