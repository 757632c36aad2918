#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void FightBattle(Day&) {}

}  // namespace Tessaryn::Oathvane::Game::Runs
