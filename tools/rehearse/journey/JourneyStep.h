#pragma once
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// `journey [NAME]`: from the map to the end of the run, as somebody who means to win: looks after the team in the
/// camp, takes the easiest quest, fights its battle card by card, and keeps the rarest of what it brings. Everything
/// but the camp is done by touches. With a name each day leaves its pictures, NAME-12-map.png and NAME-12-battle.png.
/// Prints each day, and fails when the run is lost.
void AddJourneyStep(Rehearsal& rehearsal);

}  // namespace Tessaryn::Oathvane::Game
