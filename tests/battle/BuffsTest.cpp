#include "tests/battle/BattleTest.h"

// How buffs come, act, wear off and turn into something else.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Buffs : public BattleTest {
protected:
    Buffs() {
        SetHero(100, {&rest});
        SetEnemies({&NewRole("Wolf", 30, {&rest}), &NewRole("Cub", 10, {&rest})});
        Start();
        ListenFromNow();
    }

    /// What `AddBuff` tells: "Buff(5:Wolf Chill 0>2)".
    std::string Add(int position, BG_Buff& buff, int layers) {
        return EventText::Text(battles.Get<Services::CalcService>().AddBuff(At(position), buff, layers)).toStdString();
    }
    /// The role reaches a moment of the battle.
    void Reach(int position, TimePoints moment) {
        battles.Get<EventBus>().Publish(Events::RoleActionEventsRequest{&At(position), moment});
    }
    /// All buffs of a role in the order in which they act.
    std::string Held(int position) {
        QStringList held;
        if (const auto* component = At(position).Find<Components::BuffComponent>())
            component->AllBuffs.Each(
                [&](const BG_Buff& buff, int layers) { held += buff.Name() + QString::number(layers); });
        return held.join(' ').toStdString();
    }

    BG_Skill& rest = NewSkill("Rest", {{.does = Does::Shield, .amount = 0, .on = On::Self}});
    BG_Buff& a = NewBuff("A", {});
    BG_Buff& b = NewBuff("B", {});
    BG_Buff& c = NewBuff("C", {});
    BG_Buff& d = NewBuff("D", {});
};

TEST_F(Buffs, TakeTheSlotThatWasFreedLast) {
    for (BG_Buff* buff : {&a, &b, &c}) Give(5, *buff, 1);
    Give(5, a, -1);
    Give(5, b, -1);
    EXPECT_EQ(Held(5), "C1");
    Give(5, d, 1);
    EXPECT_EQ(Held(5), "D1 C1") << "the slot of B";
    Give(5, b, 2);
    Give(5, a, 3);
    EXPECT_EQ(Held(5), "B2 D1 C1 A3");
}

TEST_F(Buffs, GrowToTheirLimitAndEndAtNothing) {
    BG_Buff& chill = NewBuff("Chill", {.type = BuffType::DeBuff, .most = 5});
    EXPECT_EQ(Add(5, chill, 0), "[Damage(5:Wolf)]") << "no layers, no buff";
    EXPECT_EQ(Add(5, chill, 4), "[Damage(5:Wolf Chill 0>4)]");
    EXPECT_EQ(Add(5, chill, 3), "[Damage(5:Wolf Chill 4>5)]");
    EXPECT_EQ(Add(5, chill, -9), "[Damage(5:Wolf Chill 5>0)]");
    EXPECT_EQ(Held(5), "");
}

TEST_F(Buffs, KeepDebuffsAway) {
    BG_Buff& ward = NewBuff("Ward", {.spendsAt = TimePoints::GetDebuff, .getDebuff = {{.does = Does::ImmuneDebuff}}});
    BG_Buff& chill = NewBuff("Chill", {.type = BuffType::DeBuff});
    Give(5, ward, 1);
    Give(5, a, 1);
    EXPECT_EQ(Add(5, chill, 4), "[Damage(5:Wolf Ward 1>0)]");
    EXPECT_EQ(Held(5), "A1");
    Give(5, chill, 4);
    EXPECT_EQ(Held(5), "Chill4 A1");
    Give(5, ward, 1);
    EXPECT_EQ(Add(5, chill, -3), "[Damage(5:Wolf Chill 4>1)]") << "relief needs no ward";
}

TEST_F(Buffs, TurnIntoSomethingElse) {
    BG_Buff& frozen = NewBuff("Frozen", {});
    BG_Buff& chill =
        NewBuff("Chill", {.rightNow = {{.does = Does::SelfDamage, .amount = 1, .on = On::Self}},
                          .turnsAt = 3,
                          .turnsInto = {{.amount = 5, .on = On::Self},
                                        {.does = Does::Buff, .amount = 2, .on = On::Self, .buffs = {&frozen}}}});
    Give(5, chill, 2);
    EXPECT_EQ(Add(5, chill, 1),
              "[Damage(5:Wolf Chill 2>3),Damage(Chill of 5:Wolf: 5:Wolf -1/0=28),BuffTurn(5:Wolf Chill 3>0),"
              "BuffTurn(Chill of 5:Wolf: 5:Wolf -5/0=23),BuffTurn(Chill of 5:Wolf: 5:Wolf Frozen 0>2)]");
    EXPECT_EQ(Held(5), "Frozen2");
}

