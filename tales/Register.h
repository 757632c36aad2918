#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of stories, talks and lessons known to QML as `import Oathvane.Canvas`.
void RegisterTales();

}  // namespace Tessaryn::Oathvane::Game
