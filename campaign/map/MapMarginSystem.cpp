#include "campaign/map/MapMarginSystem.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

using World::Events::MapMargin;
using World::Events::MapMarginArrive;

void MapMarginSystem::StartSystem() {
    subscriptions += events.Subscribe<MapMarginArrive>([this](const MapMarginArrive& arrived) { Process(arrived); });
    tasks.Run(TakePrefab());
}

Task<> MapMarginSystem::TakePrefab() {
    Node* edges = co_await pool.Take(QStringLiteral("MapMargin.prefab"), uiManager.ProjectCanvas);
    if (!edges) co_return;
    // Below everything that the app shows above its scenes.
    edges->SendToBack();
    top = &edges->Get<FeedbackPlayer>(QStringLiteral("top"));
    bottom = &edges->Get<FeedbackPlayer>(QStringLiteral("bottom"));
    left = &edges->Get<FeedbackPlayer>(QStringLiteral("left"));
    right = &edges->Get<FeedbackPlayer>(QStringLiteral("right"));
    initCompleted = true;
}

void MapMarginSystem::Process(const MapMarginArrive& arrived) {
    if (!initCompleted) return;
    FeedbackPlayer* edge = arrived.type == MapMargin::Left    ? left
                           : arrived.type == MapMargin::Right ? right
                           : arrived.type == MapMargin::Top   ? top
                                                              : bottom;
    if (edge) edge->Play();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
