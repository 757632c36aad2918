#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of the card face known to QML as `import Oathvane.Canvas`.
void RegisterCards();

}  // namespace Tessaryn::Oathvane::Game
