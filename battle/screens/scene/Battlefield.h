#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Puts up what shows a battle as soon as its roles are there: the landscape, the roles' screen, and the player's above
/// it.
class BattlefieldSystem : public IManualSystem {
public:
    BattlefieldSystem(EventBus& events, UIManager& uiManager, AddressableAssetPool& pool, Scene& scene, Tasks& tasks)
        : events(events), uiManager(uiManager), pool(pool), scene(scene), tasks(tasks) {}

    void StartSystem() override;
    void StopSystem() override { subscriptions.Empty(); }

private:
    Task<> PutUpScenery(QString address);

    EventBus& events;
    UIManager& uiManager;
    AddressableAssetPool& pool;
    Scene& scene;
    Tasks& tasks;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
