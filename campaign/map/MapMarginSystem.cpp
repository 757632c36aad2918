#include "campaign/map/MapMarginSystem.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

using World::Events::MapMargin;
using World::Events::MapMarginArrive;

void MapMarginSystem::StartSystem() {
    subscriptions += events.Subscribe<MapMarginArrive>([this](const MapMarginArrive& arrived) { Process(arrived); });
}

bool MapMarginSystem::HasEdges() {
    if (top) return true;
    Node* edges = pool.TakeNow(QStringLiteral("MapMargin.prefab"), uiManager.ProjectCanvas);
    if (!edges) return false;
    // Below everything that the app shows above its scenes.
    edges->SendToBack();
    top = &edges->Get<FeedbackPlayer>(QStringLiteral("top"));
    bottom = &edges->Get<FeedbackPlayer>(QStringLiteral("bottom"));
    left = &edges->Get<FeedbackPlayer>(QStringLiteral("left"));
    right = &edges->Get<FeedbackPlayer>(QStringLiteral("right"));
    return true;
}

void MapMarginSystem::Process(const MapMarginArrive& arrived) {
    if (!HasEdges()) return;
    FeedbackPlayer* edge = arrived.type == MapMargin::Left    ? left
                           : arrived.type == MapMargin::Right ? right
                           : arrived.type == MapMargin::Top   ? top
                                                              : bottom;
    edge->Play();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
