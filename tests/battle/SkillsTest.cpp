#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/profile/CultivateService.h"
#include "tests/battle/BattleTest.h"

// What skills do: amounts, targets, and what is told of them.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Skills : public BattleTest {
protected:
    Skills() {
        SetHero(100, {&rest, &rest});
        AddMate(NewRole("Ada", 30, {&rest}), 2);
        AddMate(NewRole("Bo", 30, {&rest}), 3);
        SetEnemies({&NewRole("Wolf", 30, {&rest}), &NewRole("Cub", 10, {&rest})});
    }

    /// What a skill of the hero's, aimed at the wolf, reports: "Damage(5:Wolf -2/-10=28)".
    std::string Report(const Deeds& deeds, int from = 1, int target = 5) {
        ListenFromNow();
        Release(from, NewSkill("Trial", deeds), target);
        const QStringList reports = Events({"BuffUIInfo"});
        return reports.isEmpty() ? "" : reports.last().mid(23).chopped(1).toStdString();
    }

    BG_Skill& rest = NewSkill("Rest", {{.does = Does::Shield, .amount = 0, .on = On::Self}});
};

TEST_F(Skills, DealExactAmounts) {
    // Ups and downs of the one who strikes and the one who is struck.
    BG_Buff& might = NewBuff("Might", {.onAttack = {{.does = Does::DamageCorrection, .amount = 3},
                                                    {.does = Does::DamagePercentCorrection, .factor = 0.5f}}});
    BG_Buff& hide = NewBuff("Hide", {.beAttacked = {{.does = Does::DamagePercentCorrection, .factor = -0.2f}}});
    BG_Buff& fury = NewBuff("Fury", {.onAttack = {{.does = Does::DamagePercentCorrection, .factor = 0.7f}}});
    BG_Buff& open = NewBuff("Open", {.beAttacked = {{.does = Does::DamagePercentCorrection, .factor = 0.4f}}});
    BG_Buff& stone = NewBuff("Stone", {.beAttacked = {{.does = Does::DamageCorrectionTo, .amount = 1}}});
    BG_Buff& needle = NewBuff("Needle", {.onAttack = {{.does = Does::IgnoreShield}}});
    BG_Buff& care = NewBuff("Care", {.onAttack = {{.does = Does::CuringPercentCorrection, .factor = 1},
                                                  {.does = Does::ShieldCorrection, .amount = 2}}});
    BG_Buff& rain = NewBuff("Rain", {.onAttack = {{.does = Does::ShieldCorrection, .amount = -2}}});
    const auto tenth = [](int atLeast) {
        return Deed{.does = Does::PercentRealDamage, .amount = atLeast, .factor = 0.1f};
    };
    const struct {
        const char* what;
        Deed deed;
        int hitPoints, shield;
        const char* report;
        std::vector<std::pair<BG_Buff*, int>> hero = {}, wolf = {};
    } cases[] = {
        {"the shield takes it all", {.amount = 7}, 30, 10, "Damage(5:Wolf 0/-7=30)"},
        {"the shield breaks", {.amount = 12}, 30, 10, "Damage(5:Wolf -2/-10=28)"},
        {"exactly the shield", {.amount = 10}, 30, 10, "Damage(5:Wolf 0/-10=30)"},
        {"more than there is", {.amount = 50}, 20, 0, "Damage(5:Wolf -20/0=0)"},
        {"past the shield", {.does = Does::RealDamage, .amount = 7}, 30, 10, "Damage(5:Wolf -7/0=23)"},
        {"a buff past the shield", {.amount = 7}, 30, 10, "Damage(5:Wolf -7/0=23)", {{&needle, 1}}},
        {"three hits", {.amount = 4, .hits = 3}, 30, 5, "Damage(5:Wolf 0/-4=30 5:Wolf -3/-1=27 5:Wolf -4/0=23)"},
        {"buffs of both", {.amount = 10}, 30, 0, "Damage(5:Wolf -19/0=11)", {{&might, 2}}, {{&hide, 1}}},
        {"rounded as floats are", {.amount = 50}, 200, 0, "Damage(5:Wolf -119/0=81)", {{&fury, 1}}, {{&open, 1}}},
        {"a fixed amount", {.amount = 50}, 30, 0, "Damage(5:Wolf -1/0=29)", {{&might, 9}}, {{&stone, 1}}},
        {"bounds the wrong way round", {.amount = 9, .most = 5}, 30, 0, "Damage(5:Wolf -5/0=25)"},
        {"a tenth of the maximum", tenth(1), 30, 9, "Damage(5:Wolf -3/0=27)"},
        {"but no less than", tenth(12), 30, 9, "Damage(5:Wolf -12/0=18)"},
        {"the striker's shield", {.does = Does::ShieldDamage}, 30, 0, "Damage(5:Wolf -4/0=26)"},
        {"two for each card to draw", {.does = Does::DrawCardsDamage, .factor = 2}, 30, 0, "Damage(5:Wolf 0/0=30)"},
        {"healing", {.does = Does::Curing, .amount = 6}, 12, 0, "Curing(5:Wolf 12/0=24)", {{&care, 1}}},
        {"healing to the maximum", {.does = Does::Curing, .amount = 15}, 20, 0, "Curing(5:Wolf 10/0=30)"},
        {"healing above it", {.does = Does::Curing, .amount = 15}, 40, 0, "Curing(5:Wolf 0/0=40)"},
        {"a shield", {.does = Does::Shield, .amount = 5}, 30, 1, "Shield(5:Wolf 0/11=30)", {{&care, 3}}},
        {"nothing is left of it", {.does = Does::Shield, .amount = 5}, 30, 4, "Shield(5:Wolf 0/0=30)", {{&rain, 3}}},
        {"half a shield", {.does = Does::ShieldTimes, .factor = 0.5f}, 30, 5, "Shield(5:Wolf 0/-2.5=30)"},
        {"less shield", {.does = Does::ReduceShield, .amount = -8}, 30, 5, "Shield(5:Wolf 0/-8=30)", {{&care, 3}}},
    };
    for (const auto& one : cases) {
        Start();
        Attr(1).Shield = 4;
        Attr(5).MaxHp = one.deed.does == Does::Damage ? one.hitPoints : 30;
        Attr(5).CurrentHp = one.hitPoints;
        Attr(5).Shield = one.shield;
        for (const auto& [buff, layers] : one.hero) Give(1, *buff, layers);
        for (const auto& [buff, layers] : one.wolf) Give(5, *buff, layers);
        EXPECT_EQ(Report({one.deed}), one.report) << one.what;
    }
}

