#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void TakeRewards(Day&) {}

}  // namespace Tessaryn::Oathvane::Game::Runs
