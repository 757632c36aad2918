#pragma once
#include "engine/account/StorePlatform.h"
#include "engine/canvas/widgets/Buttons.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// Lets a button open the game's page at the store, in the browser. A build that knows no page has no such button.
void LinkToStorePage(Button& button, const StoreSettings& store);

}  // namespace Tessaryn::Oathvane::Game::Project::UI
