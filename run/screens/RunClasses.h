#pragma once
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game {

namespace Project {

/// The screens of a run that open in more than one scene, and so live as long as the app.
using RunScreens = ClassList<>;

}  // namespace Project

namespace Battlefield {

/// The screens that follow a battle while its scene still stands.
using RewardScreens = ClassList<>;

}  // namespace Battlefield

}  // namespace Tessaryn::Oathvane::Game
