#pragma once
#include "battle/rules/RoleText.h"
#include "tables/Enums.h"

/// A role of the battle has reached a moment to which relics, buffs and screens react.
///
/// Who raises one publishes a `RoleActionEventsRequest`. The round flow turns it into the other three, each
/// finished before the next: the counters learn of it, then trees act, then buffs, skills and screens. Some
/// moments concern trees only: their `HolyRelicTimeEvent` is published directly.
namespace Tessaryn::Oathvane::Game {

namespace Battlefield::Events {

struct RoleActionEventsRequest {
    Entity* Role = nullptr;
    TimePoints TimePoint = TimePoints::Null;
    void Tell(EventText& text) const { text("Role", RoleText(Role))("TimePoint", TimePoint); }
};

struct UpdateDataContainer {
    Entity* Role = nullptr;
    TimePoints TimePoint = TimePoints::Null;
    void Tell(EventText& text) const { text("Role", RoleText(Role))("TimePoint", TimePoint); }
};

struct RoleActionEvents {
    Entity* Role = nullptr;
    TimePoints TimePoint = TimePoints::Null;
    void Tell(EventText& text) const { text("Role", RoleText(Role))("TimePoint", TimePoint); }
};

}  // namespace Battlefield::Events

namespace Project::Events {

struct HolyRelicTimeEvent {
    Entity* Role = nullptr;  ///< nothing outside battle
    TimePoints TimePoint = TimePoints::Null;
    void Tell(EventText& text) const { text("Role", Battlefield::RoleText(Role))("TimePoint", TimePoint); }
};

}  // namespace Project::Events

}  // namespace Tessaryn::Oathvane::Game
