#include "battle/rules/combos/ComboSystem.h"

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/events/TimePointEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using namespace Events;

void ComboSystem::StartSystem() {
    subscriptions += events.Subscribe<ComboCountAdd>(
        [this](const auto& happened) { comboService.TimetoAddCount(happened.comboType, happened.count); });
    subscriptions += events.Subscribe<RoleActionEventsRequest>([this](const auto& reached) {
        if (reached.TimePoint == TimePoints::CampRoundStart && reached.Role->template Has<PlayerControlComponent>())
            RunComboTrees();
    });
}

void ComboSystem::RunComboTrees() {
    for (Entity* mate : stageService.GetPartner()) {
        const auto& attr = mate->Get<AttrComponent>();
        // Who is only lent for the battle counts nothing.
        if (attr.Mate && !attr.Role->f_ComboTreeName().isEmpty())
            behaviorService.RunBehaviorTree(attr.Role->f_ComboTreeName(), mate);
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
