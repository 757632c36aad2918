#pragma once
#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "run/save/SaveLoadService.h"

namespace Tessaryn::Oathvane::Game::World::Systems {

/// What happens when the player comes to the borderland and leaves it. A visit begins with the day's record, lessons
/// and music; at its end the run is saved, and the next visit finds new quests.
class WorldScene : public IManualSystem {
public:
    WorldScene(EventBus& events, Project::Services::SaveLoadService& saveLoadService);

    /// Has to hear that its own scene is entered.
    int Priority() const override { return 10; }
    void StartSystem() override;
    void StopSystem() override { subscriptions.Empty(); }

private:
    void InitScene();
    void ExitScene();

    EventBus& events;
    Project::Services::SaveLoadService& saveLoadService;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::World::Systems