TEST_F(Skills, ShieldsHaveLimits) {
    Start();
    Attr(5).Shield = 500;
    Report({{.does = Does::Shield, .amount = 600}});
    EXPECT_EQ(ShieldOf(5), 999);
    Attr(5).Shield = 600;
    EXPECT_EQ(Report({{.does = Does::ShieldTimes, .factor = 2}}), "Shield(5:Wolf 0/600=30)");
    EXPECT_EQ(ShieldOf(5), 1200);
    Report({{.does = Does::Shield, .amount = 1}});
    EXPECT_EQ(ShieldOf(5), 999);
}

TEST_F(Skills, DamageBecomesAShield) {
    Start();
    const Deed shield = {.does = Does::GetShieldByDamage, .on = On::Self};
    EXPECT_EQ(
        Report({shield, {.amount = 6, .hits = 2}, {.does = Does::SelfDamage, .amount = 3, .on = On::Self}, shield}),
        "Shield(1:Hero 0/0=100),Damage(5:Wolf -6/0=24 5:Wolf -6/0=18),Damage(1:Hero -3/0=97),Shield(1:Hero 0/12=97)");
    Release(1, NewSkill("Trade", {{.amount = 6}, shield}), 5);
    EXPECT_EQ(Events({"HolyRelicTimeEvent"}).filter("OnShiledUp").size(), 0) << "no relic hears of it";
    Give(5, NewBuff("Thorns", {.beAttacked = {{.amount = 2}}}), 1);
    Attr(1).Shield = 0;
    Release(1, NewSkill("Prickly", {{.amount = 6}, shield}), 5);
    EXPECT_EQ(ShieldOf(1), 6 + 2) << "what thorns took counts as well";
}

