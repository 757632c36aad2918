#pragma once
#include "campaign/map/MapEvents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "engine/motion/effects/FeedbackPlayer.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

/// The chart is a scroll: where the player drags the view to its end, the roller shows for a moment.
class MapMarginSystem : public IManualSystem {
public:
    MapMarginSystem(EventBus& events, AddressableAssetPool& pool, UIManager& uiManager)
        : events(events), pool(pool), uiManager(uiManager) {}

    void StartSystem() override;
    void StopSystem() override { subscriptions.Empty(); }

private:
    bool HasEdges();
    void Process(const World::Events::MapMarginArrive& arrived);

    EventBus& events;
    AddressableAssetPool& pool;
    UIManager& uiManager;
    Subscriptions subscriptions;
    QPointer<FeedbackPlayer> top;
    QPointer<FeedbackPlayer> bottom;
    QPointer<FeedbackPlayer> left;
    QPointer<FeedbackPlayer> right;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
