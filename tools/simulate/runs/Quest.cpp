#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void ChooseQuest(Day&) {}

}  // namespace Tessaryn::Oathvane::Game::Runs
