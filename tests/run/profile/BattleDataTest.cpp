#include "run/profile/PlayerBattleDataService.h"
#include "tables/BG_EveryDay.h"
#include "tables/BG_Everybattle.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using BattleData = RunStart;
using Changes = Project::Services::PlayerBattleDataService::Changes;

TEST_F(BattleData, IsWrittenByTheNamesOfFields) {
    Begin();
    Project::Services::PlayerBattleDataService data(*game.saves);
    data.CreateSingleRoundData();
    data.CreateEveryDayData();
    data.CreateBattleData();
    const BG_EveryDay& day = *data.GetSingleRound().f_EveryDay().first();
    const BG_Everybattle& battle = *data.GetSingleRound().f_Everybattle().first();
    const BGId hew = BGId::Of(u"BG_Skill", u"Hew"), ward = BGId::Of(u"BG_Skill", u"Ward");

    data.SetValueByFieldName(DataType::EveryDay, "NowMoney", 7);
    data.SetValueByFieldName(DataType::EveryDay, "UpShopCost", IntList{1});
    data.SetValueByFieldName(DataType::EveryDay, "UpShopCost", IntList{2});
    EXPECT_EQ(day.f_NowMoney(), 7);
    EXPECT_EQ(*day.f_UpShopCost(), (IntList{1, 2}));
    data.SetValueByFieldName(DataType::EveryDay, "BuySkill", Changes{{hew, 1}, {ward, 2}});
    data.SetValueByFieldName(DataType::EveryDay, "BuySkill", Changes{{hew, std::nullopt}, {ward, 3}});
    EXPECT_EQ(*day.f_BuySkill(), (Hashtable<BGId, int>{{ward, 3}}));

    data.SetValueByFieldName(DataType::Battle, "TurnUsed", 4);
    EXPECT_EQ(battle.f_TurnUsed(), 0) << "a battle waits for its end";
    data.SaveBattleData();
    EXPECT_EQ(battle.f_TurnUsed(), 4);
    EXPECT_THROW(data.SetValueByFieldName(DataType::Battle, "Luck", 4), Fault);
    EXPECT_THROW(data.SetValueByFieldName(DataType::EveryDay, "BuySkill", 4), Fault) << "a table is no number";
}

TEST_F(BattleData, GrowsUntilItIsSaved) {
    Begin();
    Project::Services::PlayerBattleDataService data(*game.saves);
    data.CreateSingleRoundData();
    data.CreateBattleData();
    const BG_Everybattle& battle = *data.GetSingleRound().f_Everybattle().first();
    const BGId hew = BGId::Of(u"BG_Skill", u"Hew"), ward = BGId::Of(u"BG_Skill", u"Ward");
    for (const int lost : {3, 5}) data.SetValueByFieldName(DataType::Battle, "HealthConsume", IntList{lost});
    for (const BGId& id : {hew, ward}) {
        data.SetValueByFieldName(DataType::Battle, "SkillUseInfo", Changes{{id, 1}});
        data.SetValueByFieldName(DataType::Statistics, "EveryMonsterKillCount", Changes{{id, 1}});
    }
    data.SaveBattleData();
    data.SaveStatisticsData();
    const Hashtable<BGId, int> both{{hew, 1}, {ward, 1}};
    EXPECT_EQ(*battle.f_HealthConsume(), (IntList{3, 5}));
    EXPECT_EQ(*battle.f_SkillUseInfo(), both);
    EXPECT_EQ(*Battlefield::Run::System().f_Statistics().first()->f_EveryMonsterKillCount(), both);
}

}  // namespace Tessaryn::Oathvane::Game
