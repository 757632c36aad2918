#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void VisitCamp(Day&) {}

}  // namespace Tessaryn::Oathvane::Game::Runs
