#pragma once
#include "battle/screens/popups/MateInfoUI.h"
#include "battle/screens/popups/PredictionUI.h"
#include "battle/screens/roles/RoleUIViewModel.h"
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

/// What shows the roles of a battle, in the order in which it starts.
using RoleClasses = ClassList<Services::AnimationService, Services::FlyingTexts, RoleUIViewModel, PredictionViewModel,
                              MateInfoUIViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
