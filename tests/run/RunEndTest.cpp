#include "run/SingleGameEndService.h"
#include "tables/BG_AGame.h"
#include "tables/BG_Experience.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_MainRoleLevel.h"
#include "tables/BG_MainRoleLevelAndExo.h"
#include "tables/BG_Medal.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

/// A run has ended with three quests of level 1, two of level 2, a boss and four events.
class RunEnd : public RunStart {
public:
    RunEnd() {
        Begin();
        BG_GameConfig& config = BG_GameConfig::GetEntity(0);
        BG_Experience& points = MakeIn<BG_Experience>(config);
        points.f_Multiple(1.5f);
        points.f_Easypoint(10);
        points.f_Normalpoint(20);
        points.f_Bosspoint(100);
        points.f_Eventspoint(5);
        BG_Medal& medals = MakeIn<BG_Medal>(config);
        medals.f_Multiple(1.15f);
        medals.f_Easymedal(20);
        medals.f_Bossmedal(40);
        curve.f_MainRole(game.hero);
        curve.f_LevelExp(Hashtable<int, int>{{0, 100}, {1, 200}, {2, 300}});
        BG_AGame& record = *Battlefield::Run::System().f_Statistics().first()->f_AGame().last();
        record.f_AccomplishQuestCountByLevel(Hashtable<int, int>{{1, 3}, {2, 2}, {3, 0}, {5, 1}});
        record.f_AccomplishEventCount(4);
        level = Battlefield::Run::System().f_MainRoleLevelAndExo().first();
    }

    BG_MainRoleLevel& curve = MakeIn<BG_MainRoleLevel>(BG_GameConfig::GetEntity(0));
    BG_MainRoleLevelAndExo* level = nullptr;
    Project::Services::SingleGameEndService ending{*game.saves};
};

TEST_F(RunEnd, PaysForEveryDeed) {
    const auto profits = ending.SingleGameEndReward();
    EXPECT_EQ(profits.Rows[0].Experience, 30);
    EXPECT_EQ(profits.Rows[2].Count, 0);
    EXPECT_EQ(profits.Rows[5].Count, 4);
    EXPECT_EQ(profits.tatolExp, 285);
    EXPECT_EQ(profits.tatolMedal, 115) << "100 × 1.15 in single precision";
    EXPECT_EQ(profits.ExperiencePercent, 150);
    EXPECT_EQ(Battlefield::Run::System().f_MedalNum(), 115);
    EXPECT_TRUE(Player().f_IsGameover());
    EXPECT_FALSE(game.saves->CanContinue());

    game.Restart();
    game.saves->Load();
    EXPECT_EQ(Battlefield::Run::System().f_MedalNum(), 115) << "it is in the file before anything is shown";
    EXPECT_FALSE(game.saves->CanContinue());
}

TEST_F(RunEnd, RaisesTheMainRole) {
    const struct {
        int level, experience, earned;
        int newLevel, left, missing;
        float before, now;
    } cases[] = {
        {0, 50, 300, 2, 50, 250, 50.0f / 300, 50.0f / 300},
        {2, 0, 300, 3, 0, 0, 1, 1},
        {3, 0, 300, 3, 0, 0, 1, 1},
        {1, 20, 30, 1, 50, 150, 0.1f, 0.25f},
    };
    BG_Experience& points = *BG_GameConfig::GetEntity(0).f_Experience().first();
    points.f_Multiple(1);
    for (const auto& one : cases) {
        Battlefield::Run::System().f_Statistics().first()->f_AGame().last()->f_AccomplishQuestCountByLevel(
            Hashtable<int, int>{{1, 1}});
        Battlefield::Run::System().f_Statistics().first()->f_AGame().last()->f_AccomplishEventCount(0);
        points.f_Easypoint(one.earned);
        level->f_MainRoleLevel(one.level);
        level->f_MainRoleExp(one.experience);
        const auto profits = ending.SingleGameEndReward();
        EXPECT_EQ(profits.NewLevel, one.newLevel);
        EXPECT_EQ(level->f_MainRoleLevel(), one.newLevel);
        EXPECT_EQ(level->f_MainRoleExp(), one.left);
        EXPECT_EQ(profits.MissingExp, one.missing);
        EXPECT_FLOAT_EQ(profits.OldExpValue, one.before);
        EXPECT_FLOAT_EQ(profits.ExpValue, one.now);
    }
}

TEST_F(RunEnd, EndsTheRunWhateverTheContentLacks) {
    curve.Delete();
    BG_GameConfig::GetEntity(0).f_Experience().first()->Delete();
    const LogCatcher quiet([](const QString&, bool) {});
    level->f_MainRoleExp(7);
    const auto profits = ending.SingleGameEndReward();
    EXPECT_EQ(profits.tatolExp, 0);
    EXPECT_EQ(level->f_MainRoleExp(), 7);
    EXPECT_EQ(Battlefield::Run::System().f_MedalNum(), 115);
    EXPECT_TRUE(Player().f_IsGameover());
}

}  // namespace Tessaryn::Oathvane::Game