TEST_F(Buffs, SpendTheirLayersByPriority) {
    const auto lasting = [](const char* name, int priority, CostLayerType spends) -> BG_Buff& {
        return NewBuff(name, {.priority = priority, .spendsAt = TimePoints::RoundEnd, .spends = spends});
    };
    BG_Buff& late = lasting("Late", 2, CostLayerType::Single);
    BG_Buff& half = lasting("Half", 1, CostLayerType::Half);
    BG_Buff& all = lasting("All", 1, CostLayerType::All);
    for (BG_Buff* buff : {&late, &half, &all, &a}) Give(5, *buff, 5);
    Reach(5, TimePoints::RoundEnd);
    EXPECT_EQ(Told({"BuffUIInfo"}), "BuffUIInfo Influences=[Damage(5:Wolf All 5>0+Half 5>3+Late 5>4)]");
    EXPECT_EQ(Held(5), "Late4 Half3 A5");
    for (int i = 0; i < 3; ++i) Reach(5, TimePoints::RoundEnd);
    EXPECT_EQ(Held(5), "Late1 Half1 A5") << "half of one is nothing";
}

TEST_F(Buffs, ActInOrderAtTheirMoment) {
    BG_Buff& poison = NewBuff(
        "Poison",
        {.type = BuffType::DeBuff, .spendsAt = TimePoints::RoundEnd, .roundEnd = {{.amount = 2, .on = On::Self}}});
    BG_Buff& moss = NewBuff("Moss", {.roundEnd = {{.does = Does::Buff, .amount = 1, .on = On::Self, .buffs = {&a}}}});
    BG_Buff& cure = NewBuff("Cure", {.roundEnd = {{.does = Does::Purify, .amount = 9, .on = On::Self}}});
    for (BG_Buff* buff : {&moss, &cure, &poison}) Give(5, *buff, 3);
    Reach(5, TimePoints::RoundEnd);
    EXPECT_EQ(HpOf(5), 30) << "cured before it acts";
    EXPECT_EQ(Held(5), "Moss3 Cure3 A3");

    Give(5, cure, -3);
    Give(5, poison, 3);
    ListenFromNow();
    Reach(5, TimePoints::RoundEnd);
    EXPECT_EQ(HpOf(5), 24);
    EXPECT_EQ(Told({"BuffAnimationInfo", "BuffUIInfo"}),
              "BuffAnimationInfo AllInfos=[Poison: 5:Wolf -6/0=24]\n"
              "BuffUIInfo Influences=[Buff(5:Wolf A 3>6),Damage(5:Wolf Poison 3>2)]");
}

TEST_F(Buffs, ACorrectionEndsTheMoment) {
    BG_Buff& might = NewBuff(
        "Might", {.spendsAt = TimePoints::OnAttack, .onAttack = {{.does = Does::DamageCorrection, .amount = 1}}});
    BG_Buff& pain = NewBuff("Pain", {.spendsAt = TimePoints::OnAttack, .onAttack = {{.amount = 1, .on = On::Self}}});
    Give(5, pain, 2);
    Give(5, might, 2);
    Give(5, a, 1);
    Reach(5, TimePoints::OnAttack);
    EXPECT_EQ(HpOf(5), 28) << "what stands before it still acts";
    EXPECT_EQ(Held(5), "Pain2 Might2 A1") << "and nothing is spent";
}

TEST_F(Buffs, StunTakesTheTurn) {
    BG_Buff& stun = NewBuff("Stun", {.type = BuffType::DeBuff,
                                     .spendsAt = TimePoints::RoundStart,
                                     .roundStart = {{.does = Does::Vertigo, .on = On::Self}}});
    BG_Buff& poison = NewBuff("Poison", {.type = BuffType::DeBuff, .roundStart = {{.amount = 30, .on = On::Self}}});
    Give(5, stun, 1);
    Give(5, poison, 1);
    Reach(5, TimePoints::RoundStart);
    EXPECT_EQ(Told({"RoleActionEvents"}),
              "RoleActionEvents Role=5:Wolf TimePoint=RoundStart\nRoleActionEvents Role=5:Wolf TimePoint=RoundEnd");
    EXPECT_EQ(Held(5), "Poison1");
    EXPECT_EQ(HpOf(5), 30) << "what stands behind it doesn't act";
    Give(6, poison, 1);
    Reach(6, TimePoints::RoundStart);
    EXPECT_EQ(Told({"RoleActionEvents"}),
              "RoleActionEvents Role=6:Cub TimePoint=RoundStart\nRoleActionEvents Role=6:Cub TimePoint=Dying\n"
              "RoleActionEvents Role=6:Cub TimePoint=RoundEnd");
}

TEST_F(Buffs, EndATurnOnce) {
    BG_Buff& torpor = NewBuff("Torpor", {.roundEnd = {{.does = Does::Vertigo, .on = On::Self}}});
    Give(5, torpor, 1);
    Reach(5, TimePoints::RoundEnd);
    EXPECT_EQ(Told({"RoleActionEvents"}), "RoleActionEvents Role=5:Wolf TimePoint=RoundEnd");
}

