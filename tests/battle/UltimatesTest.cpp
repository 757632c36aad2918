#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/PlayerEvents.h"
#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/player/UltimateService.h"
#include "run/Run.h"
#include "tables/NamedRows.h"
#include "tests/battle/BattleTest.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using Does = SkillEffectType;
using On = SkillTargetType;

/// A hero with two mates against two wolves. Everybody strikes for 6.
class Ultimates : public BattleTest {
protected:
    void Begin(UltimateType type, int rage = 20) {
        BeginRun();
        BG_Skill& bite = NewSkill("Bite", {{.amount = 6}});
        SetHero(100, {&NewSkill("Blow", {{.amount = 6}}, {.costs = 0})});
        SetUltimate(type, rage);
        Run::BasicData().f_Rage(rage);
        for (const int place : {2, 3})
            AddMate(NewRole("Hound", 40, {&NewSkill("Wait", {{.does = Does::Shield, .on = On::Self}})}), place);
        SetEnemies({&NewRole("Wolf", 50, {&bite}), &NewRole("Wolf", 50, {&bite})});
        poison = &NewBuff("Poison", {.type = BuffType::DeBuff});
        chill = &NewBuff("Chill", {.type = BuffType::DeBuff});
        might = &BG_Buff::NewEntity(BuffRows::ShieldToPower);
        might->f_name("Might");
        might->f_BuffType(BuffType::Buff);
        might->f_AllEffects(NewBuff("Pattern", {}).f_AllEffects());
        Start();
    }
    void BiteHero() {
        Attr(5).NextSkillTarget = &At(1);
        Release(5, *BG_Skill::GetEntityByName("Bite"));
    }
    Services::RageGauge& Gauge() { return battles.Get<Services::RageGauge>(); }

    BG_Buff *poison = nullptr, *chill = nullptr, *might = nullptr;
};

TEST_F(Ultimates, NeedRageThatWoundsAndRoundsBring) {
    Begin(UltimateType::IncreaseEnergy, 100);  // 10 a round, 50 for 100 lost hit points
    EXPECT_TRUE(Gauge().IsFull()) << "what was saved, and a round on top";
    EXPECT_TRUE(Gauge().IsReady());
    battles->Ultimate();
    EXPECT_EQ(Gauge().Percent(), 0);
    EXPECT_EQ(Run::BasicData().f_Rage(), 100) << "the run notices at the next gain";
    EXPECT_THROW(battles->Ultimate(), Fault);
    auto& ultimate = battles.Get<Services::UltimateService>();
    const auto energy = [&] { return battles.Get<Services::HandCardService>().GetCurCosts(); };
    ultimate.Release();
    EXPECT_EQ(energy(), 5) << "without rage nothing happens";
    const struct { int lost, percent; } cases[] = {{7, 3}, {1, 3}, {2, 4}, {98, 53}, {2, 54}, {400, 100}};
    for (const auto& [lost, percent] : cases) {
        Gauge().GetRageByInjury(lost);
        EXPECT_EQ(Gauge().Percent(), percent);
        EXPECT_EQ(Run::BasicData().f_Rage(), percent);
    }
    // The bar climbs half a point a frame, and the button waits for it.
    EXPECT_FALSE(Gauge().IsReady());
    int frames = 0;
    while (Gauge().Climb()) ++frames;
    EXPECT_EQ(frames, 200);
    EXPECT_TRUE(Gauge().IsReady());
    EXPECT_TRUE(ultimate.CanRelease());
    battles->EndTurn();
    EXPECT_FALSE(Gauge().IsReady());
    EXPECT_FALSE(ultimate.CanRelease());
    ultimate.Release();
    EXPECT_EQ(Gauge().Percent(), 100) << "others have their turn";

    Begin(UltimateType::Null, 0);
    Gauge().GetRage(50);
    EXPECT_EQ(Gauge().Percent(), 0);
    EXPECT_FALSE(Gauge().IsFull());
}

