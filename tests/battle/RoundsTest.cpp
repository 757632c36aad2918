#include "battle/rules/BattleClasses.h"
#include "tests/battle/BattleTest.h"

// Whose turn it is, what happens in it and in which order.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Rounds : public BattleTest {
protected:
    /// What happened, without the details: moments of roles, rounds, banners, blows and what the picture shows.
    std::string Story() {
        return EventLines({"RoleActionEventsRequest", "RoundUpdate", "ShowReport", "PlayerRoundBegins", "PlayerRoundEnds",
                       "RoleAnimationEvents", "RoleUpdatePrediction", "ChangeHp", "RoleDeathEvents"})
            .replaceInStrings("RoleActionEventsRequest Role=", "")
            .replaceInStrings("TimePoint=", "")
            .join('\n')
            .toStdString();
    }
};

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

}  // namespace Tessaryn::Oathvane::Game::Battlefield
