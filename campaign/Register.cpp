#include "campaign/Register.h"

#include "campaign/camp/SpareParts.h"
#include "campaign/camp/formation/PointerUltity.h"
#include "campaign/camp/mercenary/SetMateInfo.h"
#include "campaign/camp/trader/StoreCardBtn.h"
#include "campaign/map/MapBubble.h"
#include "campaign/map/MapDrag.h"
#include "campaign/map/MapDynamicEffect.h"
#include "campaign/map/StageUnit.h"
#include "campaign/world/WorldApplication.h"
#include "engine/canvas/Register.h"

namespace Tessaryn::Oathvane::Game {

void RegisterCampaign() {
    RegisterType<World::WorldApplication>("WorldApplication");
    RegisterType<World::Components::MapDrag>("MapDrag");
    RegisterType<World::Components::MapBubble>("MapBubble");
    RegisterType<World::Components::StageUnit>("StageUnit");
    RegisterType<World::Components::CampChoose>("CampChoose");
    RegisterType<MapDynamicEffect>("MapDynamicEffect");
    RegisterType<World::Components::StoreCardBtn>("StoreCardBtn");
    RegisterType<World::Components::SetMateInfo>("SetMateInfo");
    RegisterType<World::Components::CampAnimationHelper>("CampAnimationHelper");
    RegisterType<World::Components::Title>("CampTitle");
    RegisterType<World::Components::PointerUltity>("PointerUltity");
    RegisterType<World::Components::TeamRoleUnit>("TeamRoleUnit");
}

}  // namespace Tessaryn::Oathvane::Game