TEST_F(Ultimates, ActAtOnceOrOnChosenRoles) {
    const struct {
        UltimateType type;
        QList<int> chosen;
        std::function<void()> before;
        std::function<QString()> look;
        const char* after;
    } cases[] = {
        {UltimateType::IncreaseEnergy,
         {},
         [] {},
         [&] { return QString::number(battles.Get<Services::HandCardService>().GetCurCosts()); },
         "5"},
        {UltimateType::ClearBuff,
         {2},
         [&] {
             for (int at : {1, 2}) {
                 Give(at, *poison, 2);
                 Give(at, *might, 1);
                 Give(at, *chill, 1);
             }
         },
         [&] {
             return QString("%1 %2 %3 / %4")
                 .arg(LayersOf(2, *poison))
                 .arg(LayersOf(2, *might))
                 .arg(LayersOf(2, *chill))
                 .arg(LayersOf(1, *poison));
         },
         "0 1 0 / 2"},
        {UltimateType::ShieldToPower,
         {},
         [&] {
             Attr(1).Shield = 11;
             Attr(2).Shield = 3;
         },
         [&] {
             return QString("%1 %2, %3 %4, %5 %6")
                 .arg(ShieldOf(1))
                 .arg(LayersOf(1, *might))
                 .arg(ShieldOf(2))
                 .arg(LayersOf(2, *might))
                 .arg(ShieldOf(3))
                 .arg(LayersOf(3, *might));
         },
         "1 5, 0 2, 0 0"},
        {UltimateType::SuckBlood,
         {},
         [&] { Attr(1).CurrentHp = 50; },
         [&] {
             Play("Blow", 5);
             return QString::number(HpOf(1));
         },
         "52"},
    };
    for (const auto& one : cases) {
        Begin(one.type);
        one.before();
        ListenFromNow();
        battles->Ultimate(one.chosen);
        const int released = int(Events({"RoleActionEventsRequest"}).filter("AfterUltimateReleased").size());
        EXPECT_EQ(released, one.type == UltimateType::IncreaseEnergy ? 0 : 1);
        EXPECT_EQ(one.look(), one.after) << int(one.type);
    }
}

TEST_F(Ultimates, KickDebuffsBackAtRandomEnemies) {
    Begin(UltimateType::KickBack);
    Give(1, *poison, 3);
    Give(1, *chill, 1);
    Give(2, *might, 2);
    battles->Ultimate({1, 2});
    EXPECT_EQ(LayersOf(1, *poison), 3) << "the hero keeps them";
    EXPECT_EQ(LayersOf(5, *poison) + LayersOf(6, *poison), 3);
    EXPECT_EQ(LayersOf(5, *poison) > 0, LayersOf(5, *chill) > 0) << "they go together";
    EXPECT_EQ(LayersOf(5, *might) + LayersOf(6, *might), 0);
    EXPECT_EQ(DrawsOf(RandomType::Ultimate), 2) << "one for each that ever had a buff";
}

TEST_F(Ultimates, PassOnDebtsThatOnlyThePlayerCanPay) {
    Begin(UltimateType::KickBack);
    BG_Buff& debt = NewBuff("Debt", {.type = BuffType::DeBuff,
                                     .spendsAt = TimePoints::RoundStart,
                                     .roundStart = {{.does = Does::IncreaseCost, .amount = -1, .on = On::Self}}});
    Give(1, debt, 1);
    battles->Ultimate({1});
    EndTurn();
    EXPECT_EQ(battles.Get<Services::HandCardService>().GetCurCosts(), 2) << "her own, not the enemy's as well";
}

TEST_F(Ultimates, LeadDamageToOthersForARound) {
    Begin(UltimateType::TransferDamage);
    Attr(2).Shield = 5;
    battles->Ultimate({2});
    BiteHero();
    EXPECT_EQ(HpOf(1), 100);
    EXPECT_EQ(ShieldOf(2), 0);
    EXPECT_EQ(HpOf(2), 39);
    const auto& info = At(1).Get<Components::DamageInfoComponent>();
    EXPECT_EQ(info.ShieldValue, 5);
    EXPECT_EQ(info.HpValue, 1);
    EndTurn();
    EXPECT_FALSE(At(1).Has<Components::DamageInfoComponent>());
    const int before = HpOf(1);
    BiteHero();
    EXPECT_EQ(HpOf(1), before - 6);

    Begin(UltimateType::PassDamage);
    battles->Ultimate({5, 6});
    Play("Blow", 5);
    EXPECT_EQ(HpOf(5), 44);
    EXPECT_EQ(HpOf(6), 44);
    EXPECT_EQ(At(6).Get<Components::DamageInfoComponent>().HpValue, 6);
    // No more is passed on than the struck one had.
    Attr(5).CurrentHp = 4;
    Attr(6).Shield = 1;
    Release(1, *BG_Skill::GetEntityByName("Blow"), 5);
    EXPECT_EQ(HpOf(6), 41);
    EXPECT_EQ(ShieldOf(6), 0);

    // With a single enemy left nobody could choose two: the rage stays.
    Gauge().GetRage(20);
    EXPECT_FALSE(battles.Get<Services::UltimateService>().CanRelease());
    EXPECT_FALSE(battles.Get<Services::UltimateService>().Release());
    EXPECT_TRUE(Gauge().IsFull());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
