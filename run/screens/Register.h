#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the widgets of rewards known to QML as `import Oathvane.Canvas`.
void RegisterRunScreens();

}  // namespace Tessaryn::Oathvane::Game
