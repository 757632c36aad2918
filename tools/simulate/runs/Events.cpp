#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void MeetEvents(Day&) {}

}  // namespace Tessaryn::Oathvane::Game::Runs
