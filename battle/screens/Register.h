#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of the battle's screens and of the card face known to QML as `import Oathvane.Canvas`.
void RegisterBattleScreens();

}  // namespace Tessaryn::Oathvane::Game
