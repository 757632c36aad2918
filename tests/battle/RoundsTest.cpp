#include "battle/headless/AutoPlayer.h"
#include "battle/rules/BattleClasses.h"
#include "run/chance/RandomService.h"
#include "tests/battle/BattleTest.h"

// Whose turn it is, what happens in it and in which order.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Rounds : public BattleTest {
protected:
    /// What happened, without the details: moments of roles, rounds, banners, blows and what the picture shows.
    std::string Story() {
        return Events({"RoleActionEventsRequest", "RoundUpdate", "ShowReport", "PlayerRoundBegins", "PlayerRoundEnds",
                       "RoleAnimationEvents", "RoleUpdatePrediction", "ChangeHp", "RoleDeathEvents"})
            .replaceInStrings("RoleActionEventsRequest Role=", "")
            .replaceInStrings("TimePoint=", "")
            .join('\n')
            .toStdString();
    }
};

TEST_F(Rounds, AreRunBySystemsThatStartInOrder) {
    SetEnemies({&NewRole("Wolf", 20, {&NewSkill("Bite", {{.amount = 4}})})});
    Start();
    QStringList started;
    int effects = 0;
    for (ISystem* system : battles.Get<SystemExecutor>().Systems()) {
        if (dynamic_cast<Systems::EffectSystem*>(system))
            ++effects;
        else
            started += TypeName(typeid(*system)).section("::", -1);
    }
    EXPECT_EQ(started.mid(started.indexOf("AnimationMessageSystem")).join(' ').toStdString(),
              "AnimationMessageSystem RoleSystem BuffSystem SkillSystem ComboSystem BuffUISystem BuffAnimationSystem "
              "DiceSystem RoundSystem StageSystem");
    EXPECT_EQ(effects, 28);

    // Every effect has its system, but for those that only change what others do.
    QStringList without;
    for (const EnumMember& member : InfoOf(Does::Null).members) {
        Components::Effect effect;
        effect.skillEffectType = static_cast<Does>(member.value);
        effect.skillTargetType = On::Self;
        const auto reports = battles.Get<Services::CalcService>().Calc(effect, {.role = &At(5), .isPrediction = true});
        if (reports.empty()) without += QString::number(member.value);
    }
    EXPECT_EQ(without.join(' ').toStdString(), "-1 4 5 6 7 8 10 11 12 21 22 23 24 25 40 41");
}

TEST_F(Rounds, RunAheadOfTheirPicture) {
    BG_Skill& strike = NewSkill("Strike", {{.amount = 6}});
    BG_Skill& bite = NewSkill("Bite", {{.amount = 4}});
    SetHero(50, {&strike});
    AddMate(NewRole("Ada", 20, {&strike}), 3);
    SetEnemies({&NewRole("Wolf", 20, {&bite}), &NewRole("Cub", 3, {&bite})});
    Start();
    ListenFromNow();
    EndTurn();
    EXPECT_EQ(Story(), R"(1:Hero RoundEnd
RoundUpdate IsPlayerRound=false
PlayerRoundEnds
3:Ada RoundStart
3:Ada RoundRunning
6:Cub Dying
RoleDeathEvents Role=6:Cub
3:Ada DOHarmTOEnemy
RoleAnimationEvents Role=3:Ada Skill=BG_Skill Strike Positions=[[6]] Results=[[-3/0]] LastHp=[[0]]
3:Ada OnAttack
6:Cub GetHurt
6:Cub BeAttacked
6:Cub GetEnemyHurt
3:Ada RoundEnd
ChangeHp Position=6 CurrentHp=0
ShowReport reportType=EnemyRound
5:Wolf CampRoundStart
5:Wolf RoundStart
5:Wolf RoundRunning
5:Wolf DOHarnTOPlayer
5:Wolf DOHarmTOEnemy
RoleAnimationEvents Role=5:Wolf Skill=BG_Skill Bite Positions=[[1]] Results=[[-4/0]] LastHp=[[46]]
5:Wolf OnAttack
1:Hero GetHurt
1:Hero BeAttacked
1:Hero GetEnemyHurt
5:Wolf RoundEnd
ChangeHp Position=1 CurrentHp=46
RoundUpdate IsPlayerRound=true
ShowReport reportType=OurRound
1:Hero CampRoundStart
1:Hero RoundStart
1:Hero RoundRunning
RoleUpdatePrediction Role=3:Ada 5=[Damage 6..6x1]
RoleUpdatePrediction Role=5:Wolf 3=[Damage 4..4x1]
1:Hero ReShuffle
PlayerRoundBegins RoundCount=2)");
}

