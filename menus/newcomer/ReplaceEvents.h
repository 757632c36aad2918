#pragma once
#include "engine/canvas/Node.h"
#include "engine/kernel/EventText.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

enum class ReplaceEvent { ShowRoleDetail = 0, HideReplaceUI = 1 };

/// A card of the replace dialog has been touched.
struct ReplaceEvents {
    ReplaceEvents(Events::ReplaceEvent event, Node* card, ReplaceUIType type)
        : ReplaceEvent(event), Go(card), ReplaceType(type) {}

    Events::ReplaceEvent ReplaceEvent;
    Node* Go;
    ReplaceUIType ReplaceType;
    void Tell(EventText& text) const { text("ReplaceEvent", ReplaceEvent)("ReplaceType", ReplaceType); }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Events
