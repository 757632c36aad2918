#pragma once
#include "engine/kernel/EventText.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game {

namespace Project::Events {

/// The run has gained a relic.
struct GetHolyRelicEvent {
    BG_HolyRelic* bG_HolyRelic = nullptr;
    void Tell(EventText& text) const { text("bG_HolyRelic", bG_HolyRelic); }
};

}  // namespace Project::Events

namespace Main::Events {

/// How far a relic has counted, for the strip of relics.
struct HolyRelicCountEvent {
    BG_HolyRelic* bG_HolyRelic = nullptr;
    int count = 0;
    int MaxCount = 0;
    bool IsRoundEndClear = false;
    bool EndClear = false;
    void Tell(EventText& text) const {
        text("bG_HolyRelic", bG_HolyRelic)("count", count)("MaxCount", MaxCount)("IsRoundEndClear", IsRoundEndClear)(
            "EndClear", EndClear);
    }
};

}  // namespace Main::Events

}  // namespace Tessaryn::Oathvane::Game
