#pragma once
#include "battle/screens/roles/RoleUIViewModel.h"
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

/// What shows the roles of a battle, in the order in which it starts.
using RoleClasses = ClassList<RoleUIViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
