#pragma once
#include "engine/container/Scope.h"
#include "menus/account/StoreAccountService.h"
#include "menus/alerts/AlertSystem.h"
#include "menus/settings/SetupUIViewModel.h"

namespace Tessaryn::Oathvane::Game::Project {

/// What the menus have that lives as long as the app: the account, toasts, and the screens that open over any scene.
using MenuScreens = ClassList<Services::StoreAccountService, Systems::AlertSystem, UI::SetupUIViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Project