TEST_F(Rounds, HaveOnePhaseAfterTheOther) {
    BG_Skill& strike = NewSkill("Strike", {{.amount = 20}});
    SetHero(50, {&strike});
    SetEnemies({&NewRole("Wolf", 20, {&strike})});
    const auto marker = [this] {
        return Systems::AnimationMessageSystem::Marker(battles.Get<Services::StageService>());
    };
    QString markers;
    battles.Watch([&](const QString&) {
        if (const QString now = QString::number(marker()); !markers.endsWith(now)) markers += now;
    });
    Start();
    EXPECT_EQ(markers, "023");
    EndTurn();
    EXPECT_EQ(markers, "023123");
    Play("Strike", 5);
    EXPECT_EQ(markers, "0231230") << "once it is decided";
    battles.Watch({});
}

TEST_F(Rounds, GoOnWhenNothingIsShown) {
    // A stunned mate and enemies who do nothing visible: the queue runs dry between the turns.
    BG_Skill& strike = NewSkill("Strike", {{.amount = 1}});
    BG_Skill& think = NewSkill("Think", {{.does = Does::DrawLimite, .on = On::Null}});
    BG_Buff& stun = NewBuff("Stun", {.roundStart = {{.does = Does::Vertigo, .on = On::Self}}});
    SetHero(50, {&strike});
    AddMate(NewRole("Ada", 20, {&strike}), 2);
    AddMate(NewRole("Bo", 20, {&strike}), 4);
    SetEnemies({&NewRole("Owl", 20, {&think}), &NewRole("Wolf", 20, {&strike})});
    Start();
    Give(2, stun, 1);
    battles.PassFrames(100);
    ListenFromNow();
    EndTurn();
    const QStringList turns =
        Events({"RoleActionEventsRequest"}).filter("RoundEnd").replaceInStrings(" TimePoint=RoundEnd", "");
    EXPECT_EQ(turns.join('\n').remove("RoleActionEventsRequest Role=").toStdString(),
              "1:Hero\n2:Ada\n4:Bo\n5:Owl\n6:Wolf");
    EXPECT_EQ(battles.Get<Services::PlayerTurn>().GetRoundCount(), 2);
}

TEST_F(Rounds, SkipWhoeverDiesBeforeTheTurn) {
    BG_Skill& strike = NewSkill("Strike", {{.amount = 1}});
    BG_Buff& poison = NewBuff("Poison", {.campRoundStart = {{.amount = 20, .on = On::Self}}});
    SetHero(50, {&strike});
    SetEnemies({&NewRole("Wolf", 20, {&strike}), &NewRole("Cub", 20, {&strike})});
    Start();
    Give(5, poison, 1);
    ListenFromNow();
    EndTurn();
    EXPECT_EQ(HpOf(1), 49);
    EXPECT_FALSE(QString::fromStdString(Told()).contains("Role=5:Wolf TimePoint=RoundStart"));
}

TEST_F(Rounds, EndWithTheBattle) {
    // The last enemy falls as the player's turn ends: no other round begins.
    BG_Skill& strike = NewSkill("Strike", {{.amount = 1}});
    BG_Buff& curse = NewBuff("Curse", {.roundEnd = {{.amount = 99, .on = On::EnemyAll}}});
    SetHero(50, {&strike});
    SetEnemies({&NewRole("Wolf", 20, {&strike})});
    Start();
    Give(1, curse, 1);
    ListenFromNow();
    EndTurn();
    EXPECT_TRUE(battles.IsVictory());
    EXPECT_EQ(Told({"ShowReport", "RoundUpdate", "BattleEnds", "StartStory"}),
              "RoundUpdate IsPlayerRound=false\nShowReport reportType=BattleVictory\n"
              "BattleEnds IsVictory=true IsLastDay=false\nStartStory triggerPoint=OutBattle");
}

