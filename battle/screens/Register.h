#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of the battle's screens known to QML as `import Oathvane.Canvas`.
void RegisterBattleScreens();

}  // namespace Tessaryn::Oathvane::Game
