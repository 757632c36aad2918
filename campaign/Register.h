#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of the map and the camp known to QML as `import Oathvane.Canvas`.
void RegisterCampaign();

}  // namespace Tessaryn::Oathvane::Game
