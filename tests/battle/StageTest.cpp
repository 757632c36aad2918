#include "run/Run.h"
#include "tables/BG_RoleGrow.h"
#include "tests/battle/BattleTest.h"

// Who stands where, who steps in for the dead, and how a battle is decided.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Stage : public BattleTest {
protected:
    Stage() { SetHero(50, {&strike}); }

    BG_Role& Fighter(const QString& name, int hitPoints = 10) { return NewRole(name, hitPoints, {&rest}); }
    Components::StageInfoComponent& Info() { return *battles.Get<Services::StageService>().GetInfo(); }
    /// "1:Hero 2:Ada 5:Wolf"
    static std::string Line(const EntityList& roles) {
        QStringList names;
        for (const Entity* role : roles) names += ToText(RoleText(role));
        return names.join(' ').toStdString();
    }
    void Kill(int position) { Attr(position).CurrentHp = 0; }

    BG_Skill& strike = NewSkill("Strike", {{.amount = 6}});
    BG_Skill& rest = NewSkill("Rest", {{.does = Does::Shield, .amount = 0, .on = On::Self}});
};

TEST_F(Stage, FillsItsPlacesInOrder) {
    AddMate(Fighter("Ada"), 3);
    AddMate(Fighter("Fallen"), 4).f_CurHP(0);
    AddMate(Fighter("Cook"), 0).f_MatesStatus(MatesStatus::InCamp);
    SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"), &Fighter("E"), &Fighter("F")},
               {&Fighter("Lent1"), &Fighter("Lent2"), &Fighter("Lent3")});
    Start();
    EXPECT_EQ(Line(Info().MateList), "1:Hero 3:Ada 2:Lent1 4:Lent2");
    EXPECT_EQ(Line(Info().EnemyList), "5:A 6:B 7:C 8:D");
    EXPECT_EQ(Line(Info().RoleList), "1:Hero 3:Ada 2:Lent1 4:Lent2 5:A 6:B 7:C 8:D");
    EXPECT_EQ(Line(battles.Get<Services::RoleService>().GetEnemies()), "5:A 6:B 7:C 8:D 9:E 9:F");
    EXPECT_EQ(Line(battles.Get<Services::RoleService>().GetPartners()), "3:Ada 2:Lent1 4:Lent2 0:Lent3");
    EXPECT_EQ(Info().EnemyCount, 6);
}

TEST_F(Stage, ReservesTakeThePlaceOfTheDead) {
    BG_Buff& tough = NewBuff("Tough", {});
    SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"),
                &NewRole("E", 10, {&rest}, {.buffs = {{&tough, 2}}}), &Fighter("F")});
    Start();
    ListenFromNow();
    Kill(6);
    EXPECT_EQ(Line(Info().EnemyList), "5:A 6:E 7:C 8:D");
    EXPECT_EQ(Info().EnemyCount, 5);
    EXPECT_EQ(LayersOf(6, tough), 2);
    EXPECT_EQ(Told({"RoleDeathEvents"}), "RoleDeathEvents Role=6:E");

    for (const int position : {5, 6, 7}) Kill(position);
    EXPECT_EQ(Line(Info().EnemyList), "5:F 8:D");
    Kill(5);
    EXPECT_FALSE(battles->IsOver());
    Kill(8);
    battles.Settle();
    EXPECT_TRUE(battles.IsVictory());
}

TEST_F(Stage, ANewcomerIsSparedTheBlowThatMadeRoomForIt) {
    BG_Skill& sweep = NewSkill("Sweep", {{.amount = 6, .on = On::EnemyAll, .hits = 3}});
    SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"), &Fighter("E")});
    Start();
    Release(1, sweep);
    EXPECT_EQ(Line(Info().EnemyList), "5:E");
    EXPECT_EQ(HpOf(5), 10);
    EXPECT_EQ(Info().EnemyCount, 1);
}

TEST_F(Stage, WhoeverStepsInAsTheRoundBeginsMeansToDoSomethingLikeAllOthers) {
    BG_Buff& storm = NewBuff("Storm", {.roundStart = {{.amount = 10, .on = On::EnemyAll}}});
    SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"), &Fighter("E")});
    Start();
    Give(1, storm, 1);
    ListenFromNow();
    EndTurn();
    EXPECT_EQ(Line(Info().EnemyList), "5:E");
    EXPECT_EQ(Attr(5).NextSkill, &rest);
    EXPECT_EQ(Events({"RoleUpdatePrediction"}).filter("5:E").size(), 1);
}

