#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of the menus known to QML as `import Oathvane.Canvas`.
void RegisterMenus();

}  // namespace Tessaryn::Oathvane::Game
