#include "run/days/RandomEventDisposeService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Quest.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using namespace World;

class RoadEvents : public RunStart {
protected:
    RoadEvents() {
        Begin();
        held += game.events.Subscribe<Events::RandomEventFinishAction>(
            [this](const Events::RandomEventFinishAction& action) { later = action.callBack; });
        held += game.events.Subscribe<Events::NoRoomLeft>([this](const Events::NoRoomLeft&) { told += "no room"; });
        held += game.events.Subscribe<Events::EventBattle>([this](const Events::EventBattle&) { told += "battle"; });
        held += game.events.Subscribe<Events::DiedByTheRoad>([this](const Events::DiedByTheRoad&) { told += "dead"; });
    }
    void Choose(const std::function<void(BG_EventEffect&)>& write) {
        BG_EventEffect& effect = BG_EventEffect::NewEntity();
        write(effect);
        rules.DisposeEffect({&effect});
    }

    Services::RandomEventDisposeService rules{game.events, items};
    std::function<void()> later;
    QStringList told;
    Subscriptions held;
};

TEST_F(RoadEvents, TheLastNeedDecides) {
    Data().f_Money(150);
    BG_Condition& need = BG_Condition::NewEntity();
    EXPECT_TRUE(rules.CheakCondition(need));
    need.f_NeedMoney(151);
    EXPECT_FALSE(rules.CheakCondition(need));
    need.f_NeedMoney(150);
    EXPECT_TRUE(rules.CheakCondition(need));
    need.f_NeedRolesNumber(1);
    EXPECT_FALSE(rules.CheakCondition(need)) << "silver no longer counts";
    need.f_NeedSkills({&BG_Skill::NewEntity()});
    EXPECT_FALSE(rules.CheakCondition(need));
    Data().f_Skill_Add(need.f_NeedSkills().first());
    EXPECT_TRUE(rules.CheakCondition(need));
}

TEST_F(RoadEvents, PercentagesRoundUp) {
    const struct { int hp, percentage, after; } hits[] = {{15, 10, 17}, {15, -10, 14}, {39, 10, 40}};
    Data().f_MaxHp(40);
    for (const auto& [hp, percentage, after] : hits) {
        Data().f_CurHp(hp);
        Choose([&](BG_EventEffect& effect) { effect.f_HealthyPercentage(percentage); });
        EXPECT_EQ(Data().f_CurHp(), after) << percentage;
    }
    for (const auto& [money, percentage, after] : {std::tuple{10, 25, 13}, {15, -50, 8}}) {
        Data().f_Money(money);
        Choose([&](BG_EventEffect& effect) { effect.f_MoneyPercentage(percentage); });
        EXPECT_EQ(Data().f_Money(), after) << percentage;
    }
}

TEST_F(RoadEvents, TakeNothingOfWhatWasHealedAboveTheMaximum) {
    ASSERT_TRUE(items.GetMateItem(*game.mate));
    BG_Mates& mate = *Player().f_Mates().first();
    Data().f_MaxHp(40);
    Data().f_CurHp(54);
    mate.f_CurHP(34);
    for (const auto& [change, hp, mates] : {std::tuple{15, 54, 34}, {-5, 49, 29}}) {
        Choose([&](BG_EventEffect& effect) {
            effect.f_EffectTarget(EffectTarget::Team);
            effect.f_HealthyAdd(change);
        });
        EXPECT_EQ(Data().f_CurHp(), hp) << change;
        EXPECT_EQ(mate.f_CurHP(), mates) << change;
    }
}

TEST_F(RoadEvents, NobodyFallsBelowDeath) {
    ASSERT_TRUE(items.GetMateItem(*game.mate));
    BG_Mates& mate = *Player().f_Mates().first();
    mate.f_CurHP(3);
    Data().f_MaxHp(40);
    Data().f_CurHp(9);
    Choose([](BG_EventEffect& effect) {
        effect.f_EffectTarget(EffectTarget::Team);
        effect.f_HealthyAdd(-8);
    });
    EXPECT_EQ(mate.f_CurHP(), 0);
    EXPECT_EQ(Data().f_CurHp(), 1);
    Choose([](BG_EventEffect& effect) { effect.f_HealthyLimitAdd(-50); });
    EXPECT_EQ(Data().f_CurHp(), 1);
    EXPECT_EQ(Data().f_MaxHp(), 1);
    EXPECT_TRUE(told.isEmpty());
}

TEST_F(RoadEvents, NothingMoreComesOfAnAnswerThatKills) {
    BG_Quest& quest = BG_Quest::NewEntity();
    Data().f_CurHp(5);
    const int money = Data().f_Money();
    Choose([&](BG_EventEffect& effect) {
        effect.f_BattleStage(&quest);
        effect.f_HealthyAdd(-8);
        effect.f_MoneyValue(30);
    });
    EXPECT_EQ(told, QStringList{"dead"});
    EXPECT_FALSE(rules.RandomEventFinishBeforeCallback);
    EXPECT_EQ(Data().f_Money(), money);
}

TEST_F(RoadEvents, AFightWaitsForTheEndOfTheTalk) {
    BG_Quest& quest = BG_Quest::NewEntity();
    BG_EnemyGroup& enemies = BG_EnemyGroup::NewEntity();
    quest.f_EnemyGroups({&enemies});
    Choose([&](BG_EventEffect& effect) { effect.f_BattleStage(&quest); });
    const BG_Stage& stage = *Player().f_Stage().first();
    EXPECT_TRUE(stage.f_RandomEventCompleted());
    EXPECT_FALSE(stage.f_IsEventBattle());
    ASSERT_TRUE(rules.RandomEventFinishBeforeCallback);
    rules.RandomEventFinishBeforeCallback();
    EXPECT_EQ(stage.f_CurQuest(), &quest);
    EXPECT_EQ(stage.f_CurStage(), enemies.Id());
    EXPECT_TRUE(stage.f_IsEventBattle());
    EXPECT_FALSE(stage.f_BattleComplete());
    EXPECT_EQ(told, QStringList{"battle"});
}

TEST_F(RoadEvents, ARelicWithoutAPlaceWaitsForTheEndOfTheTalk) {
    BG_HolyRelic& relic = BG_HolyRelic::NewEntity();
    const auto find = [&](BG_EventEffect& effect) { effect.f_HolyRelicPool({&relic}); };
    for (int i = 0; i < 9; ++i) BG_ActiveHolyRelic::NewEntity(Player()).f_Relic(&BG_HolyRelic::NewEntity());
    Choose(find);
    ASSERT_TRUE(later);
    EXPECT_TRUE(told.isEmpty());
    later();
    EXPECT_EQ(told, QStringList{"no room"});

    // What is there already brings its price.
    later = nullptr;
    relic.f_RelicPriceGold(70);
    Data().f_Money(20);
    Player().f_ActiveHolyRelic().first()->f_Relic(&relic);
    Choose(find);
    EXPECT_FALSE(later);
    EXPECT_EQ(Data().f_Money(), 90);
}

TEST_F(RoadEvents, WhoeverIsInTheTeamAlreadyBringsHisPrice) {
    game.mate->f_Price(80);
    Data().f_Money(20);
    for (const int money : {20, 100}) {
        Choose([&](BG_EventEffect& effect) { effect.f_MatePool({game.mate}); });
        EXPECT_EQ(Player().f_Mates().size(), 1);
        EXPECT_EQ(Data().f_Money(), money);
    }
}

}  // namespace Tessaryn::Oathvane::Game
