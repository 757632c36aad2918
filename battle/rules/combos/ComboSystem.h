#pragma once
#include "battle/rules/combos/ComboService.h"
#include "battle/rules/relics/BehaviorService.h"
#include "engine/entities/System.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Counts for the mates' combos, and has their trees look at the counters before the player's round begins.
class ComboSystem : public IManualSystem {
public:
    ComboSystem(Services::ComboService& comboService, EventBus& events,
                Project::Services::BehaviorService& behaviorService, Services::StageService& stageService)
        : comboService(comboService), events(events), behaviorService(behaviorService), stageService(stageService) {}

    void StartSystem() override;
    void StopSystem() override { subscriptions.Empty(); }

private:
    void RunComboTrees();

    Services::ComboService& comboService;
    EventBus& events;
    Project::Services::BehaviorService& behaviorService;
    Services::StageService& stageService;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
