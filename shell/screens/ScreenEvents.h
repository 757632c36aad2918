#pragma once
#include "engine/entities/Entity.h"
#include "engine/kernel/EventText.h"

namespace Tessaryn {

/// A screen has been opened for the first time (`NewUI`); its object comes later.
struct UIShowedEvent {
    Entity* UI;
    bool NewUI;
    void Tell(EventText& text) const;
};
struct UIHidedEvent {
    Entity* UI;
    void Tell(EventText& text) const;
};
struct UIRemovedEvent {
    Entity* UI;
    void Tell(EventText& text) const;
};

}  // namespace Tessaryn