TEST_F(Skills, RelicsAndTalentsAddToTheMainRolesDamageOnly) {
    Start();
    auto& relics = battles.Get<Services::HolyRelicDataService>();
    relics.RoundDamageAddCorrection = 2;
    relics.BattleDamageAddCorrection = 1;
    relics.RoundShieldAddCorrection = 4;
    At(1).Get<Components::HolyRelicComponent>().DamageCorrection = 1.9f;
    battles.Get<Services::CultivateService>().FirstDamageAdd = 5.5f;
    EXPECT_EQ(Report({{.does = Does::SelfDamage, .amount = 3, .on = On::Self}}), "Damage(1:Hero -3/0=97)");
    EXPECT_EQ(Report({{.amount = 1, .hits = 2}}), "Damage(5:Wolf -10/0=20 5:Wolf -5/0=15)") << "the talent's only once";
    EXPECT_EQ(Report({{.does = Does::Shield, .amount = 1, .on = On::Self}}), "Shield(1:Hero 0/5=97)");
    EXPECT_EQ(Report({{.amount = 1}}, 2), "Damage(5:Wolf -1/0=14)");
    relics.RoundDamageAddCorrection = relics.BattleDamageAddCorrection = relics.RoundShieldAddCorrection = 0;
}

TEST_F(Skills, FindTheirTargets) {
    struct Case {
        On on;
        const char *ofHero, *ofWolf;  // each aimed at the wolf
    };
    const Case cases[] = {
        {On::OurSingle, "5", "5"},      {On::OurAll, "1 2 3", "5 6"}, {On::EnemySingle, "5", "5"},
        {On::EnemyAll, "5 6", "1 2 3"}, {On::Self, "1", "5"},         {On::Player, "1", "1"},
        {On::OurMatesSingle, "5", "5"}, {On::Null, "", ""},
    };
    Start();
    for (const Case& one : cases)
        for (const int from : {1, 5}) {
            ListenFromNow();
            Release(from, NewSkill("Trial", {{.does = Does::Shield, .amount = 1, .on = one.on}}), 5);
            const QString positions =
                Events({"RoleAnimationEvents"}).first().section("Positions=", 1).section(' ', 0, 0);
            EXPECT_EQ(QString(positions).remove('[').remove(']').replace(',', ' ').toStdString(),
                      from == 1 ? one.ofHero : one.ofWolf)
                << ToText(one.on).toStdString() << " of " << from;
        }
}

TEST_F(Skills, RememberTheirTargets) {
    Start();
    EXPECT_EQ(Report({{.amount = 1, .on = On::EnemyAll}, {.amount = 2, .on = On::Asbefore}}),
              "Damage(5:Wolf -1/0=29 6:Cub -1/0=9),Damage(5:Wolf -2/0=27 6:Cub -2/0=7)");
    EXPECT_EQ(Report({{.amount = 3, .on = On::Asbefore}}), "Damage(5:Wolf -3/0=24 6:Cub -3/0=4)")
        << "also the last skill's";
}

