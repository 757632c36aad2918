#pragma once
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// `gain card KEY`, `gain mate KEY`, `gain relic KEY`: the run gets it as from a reward. Without room for it, the
/// player is asked who or what makes some.
void AddGainSteps(Rehearsal& rehearsal);

}  // namespace Tessaryn::Oathvane::Game
