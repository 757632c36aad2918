#pragma once
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Gives a rehearsal the step `day`, which tells what the running day offers and where, as the map has been given it.
/// `day 5` makes that day of the run and tells it; the run itself stays on its day.
void AddDayStep(Rehearsal& rehearsal);

}  // namespace Tessaryn::Oathvane::Game
