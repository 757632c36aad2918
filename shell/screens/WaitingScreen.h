#pragma once
#include "shell/screens/Popups.h"

namespace Tessaryn {

/// Shows that the game waits for something outside: behind a screen that keeps every touch away, or with a small sign
/// while the player goes on.
///
///     waiting.CreateWaitingConnect();
///     waiting.WaitingConnectStart(10, tr("Looking for the others…"), [this] { GiveUp(); });
///     …
///     waiting.WaitingConnectEnd();
class WaitingScreen {
public:
    WaitingScreen(ScreenEntities& entities, UIManager& uiManager, Popups& popups, EventBus& events);

    /// One at a time: while it is there, another call does nothing.
    void ShowWaiting(const QString& name, const QString& message);
    void HideLoading();

    /// The sign. It follows the two calls below, whoever makes them.
    void CreateWaitingConnect();
    /// After so many seconds without an end the action runs; the sign stays.
    void WaitingConnectStart(double timeOut, const QString& text, std::function<void()> timeOutAction = nullptr);
    void WaitingConnectEnd();

private:
    ScreenEntities& entities;
    UIManager& uiManager;
    Popups& popups;
    EventBus& events;
    Entity* waiting = nullptr;
    Subscription going;
};

}  // namespace Tessaryn
