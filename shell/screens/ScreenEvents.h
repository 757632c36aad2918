#pragma once
#include <functional>

#include "engine/canvas/Node.h"
#include "engine/entities/Entity.h"
#include "engine/kernel/EventText.h"
#include "shell/Arguments.h"

namespace Tessaryn {

/// A screen has been opened for the first time (`NewUI`), and its object comes later; or it is shown again.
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

/// A dialog waits for its turn.
struct UISequenceShowEvent {
    Entity* UI;
    void Tell(EventText& text) const;
};
struct UISequenceRemovedEvent {
    Entity* UI;
    void Tell(EventText& text) const;
};

/// The game waits for another side: the sign says `Text`, and after `TimeOut` seconds the action runs.
struct WaitingConnectStart {
    double TimeOut;
    QString Text;
    std::function<void()> TimeOutAction;
    void Tell(EventText& text) const { text("TimeOut", TimeOut)("Text", Text); }
};
struct WaitingConnectEnd {};

// For whoever wants to tell of it; the screens themselves don't.

struct UIStackTopUIEvent {
    QString Name;
    Arguments Datas;
    void Tell(EventText& text) const { text("Name", Name); }
};
struct BackScreenEvent {};
struct UIViewReadyEvent {
    Node* View;
    void Tell(EventText& text) const { text("View", View ? View->Name() : QString()); }
};

}  // namespace Tessaryn
