#pragma once
#include <functional>

#include "engine/kernel/EventText.h"
#include "tables/BG_Map.h"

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

enum class MapMargin { Left = 0, Right = 1, Top = 2, Bottom = 3 };

/// The view has reached an edge of the map.
struct MapMarginArrive {
    MapMargin type = MapMargin::Left;
    void Tell(EventText& text) const { text("type", static_cast<int>(type)); }
};

}  // namespace Tessaryn::Oathvane::Game::World::Events
