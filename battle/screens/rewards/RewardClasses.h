#pragma once
#include "battle/screens/rewards/SettlementViewModel.h"
#include "engine/container/Scope.h"
#include "tales/ending/ThanksUI.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// The screens that follow a battle while its scene still stands.
using RewardScreens = ClassList<UI::SettlementViewModel, UI::ThanksUIViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Battlefield