TEST_F(Skills, ShowWhatBelongsTogetherAsOne) {
    struct Case {
        const char* what;
        Deeds deeds;
        const char *positions, *segments;
    };
    const Deed blow = {.amount = 1}, all = {.amount = 1, .on = On::EnemyAll}, again = {.amount = 1, .on = On::Asbefore},
               any = {.amount = 1, .on = On::EnemyRandom}, heal = {.does = Does::Curing, .amount = 1},
               kill = {.amount = 99}, limit = {.does = Does::DrawLimite, .amount = 9};
    const Case cases[] = {
        {"blows on one", {blow, blow}, "[[5,5]]", "0 0"},
        {"then on the same ones", {all, again}, "[[5,6,5,6]]", "0 0"},
        {"something between", {blow, heal, blow}, "[[5],[5],[5]]", "0 1 2"},
        {"nothing to show between", {blow, limit, blow}, "[[5,5]]", "0 -1 0"},
        {"a skill whose target dies repeats itself", {kill, blow, blow}, "[[5],[5]]", "0"},
    };
    for (const Case& one : cases) {
        Start();
        QString positions;
        QStringList segments;
        const auto subscription = battles.Get<EventBus>().Subscribe<Events::RoleAnimationEvents>(
            [&](const Events::RoleAnimationEvents& shown) {
                positions = EventText::Text(shown.TargetRolePos);
                for (const int segment : shown.EffectSegments) segments += QString::number(segment);
            });
        Report(one.deeds);
        EXPECT_EQ(positions.toStdString(), one.positions) << one.what;
        EXPECT_EQ(segments.join(' ').toStdString(), one.segments) << one.what;
    }
    Start();
    ListenFromNow();
    Release(1, NewSkill("Wild", {any, any}));
    EXPECT_EQ(Events({"RoleAnimationEvents"}).first().section("Positions=", 1).section(' ', 0, 0).count(','), 1)
        << "blows at random follow each other";
}

TEST_F(Skills, MayBeReleasedInsideOthers) {
    SetHero(100, QList<BG_Skill*>(9, &NewSkill("Echo", {{.amount = 2, .on = On::EnemyAll}})));
    Start();
    ListenFromNow();
    Release(1,
            NewSkill("Call", {{.amount = 5},
                              {.does = Does::DrawAndPlayCard, .amount = 1, .on = On::Self},
                              {.does = Does::GetShieldByDamage, .on = On::Self}}),
            5);
    EXPECT_EQ(
        Told({"RoleAnimationEvents"}),
        "RoleAnimationEvents Role=1:Hero Skill=BG_Skill Echo Positions=[[5,6]] Results=[[-2/0,-2/0]] LastHp=[[23,8]]\n"
        "RoleAnimationEvents Role=1:Hero Skill=BG_Skill Call Positions=[[5],[1],[1]] Results=[[-5/0],[],[0/9]] "
        "LastHp=[[25],[],[100]]");
}

TEST_F(Skills, EndWithTheLastEnemy) {
    SetEnemies({&NewRole("Cub", 5, {&rest})});
    Start();
    EXPECT_EQ(Report({{.amount = 9}, {.does = Does::Shield, .amount = 5, .on = On::Self}}), "Damage(5:Cub -5/0=0)");
    EXPECT_EQ(ShieldOf(1), 0);
}

TEST_F(Skills, TellWhoWasHurtAndByWhom) {
    Start();
    Attr(6).Shield = 9;
    ListenFromNow();
    Release(1, NewSkill("Sweep",
                        {{.amount = 2, .on = On::EnemyAll}, {.does = Does::SelfDamage, .amount = 1, .on = On::Self}}));
    EXPECT_EQ(Told({"RoleActionEvents", "RoleAnimationEvents", "BuffUIInfo", "ComboCountAdd"}),
              "RoleActionEvents Role=1:Hero TimePoint=DOHarmTOEnemy\n"
              "RoleActionEvents Role=1:Hero TimePoint=DOHarmTOEnemy\n"
              "ComboCountAdd comboType=MainRoleGetDamage count=1\n"
              "ComboCountAdd comboType=MainRoleGetAttack count=1\n"
              "RoleActionEvents Role=1:Hero TimePoint=DOHarnTOPlayer\n"
              "RoleAnimationEvents Role=1:Hero Skill=BG_Skill Sweep Positions=[[5,6],[1]] Results=[[-2/0,0/-2],[-1/0]] "
              "LastHp=[[28,10],[99]]\n"
              "RoleActionEvents Role=1:Hero TimePoint=OnAttack\n"
              "RoleActionEvents Role=5:Wolf TimePoint=GetHurt\n"
              "RoleActionEvents Role=5:Wolf TimePoint=BeAttacked\n"
              "RoleActionEvents Role=5:Wolf TimePoint=GetEnemyHurt\n"
              "RoleActionEvents Role=1:Hero TimePoint=GetHurt\n"
              "RoleActionEvents Role=1:Hero TimePoint=BeAttacked\n"
              "BuffUIInfo Influences=[Damage(5:Wolf -2/0=28 6:Cub 0/-2=10),Damage(1:Hero -1/0=99)]");
}

