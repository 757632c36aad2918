#pragma once
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class BattleRoleUIView : public ViewBase {};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
