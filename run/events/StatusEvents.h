#pragma once
#include "engine/kernel/EventText.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

enum class StatusEvent { Update = 0, HideStatus = 1, ShowStatus = 2, ShowBackBtn = 3, HideBackBtn = 4 };

/// Commands the status bars. They never look by themselves whether money, team or relics have changed.
struct StatusEventClass {
    StatusEvent statusEvent = StatusEvent::Update;
    void Tell(EventText& text) const { text("statusEvent", statusEvent); }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Events
