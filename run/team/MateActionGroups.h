#pragma once
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Gives a mate the action groups that its role has at its first level: the usual one, the combo and the ex-combo.
void MakeActionGroups(BG_Mates& mate);

}  // namespace Tessaryn::Oathvane::Game::Project::Services
