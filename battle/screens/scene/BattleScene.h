#pragma once
#include "battle/rules/relics/BehaviorService.h"
#include "engine/entities/System.h"
#include "run/save/SaveLoadService.h"
#include "shell/SceneEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// What happens when the player comes to the battle and leaves it: the run is saved before the first blow, and nothing
/// of the battle outlives its scene.
class BattleScene : public IManualSystem {
public:
    BattleScene(EventBus& events, EntityDatabase& entities, Project::Services::SaveLoadService& saveLoadService,
                Project::Services::HolyRelicDataService& holyRelicDataService,
                Project::Services::BehaviorService& behaviorService);

    /// Has to hear that its own scene is entered.
    int Priority() const override { return 10; }
    void StartSystem() override;
    void StopSystem() override { subscriptions.Empty(); }

private:
    void InitScene();
    void ExitScene();

    EventBus& events;
    EntityDatabase& entities;
    Project::Services::SaveLoadService& saveLoadService;
    Project::Services::HolyRelicDataService& holyRelicDataService;
    Project::Services::BehaviorService& behaviorService;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