TEST_F(Skills, AreAnsweredAfterEachHit) {
    BG_Buff& thorns = NewBuff("Thorns", {.beAttacked = {{.amount = 2}}});
    BG_Buff& daze = NewBuff("Daze", {.beAttacked = {{.does = Does::Vertigo}}});
    Start();
    Give(5, thorns, 2);
    ListenFromNow();
    Release(1, NewSkill("Flurry", {{.amount = 1, .hits = 2}}), 5);
    EXPECT_EQ(
        Told({"BuffAnimationInfo", "BuffUIInfo"}),
        "BuffAnimationInfo AllInfos=[Thorns: 1:Hero -4/0=96,Thorns: 1:Hero -4/0=92]\n"
        "BuffUIInfo Influences=[Damage(5:Wolf -1/0=29 5:Wolf -1/0=28),CounterAttack(Thorns of 5:Wolf: 1:Hero -4/0=96),"
        "CounterAttack(Thorns of 5:Wolf: 1:Hero -4/0=92)]");
    Give(5, daze, 1);
    EXPECT_EQ(Report({{.amount = 1}}), "Damage(5:Wolf -1/0=27)") << "too dazed to strike back";
    Give(1, thorns, 1);
    EXPECT_EQ(Report({{.does = Does::SelfDamage, .amount = 1, .on = On::Self}}), "Damage(1:Hero -1/0=91)");
}

TEST_F(Skills, StealLifeWithEachBlowThatWounds) {
    Start();
    Attr(1).CurrentHp = 60;
    Attr(5).Shield = 3;
    At(1).Get<Components::PlayerControlComponent>().SuckBlood = true;
    std::vector<Events::RoleAnimationEvents::Heal> heals;
    const auto subscription = battles.Get<EventBus>().Subscribe<Events::RoleAnimationEvents>(
        [&](const Events::RoleAnimationEvents& shown) { heals = shown.LifeStolen; });
    Release(1, NewSkill("Drain", {{.amount = 3, .hits = 2}, {.amount = 7, .on = On::EnemyAll}}), 5);
    EXPECT_EQ(HpOf(1), 60 + 1 + 3 + 3);
    ASSERT_EQ(heals.size(), 3u);
    EXPECT_EQ(heals[0].Row, 1);
    EXPECT_EQ(heals[2].LastHp, 67);
    Release(5, NewSkill("Bite", {{.amount = 10}}), 1);
    EXPECT_EQ(HpOf(1), 57) << "not when it is struck";
}

TEST_F(Skills, LeadDamageElsewhere) {
    Start();
    At(1).Add<Components::DamageInfoComponent>(Enums::DamageType::Transfer, &At(2), &At(1));
    Attr(2).Shield = 4;
    EXPECT_EQ(Report({{.amount = 10}}, 5, 1), "Damage(1:Hero 0/0=100)");
    EXPECT_EQ(HpOf(2), 24);
    Report({{.amount = 40}}, 5, 1);
    EXPECT_EQ(HpOf(2), 0);
    EXPECT_EQ(Report({{.amount = 10}}, 5, 1), "Damage(1:Hero -10/0=90)") << "the dead protect nobody";

    At(5).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(6), &At(5));
    At(6).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(5), &At(6));
    std::vector<Redirection> redirected;
    const auto subscription = battles.Get<EventBus>().Subscribe<Events::RoleAnimationEvents>(
        [&](const Events::RoleAnimationEvents& shown) { redirected = shown.Redirected; });
    Release(1, NewSkill("Twice", {{.amount = 4, .hits = 2}, {.does = Does::RealDamage, .amount = 1}}), 5);
    EXPECT_EQ(HpOf(5), 21);
    EXPECT_EQ(HpOf(6), 1);
    ASSERT_EQ(redirected.size(), 3u) << "each blow tells what the other has lost by it";
    EXPECT_EQ(redirected[1].Row, 1);
    EXPECT_EQ(redirected[1].Position, 6);
    EXPECT_EQ(redirected[1].LastHp, 2);
    EXPECT_EQ(redirected[2].Segment, 1);
    EXPECT_EQ(redirected[2].Row, 0);
}

