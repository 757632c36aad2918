#include "run/chance/RandomService.h"

#include <gtest/gtest.h>

#include "run/Run.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Random.h"
#include "tests/run/SmallGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using Battlefield::Services::RandomService;

namespace {

struct RandomStreams : testing::Test {
    SmallGame game;

    RandomStreams() {
        RandomService::UseSeedText("abc");
        game.saves->Load();
        game.NewRun();
    }
    ~RandomStreams() override { RandomService::UseSeedText(QString()); }

    static QList<int> Draw(RandomType stream, int count = 20) {
        QList<int> drawn;
        while (count-- > 0) drawn += RandomService::GetRandomByType(stream, 0, 1000);
        return drawn;
    }
};

}  // namespace

TEST_F(RandomStreams, RepeatWithTheSeedAndTheDay) {
    EXPECT_EQ(RandomService::GetSeedByOriginalSeedstr("abc"), 789);
    EXPECT_EQ(RandomService::GetSeedByOriginalSeedstr(""), 0);

    const QList<int> first = Draw(RandomType::Task);
    Draw(RandomType::Skill, 5);
    RandomService::UpdataDaySeeds(2);
    const QList<int> second = Draw(RandomType::Task);
    EXPECT_NE(first, second);
    RandomService::UpdataDaySeeds(1);
    Draw(RandomType::Events, 3);
    EXPECT_EQ(Draw(RandomType::Task), first) << "other streams and days change nothing";
    RandomSource expected(24461);
    EXPECT_EQ(first[0], expected.Range(0, 1000)) << "31 × 789 + 1 + 1";
}

TEST_F(RandomStreams, WithNeighbouringSeedsDontFollowEachOther) {
    // Days and streams differ in their seeds by 1: one must not repeat the other a draw later.
    RandomService::UpdataDaySeeds(1);
    const QList<int> task = Draw(RandomType::Task);
    const QList<int> store = Draw(RandomType::StoreWeight);
    RandomService::UpdataDaySeeds(2);
    const QList<int> tomorrow = Draw(RandomType::Task);
    for (int shift = 0; shift < 4; ++shift) {
        EXPECT_NE(task.mid(shift, 10), store.mid(0, 10));
        EXPECT_NE(store.mid(shift, 10), task.mid(0, 10));
        EXPECT_NE(task.mid(shift, 10), tomorrow.mid(0, 10));
        EXPECT_NE(tomorrow.mid(shift, 10), task.mid(0, 10));
    }
}

TEST_F(RandomStreams, AreTheSameOnADayWhetherOrNotTheRunWasContinued) {
    for (int day : {1, 5}) {
        Battlefield::Run::BasicData().f_Date(day);
        RandomService::UpdataDaySeeds(day);
        const QList<int> goods = Draw(RandomType::StoreSkill);
        game.saves->Save();
        game.saves->Load();
        game.saves->LoadStageData(0);
        EXPECT_EQ(Draw(RandomType::StoreSkill), goods) << "day " << day;
    }
}

TEST_F(RandomStreams, MoveWithEveryCall) {
    const auto after = [](int from, int to) {
        RandomService::UpdataDaySeeds(1);
        const int drawn = RandomService::GetRandomByType(RandomType::Events, from, to);
        return std::pair(drawn, Draw(RandomType::Events));
    };
    const auto [seven, rest] = after(7, 8);
    EXPECT_EQ(seven, 7);
    EXPECT_EQ(after(7, 7), std::pair(7, rest)) << "an empty range gives its lower end";
    EXPECT_EQ(after(7, 3), std::pair(7, rest));
    for (int i = 0; i < 1000; ++i) {
        const int drawn = RandomService::GetRandomByType(RandomType::Events, INT_MIN, INT_MAX);
        ASSERT_LT(drawn, INT_MAX);
    }
}

TEST_F(RandomStreams, BeginWithEightLetters) {
    RandomService::UseSeedText(QString());
    for (int i = 0; i < 200; ++i) {
        RandomService::InitSeeds();
        const QString text = BG_Player::GetEntity(0).f_Random().first()->f_OriginalSeed();
        ASSERT_EQ(text.size(), 8);
        ASSERT_FALSE(text.contains('Z'));
    }
}
