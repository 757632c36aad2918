#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void FightBattle(Day& day) {
    day.battles.Start();
    if (!day.player.Finish(day.battles))
        throw Fault(QStringLiteral("the battle against %1 doesn't end").arg(day.quest->Enemies->Name()));
}

}  // namespace Tessaryn::Oathvane::Game::Runs