TEST_F(Rounds, ClearWhatBelongsToThePlayersTurn) {
    BG_Skill& strike = NewSkill("Strike", {{.amount = 1}});
    SetHero(50, QList<BG_Skill*>(12, &strike));
    SetEnemies({&NewRole("Wolf", 20, {&strike})});
    Start();
    At(1).Get<Components::HolyRelicComponent>().CostCorrection = -1;
    At(1).Get<Components::PlayerControlComponent>().SuckBlood = true;
    At(1).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(5), &At(1));
    battles->EndTurn();
    EXPECT_THROW(battles->EndTurn(), Fault);
    EXPECT_EQ(battles.Get<Services::HandCardService>().GetCurCosts(), 0);
    EXPECT_EQ(At(1).Get<Components::HolyRelicComponent>().CostCorrection, 0);
    EXPECT_FALSE(At(1).Get<Components::PlayerControlComponent>().SuckBlood);
    EXPECT_TRUE(At(1).Has<Components::DamageInfoComponent>());
    battles.Settle();
    EXPECT_FALSE(At(1).Has<Components::DamageInfoComponent>());
    EXPECT_EQ(battles.Get<Services::HandCardService>().GetCurCosts(), 3);
    EXPECT_EQ(battles.Get<Services::HandCardService>().GetHandCards().size(), 5u);
}

/// A fight with everything in it: reserves, a lent partner who waits, buffs that hurt, thorns, blows at random.
void PrepareMelee(const QString& seed) {
    BeginRun(seed);
    BG_Buff& poison = NewBuff(
        "Poison",
        {.type = BuffType::DeBuff, .spendsAt = TimePoints::RoundStart, .roundStart = {{.amount = 1, .on = On::Self}}});
    BG_Buff& thorns = NewBuff("Thorns", {.beAttacked = {{.amount = 1}}});
    BG_Buff& stun = NewBuff("Stun", {.type = BuffType::DeBuff,
                                     .spendsAt = TimePoints::RoundStart,
                                     .roundStart = {{.does = Does::Vertigo, .on = On::Self}}});
    BG_Skill& strike = NewSkill("Strike", {{.amount = 4, .most = 8}});
    BG_Skill& storm =
        NewSkill("Storm", {{.amount = 2, .most = 4, .on = On::EnemyRandom, .hits = 2},
                           {.does = Does::Debuff, .amount = 1, .most = 3, .on = On::Asbefore, .buffs = {&poison}}});
    BG_Skill& bash =
        NewSkill("Bash", {{.amount = 3}, {.does = Does::Debuff, .amount = 1, .buffs = {&stun}}}, {.costs = 2});
    BG_Skill& sweep =
        NewSkill("Sweep", {{.amount = 3, .on = On::EnemyAll}, {.does = Does::DrawCard, .amount = 1, .on = On::Self}});
    BG_Skill& guard = NewSkill("Guard", {{.does = Does::Shield, .amount = 4, .most = 7, .on = On::OurAll}},
                               {.type = SkillType::Skill});
    BG_Skill& shell = NewSkill("Shell", {{.does = Does::Buff, .amount = 1, .on = On::Self, .buffs = {&thorns}}});
    SetHero(60, {&strike, &strike, &strike, &storm, &storm, &bash, &sweep, &guard, &guard});
    AddMate(NewRole("Ada", 20, {&strike, &storm}, {.weights = {60, 40}}), 2);
    AddMate(NewRole("Bo", 15, {&guard, &bash}), 3);
    const auto wolf = [&](const char* name) {
        return &NewRole(name, 16, {&strike, &shell, &storm}, {.weights = {50, 20, 30}});
    };
    SetEnemies({wolf("A"), wolf("B"), wolf("C"), wolf("D"), wolf("E"), wolf("F")},
               {&NewRole("Lent", 12, {&strike}), &NewRole("Late", 12, {&sweep}, {.buffs = {{&thorns, 2}}})});
}

TEST_F(Rounds, DoNotDependOnHowLongTheyAreShown) {
    for (int seed = 0; seed < 25; ++seed) {
        QStringList first;
        for (const int frames : {1, 5, 30}) {
            PrepareMelee(QString::number(seed));
            battles.SetFramesOfAPicture(frames);
            Start();
            AutoPlayer player(AutoPlayer::Style::Random, seed);
            QStringList states = battles->State();
            for (int round = 0; round < 40 && !battles.IsOver(); ++round) {
                player.TakeTurn(battles);
                states += battles->State();
            }
            EXPECT_TRUE(battles.IsOver());
            if (frames == 1) first = states;
            ASSERT_EQ(states.join('\n').toStdString(), first.join('\n').toStdString())
                << seed << " shown for " << frames;
        }
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
