#pragma once
#include "engine/kernel/EventText.h"

namespace Tessaryn::Oathvane::Game::World::Events {

enum class MapMargin { Left = 0, Right = 1, Top = 2, Bottom = 3 };

/// The view has reached an edge of the map.
struct MapMarginArrive {
    MapMargin type = MapMargin::Left;
    void Tell(EventText& text) const { text("type", static_cast<int>(type)); }
};

}  // namespace Tessaryn::Oathvane::Game::World::Events
