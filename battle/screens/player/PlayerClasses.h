#pragma once
#include "battle/screens/dialogs/DiceSelectUI.h"
#include "battle/screens/dialogs/RoleSelectUI.h"
#include "battle/screens/dialogs/SkillSelectUI.h"
#include "battle/screens/player/BattlStatusViewModel.h"
#include "battle/screens/player/BattleUIViewModel.h"
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

/// What the player acts with in a battle, in the order in which it starts.
using PlayerClasses = ClassList<BattleUIViewModel, BattlStatusViewModel, RoleSelectUIViewModel, DiceSelectViewModel,
                                SkillSelectUIViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
