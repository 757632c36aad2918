#pragma once
#include "engine/container/Scope.h"
#include "run/screens/ending/SingleGameEndUIViewModel.h"
#include "run/screens/ending/ThanksUI.h"
#include "run/screens/rewards/SettlementViewModel.h"

namespace Tessaryn::Oathvane::Game {

namespace Project {

/// The screens of a run that open in more than one scene, and so live as long as the app.
using RunScreens = ClassList<UI::SingleGameEndUIViewModel>;

}  // namespace Project

namespace Battlefield {

/// The screens that follow a battle while its scene still stands.
using RewardScreens = ClassList<UI::SettlementViewModel, UI::ThanksUIViewModel>;

}  // namespace Battlefield

}  // namespace Tessaryn::Oathvane::Game