TEST_F(Skills, LeadNothingToWhoeverHasTakenThePlaceOfTheDead) {
    BG_Role &rat = NewRole("Rat", 10, {&rest}), &wolf = NewRole("Wolf", 30, {&rest});
    SetEnemies({&rat, &wolf, &wolf, &wolf, &wolf});
    Start();
    At(5).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(6), &At(5));
    At(6).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(5), &At(6));
    Release(1, NewSkill("Kill", {{.amount = 10}}), 5);
    ASSERT_EQ(HpOf(5), 30) << "another wolf has stepped in";
    std::vector<Redirection> redirected;
    const auto subscription = battles.Get<EventBus>().Subscribe<Events::RoleAnimationEvents>(
        [&](const Events::RoleAnimationEvents& shown) { redirected = shown.Redirected; });
    Release(1, NewSkill("Scratch", {{.amount = 1}}), 6);
    EXPECT_EQ(HpOf(6), 30 - 10 - 1);
    EXPECT_TRUE(redirected.empty()) << "it would be seen as the newcomer's death, and nobody could aim at him";
}

TEST_F(Skills, AreSeenBeforeWhatRelicsDidAfterThem) {
    Start();
    ListenFromNow();
    Release(5, NewSkill("Bite", {{.amount = 10}}), 1);
    battles.Get<Project::Services::HolyRelicDataService>().TakeBaseData(At(1), 4, Does::Curing);
    battles.PassFrames(5);
    EXPECT_EQ(Told({"ChangeHp"}), "ChangeHp Position=1 CurrentHp=90\nChangeHp Position=1 CurrentHp=94");
}

TEST_F(Skills, LeaveTheBarsAtWhatRelicsDidMeanwhile) {
    Start();
    const auto leeches = battles.Get<EventBus>().Subscribe<Events::RoleActionEvents>([&](const auto& moment) {
        if (moment.TimePoint == TimePoints::DOHarmTOEnemy && moment.Role == &At(1))
            battles.Get<Project::Services::HolyRelicDataService>().TakeBaseData(At(1), 4, Does::Curing);
    });
    const auto shown = [&] { return Events({"ChangeHp"}).filter("Position=1").last().section('=', -1).toInt(); };
    ListenFromNow();
    Release(1, NewSkill("Pact", {{.does = Does::RealSelfDamage, .amount = 10, .on = On::Self}, {.amount = 1}}), 5);
    battles.PassFrames(9);
    EXPECT_EQ(HpOf(1), 94);
    EXPECT_EQ(shown(), 94);

    Give(1, NewBuff("Burn", {.roundEnd = {{.amount = 10, .on = On::Self}}}), 1);
    Give(1, NewBuff("Candle", {.roundEnd = {{.amount = 1, .on = On::EnemyAll}}}), 1);
    EndTurn();
    EXPECT_EQ(HpOf(1), 92);
    EXPECT_EQ(shown(), 92) << "what buffs do leaves them right as well";
}

TEST_F(Skills, WithoutTheirRowsFailAsAWhole) {
    Start();
    Components::SkillReleasedComponent released;
    EXPECT_THROW(At(1).Add<Components::SkillReleasedComponent>(released), Fault);
    released.SkillId = NewSkill("Trial", {{.amount = 5, .on = On::EnemyAll}}).Id();
    released.TotalLevel = 1;
    EXPECT_THROW(At(1).Add<Components::SkillReleasedComponent>(released), Fault);
    EXPECT_EQ(HpOf(5), 30);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
