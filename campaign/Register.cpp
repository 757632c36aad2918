#include "campaign/Register.h"

#include "campaign/world/WorldApplication.h"
#include "engine/canvas/Register.h"

namespace Tessaryn::Oathvane::Game {

void RegisterCampaign() {
    RegisterType<World::WorldApplication>("WorldApplication");
}

}  // namespace Tessaryn::Oathvane::Game