TEST_F(Stage, WhoeverStepsInForTheSlainShowsWhatItMeansToDoBeforeItsTurn) {
    BG_Skill& sweep = NewSkill("Sweep", {{.amount = 10, .on = On::EnemyAll}});
    for (const bool isSkill : {true, false}) {  // or a relic that strikes by itself
        SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"), &Fighter("E")});
        Start();
        ListenFromNow();
        isSkill ? Release(1, sweep) : Kill(5);
        EXPECT_EQ(ToText(RoleText(&At(5))), "5:E");
        EXPECT_EQ(Attr(5).NextSkill, &rest) << isSkill;
        EXPECT_EQ(Events({"RoleUpdatePrediction"}).filter("5:E").size(), 1) << isSkill;
    }
}

TEST_F(Stage, WhoeverStepsInForAVictimOfABuffShowsWhatItMeansToDo) {
    BG_Buff& seed = NewBuff("Seed", {.turnsAt = 1, .turnsInto = {{.amount = 10, .on = On::EnemyAll}}});
    SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"), &Fighter("E")});
    Start();
    Give(1, seed, 1);
    // A tree gives the buff at this moment, when the card's own skill is over.
    battles.Get<EventBus>().Publish(Project::Events::HolyRelicTimeEvent{&At(1), TimePoints::PlayCard});
    EXPECT_EQ(ToText(RoleText(&At(5))), "5:E");
    EXPECT_EQ(Attr(5).NextSkill, &rest);
}

TEST_F(Stage, WhoeverStepsInBeforeTheTurnOfThatPlaceTakesIt) {
    AddMate(NewRole("Ada", 10, {&NewSkill("Sweep", {{.amount = 10, .on = On::EnemyAll}})}), 2);
    SetEnemies({&Fighter("A"), &Fighter("B"), &Fighter("C"), &Fighter("D"), &NewRole("E", 99, {&strike})});
    Start();
    EndTurn();
    EXPECT_EQ(Line(Info().EnemyList), "5:E");
    EXPECT_EQ(HpOf(1) + HpOf(2), 54);
}

TEST_F(Stage, FallenMatesOfTheRunCanStillBeCounted) {
    AddMate(Fighter("Ada"), 2);
    SetEnemies({&Fighter("A")}, {&Fighter("Lent1"), &Fighter("Lent2"), &Fighter("Lent3")});
    Start();
    Kill(2);
    EXPECT_EQ(Line(Info().MateList), "1:Hero 2:Lent3 3:Lent1 4:Lent2");
    EXPECT_EQ(Line(battles.Get<Services::RoleService>().GetPartners()), "2:Ada 3:Lent1 4:Lent2 2:Lent3");
    EXPECT_EQ(&At(2), Info().MateList[1]) << "the living one comes first";
    Kill(3);
    EXPECT_EQ(Line(Info().MateList), "1:Hero 2:Lent3 4:Lent2");
}

TEST_F(Stage, WhoeverDiesWithTheLastEnemyHasLost) {
    for (const bool heroFirst : {true, false}) {
        SetEnemies({&Fighter("A")});
        Start();
        Kill(heroFirst ? 1 : 5);
        Kill(heroFirst ? 5 : 1);
        battles.Settle();
        EXPECT_TRUE(battles.IsOver() && !battles.IsVictory()) << heroFirst;
    }
}

TEST_F(Stage, ReportsWoundsOfTheMainRoleInOrder) {
    SetEnemies({&Fighter("A")});
    Start();
    ListenFromNow();
    for (const int hitPoints : {44, 48, 0}) Attr(1).CurrentHp = hitPoints;
    EXPECT_EQ(Told({"PlayerInjuredEvent", "BattleUIEvents", "RoleActionEventsRequest", "RoleDeathEvents"}),
              "PlayerInjuredEvent Value=6\n"
              "PlayerInjuredEvent Value=48\n"
              "BattleUIEvents BattleUIEnevt=Over\n"
              "RoleActionEventsRequest Role=1:Hero TimePoint=Dying\n"
              "RoleDeathEvents Role=1:Hero");
}

TEST_F(Stage, AGroupWithoutEnemiesIsBeaten) {
    SetEnemies({});
    Start();
    EXPECT_TRUE(battles.IsVictory());
}

TEST_F(Stage, RolesWithoutTheirDifficultyTakeTheFirstGrowth) {
    BG_Role& odd = Fighter("Odd", 17);
    odd.f_RoleGrow().front()->f_Difficulty(GameDifficulty::Hard);
    SetEnemies({&odd});
    QStringList errors;
    LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    Start();
    EXPECT_EQ(HpOf(5), 17);
    EXPECT_EQ(errors, QStringList("没有找到Odd角色的Easy难度下的信息"));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
