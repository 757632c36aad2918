#pragma once
#include "engine/entities/System.h"
#include "run/events/StoryEvents.h"
#include "tales/lessons/TeachingService.h"
#include "tales/stories/StoryService.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

/// What lessons themselves ask for by their buttons and sequences: "Next", "Hide", and "Close", which switches the
/// tutorial off or on. It also hears which lessons belong to a scene: they begin when its stories are told.
class TeachingEventListener : public IManualSystem {
public:
    TeachingEventListener(EventBus& events, Canvas& canvas, Services::TeachingService& teaching,
                          Services::StoryService& stories);
    void StartSystem() override {}
    void StopSystem() override {}

private:
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
