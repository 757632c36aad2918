#pragma once
#include "engine/container/Scope.h"
#include "menus/account/StoreAccountService.h"
#include "menus/alerts/AlertSystem.h"
#include "menus/bar/StatusUIViewModel.h"
#include "menus/deck/SkillDetailUIViewModel.h"
#include "menus/dialogs/DefaultDialogExViewModel.h"
#include "menus/dialogs/TipsPopupViewModel.h"
#include "menus/dialogs/WaitingExDialogViewModel.h"
#include "menus/help/GameHelpViewModel.h"
#include "menus/newcomer/ReplaceRelicUIViewModel.h"
#include "menus/newcomer/ReplaceUIViewModel.h"
#include "menus/relics/HolyRelicUIViewModel.h"
#include "menus/settings/SetupUIViewModel.h"
#include "menus/team/RoleDisplayUIViewModel.h"

namespace Tessaryn::Oathvane::Game::Project {

/// What the menus have that lives as long as the app: the account, toasts, and the screens that open over any scene.
using MenuScreens =
    ClassList<Services::StoreAccountService, Systems::AlertSystem, UI::SetupUIViewModel, UI::StatusUIViewModel,
              UI::GameHelpViewModel, UI::HolyRelicUIViewModel, UI::RoleDisplayUIViewModel, UI::SkillDetailUIViewModel,
              UI::ReplaceUIViewModel, UI::ReplaceRelicUIViewModel, UI::DefaultDialogExViewModel, UI::TipsPopupViewModel,
              UI::WaitingExDialogViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Project
