#include "tests/battle/BattleTest.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using enum SkillEffectType;

class Rounds : public BattleTest {};

TEST_F(Rounds, AWholeRoundEventByEvent) {
    BG_Skill& strike = Skill("Strike", {{.does = Damage, .amount = 6}});
    BG_Skill& bite = Skill("Bite", {{.does = Damage, .amount = 4}});
    SetHero(50, {&strike, &strike, &strike, &strike, &strike});
    SetEnemies({&Role("Wolf", 20, {&bite})});
    Start();
    EXPECT_EQ(Hp(1), 50);
    ListenFromNow();
    Play("Strike", 5);
    EXPECT_EQ(Hp(5), 14);
    EndTurn();
    EXPECT_EQ(Hp(1), 46);
    for (const QString& line : Events()) puts(qPrintable(line));
    for (const QString& line : battles->State()) puts(qPrintable(line));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
