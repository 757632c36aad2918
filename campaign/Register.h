#pragma once

namespace Tessaryn::Oathvane::Game {

/// Makes the types of the map, the stories and the camp known to QML as `import Oathvane.Canvas`.
void RegisterCampaign();

}  // namespace Tessaryn::Oathvane::Game