TEST_F(Buffs, SidesLoseTheirShieldsAfterTheirBuffsHaveActed) {
    BG_Buff& shell = NewBuff("Shell", {.campRoundStart = {{.does = Does::Shield, .amount = 4, .on = On::Self}}});
    Give(5, shell, 1);
    Give(6, shell, 1);
    Attr(6).Shield = 3;
    Attr(1).Shield = 5;
    Reach(5, TimePoints::CampRoundStart);
    EXPECT_EQ(Told({"BuffAnimationInfo"}), "BuffAnimationInfo AllInfos=[Shell: 6:Cub 0/4=10,Shell: 5:Wolf 0/4=30]")
        << "the last one first";
    EXPECT_EQ(ShieldOf(6), 0);
    EXPECT_EQ(ShieldOf(1), 5);
}

TEST_F(Buffs, ShowWhatTheyDoToThePlayersSideThoughNoLayerIsSpent) {
    BG_Buff& balm = NewBuff("Balm", {.campRoundStart = {{.does = Does::Curing, .amount = 4, .on = On::Self}}});
    Give(1, balm, 1);
    Attr(1).CurrentHp = 50;
    Reach(1, TimePoints::CampRoundStart);
    EXPECT_EQ(Told({"BuffAnimationInfo"}), "BuffAnimationInfo AllInfos=[Balm: 1:Hero 4/0=54]");
}

TEST_F(Buffs, ShowWhatTheyDoAsTheyCome) {
    BG_Buff& shell = NewBuff("Shell", {.rightNow = {{.does = Does::Shield, .amount = 2, .on = On::Self}}});
    SetEnemies({&NewRole("Crab", 30, {&rest}, {.buffs = {{&shell, 1}}})});
    Start();
    EXPECT_EQ(Told({"BuffAnimationInfo"}), "BuffAnimationInfo AllInfos=[Shell: 5:Crab 0/4=30]") << "from the start";
    Components::AddBuffComponent wish;
    wish.Buffs.Set(shell, 1);
    At(1).Add<Components::AddBuffComponent>(wish);
    EXPECT_EQ(Told({"BuffAnimationInfo"}), "BuffAnimationInfo AllInfos=[Shell: 1:Hero 0/4=100]") << "by a relic";
}

TEST_F(Buffs, ChangeByEffects) {
    BG_Buff& chill = NewBuff("Chill", {.type = BuffType::DeBuff, .most = 5});
    struct Case {
        Deed deed;
        const char* held;
    };
    const Case cases[] = {
        {{.does = Does::BuffLayerTimes, .factor = 2, .buffs = {&chill, &b}}, "A4 Chill5"},
        {{.does = Does::BuffTypeLayerTimes, .factor = 2, .kind = BuffType::DeBuff}, "A4 Chill6"},
        {{.does = Does::BuffTypeLayerTimes, .factor = 0.1f, .kind = BuffType::Buff}, "Chill3"},
        {{.does = Does::BuffChange, .factor = 0.5f, .from = &chill, .into = &b}, "A4 B1"},
        {{.does = Does::BuffChange, .factor = 0.5f, .from = &c, .into = &b}, "A4 Chill3"},
        {{.does = Does::Purify, .amount = 2}, "A4 Chill1"},
        {{.does = Does::Dispel, .amount = 4}, "Chill3"},
    };
    for (const Case& one : cases) {
        Start();
        Give(5, a, 4);
        Give(5, chill, 3);
        Release(1, NewSkill("Trial", {one.deed}), 5);
        EXPECT_EQ(Held(5), one.held) << ToText(one.deed.does).toStdString();
    }
}

TEST_F(Buffs, PurifyTellsOneChangeForEachRole) {
    BG_Buff& chill = NewBuff("Chill", {.type = BuffType::DeBuff});
    Give(6, chill, 3);
    Release(1, NewSkill("Wash", {{.does = Does::Purify, .amount = 1, .on = On::EnemyAll}}));
    EXPECT_EQ(Told({"BuffUIInfo"}), "BuffUIInfo Influences=[Purify(5:Wolf 6:Cub Chill 3>2)]");
}

TEST_F(Buffs, LiftTheirDrawLimitHoweverTheyEnd) {
    BG_Buff& dread = NewBuff(
        "Dread", {.type = BuffType::DeBuff, .rightNow = {{.does = Does::DrawLimite, .amount = 1, .on = On::Self}}});
    SetHero(100, QList<BG_Skill*>(9, &rest));
    Start();
    auto& hand = battles.Get<Services::HandCardService>();
    Give(1, dread, 1);
    EXPECT_EQ(hand.DrawCard(2), 1);
    Release(1, NewSkill("Wash", {{.does = Does::Purify, .amount = 1, .on = On::Self}}));
    EXPECT_EQ(hand.DrawCard(2), 2);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
