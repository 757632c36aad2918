#include "tables/BG_AGame.h"
#include "tables/BG_AllGame.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Statistics.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using Statistics = RunStart;
using Project::Services::StatisticsService;

TEST_F(Statistics, WriteDownEachDayOnce) {
    Begin();
    BG_Skill& strike = *game.hero->f_TakeSkill().first();
    Data().f_Skill({&strike, &strike});
    const auto& days = [] { return Battlefield::Run::System().f_Statistics().first()->f_AGame().last()->f_OneDay(); };

    StatisticsService::RecordOnDayStart(true, false, false, true);
    StatisticsService::RecordOnBuySkill(strike.Id(), 35);
    Data().f_Money(1);
    StatisticsService::RecordOnDayStart(false, true, true, false);  // back from the camp
    StatisticsService::RecordOnBuySkill(strike.Id(), 25);
    ASSERT_EQ(days().size(), 1);
    const BG_OneDay& first = *days().first();
    EXPECT_EQ(first.f_Gold(), 200);
    EXPECT_EQ((*first.f_TeamHP())[game.hero->Id()], 70);
    EXPECT_EQ((*first.f_Skill())[strike.Id()], 2);
    EXPECT_TRUE(first.f_HasMerchant() && first.f_HasRecluse() && !first.f_HasSarge() && !first.f_HasDoctor());
    EXPECT_EQ((*first.f_BuySkill())[strike.Id()], 2);
    EXPECT_EQ(first.f_BuySkillCost(), 60);

    // After the game was loaded, the records are found again by their places.
    game.saves->Save();
    game.saves->Load();
    StatisticsService::RecordOnDayStart(true, false, false, false);
    StatisticsService::RecordOnCure(10);
    ASSERT_EQ(days().size(), 1);
    EXPECT_EQ(days().first()->f_CureCost(), 10);
    Data().f_Date(2);
    StatisticsService::RecordOnDayStart(true, false, false, false);
    EXPECT_EQ(days().size(), 2);
}

TEST_F(Statistics, GoOnInARecordThatLacksItsTables) {
    Begin();
    // As an older version of the game has left it.
    BG_AGame& run = BG_AGame::NewEntity(*Battlefield::Run::System().f_Statistics().first());
    BG_OneDay& today = BG_OneDay::NewEntity(run);
    BG_Skill& strike = *game.hero->f_TakeSkill().first();
    StatisticsService::RecordOnDayStart(true, false, false, false);
    StatisticsService::RecordId(StatisticsType::GotSkill, strike.Id());
    StatisticsService::RecordId(StatisticsType::GotRelic, strike.Id());
    StatisticsService::RecordAccomplishQuest(3, Camp::England);
    StatisticsService::RecordOnBuySkill(strike.Id(), 35);
    StatisticsService::RecordOnGotItemByQuest(StatisticsType::GotRelic, strike.Id());
    EXPECT_EQ((*run.f_GotSkillNumber())[strike.Id()], 1);
    EXPECT_EQ(run.f_GotHolyRelicNumber()->size(), 1);
    EXPECT_EQ((*run.f_AccomplishQuestCountByLevel())[3], 1);
    EXPECT_EQ((*today.f_BuySkill())[strike.Id()], 1);
    EXPECT_EQ(today.f_GotRelicByQuest()->size(), 1);
}

TEST_F(Statistics, WriteDownWhatIsPlayedFoundByTheRoadAndLeftAtTheEnd) {
    Begin();
    const BGId strike = game.hero->f_TakeSkill().first()->Id();
    StatisticsService::RecordOnPlayCard(strike);  // no battle yet
    StatisticsService::RecordOnDayStart(false, false, false, false);
    StatisticsService::RecordOnBattleStart({1, 2});
    for (int i = 0; i < 2; ++i) StatisticsService::RecordOnPlayCard(strike);
    StatisticsService::RecordOnGotItemByEvent(StatisticsType::GotSkill, strike);
    Battlefield::Run::Stage().f_FranceForce(90);
    StatisticsService::RecordOnGameEnd();
    const BG_AGame& run = *Battlefield::Run::System().f_Statistics().first()->f_AGame().last();
    EXPECT_EQ((*run.f_OneBattle().last()->f_CardUsedCount())[strike], 2);
    EXPECT_EQ((*run.f_OneDay().last()->f_GotSkillByEvent())[strike], 1);
    EXPECT_GE(run.f_GameEndTime(), run.f_GameStartTime());
    EXPECT_EQ(run.f_GameEndDate(), 1);
    EXPECT_EQ(run.f_FranceFroceOnGameEnd(), 90);
}

TEST_F(Statistics, KeepTheLast98Runs) {
    BG_Statistics& all = *Battlefield::Run::System().f_Statistics().first();
    for (int i = 0; i < 120; ++i) BG_AGame::NewEntity(all).f_GotGold(i);
    Begin();
    EXPECT_EQ(all.f_AGame().size(), 98);
    EXPECT_EQ(all.f_AGame().first()->f_GotGold(), 23);
    EXPECT_EQ(all.f_AGame().last()->f_InitGold(), 200);
}

TEST_F(Statistics, CountKillsByKind) {
    // Before any run, too.
    for (const NpcTypes kind : {NpcTypes::Trash, NpcTypes::Elite, NpcTypes::Boss, NpcTypes::NPC, NpcTypes::Trash})
        StatisticsService::RecordOnKilledMonster(Mate("Wolf", 5, kind));
    const BG_AllGame& all = *Battlefield::Run::System().f_Statistics().first()->f_AllGame().first();
    EXPECT_EQ(all.f_KilledTrashCount(), 2);
    EXPECT_EQ(all.f_KilledEliteCount(), 1);
    EXPECT_EQ(all.f_KilledBossCount(), 1);
    EXPECT_EQ(all.f_KilledMonsterCount()->Count(), 5);
}

}  // namespace Tessaryn::Oathvane::Game
