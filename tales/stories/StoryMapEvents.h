#pragma once
#include <functional>

#include "engine/kernel/EventText.h"
#include "tables/BG_Map.h"

/// What stories ask of the map.
namespace Tessaryn::Oathvane::Game::World::Events {

/// The stories of this moment are told: the map may place what the day has.
struct MapUIEvents {
    void Tell(EventText&) const {}
};

/// Takes the map out of the player's hand for a story, and gives it back.
struct StoryControlMapEvent {
    bool isStory = true;
    void Tell(EventText& text) const { text("isStory", isStory); }
};

/// Flies over the map to this place. The map says that it does.
struct StoryCameraMoveEvent {
    BG_Map* map = nullptr;
    std::function<void()> onCompleted;
    bool isHeard = false;
    void Tell(EventText& text) const { text("map", map); }
};

}  // namespace Tessaryn::Oathvane::Game::World::Events
