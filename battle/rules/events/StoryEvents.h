#pragma once
#include "engine/kernel/EventText.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

/// Asks for the stories that are due at this point.
struct StartStory {
    StoryTriggerPoint triggerPoint = StoryTriggerPoint::InMap;
    void Tell(EventText& text) const { text("triggerPoint", triggerPoint); }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Events
