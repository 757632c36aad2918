#pragma once
#include <deque>

#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/entities/System.h"
#include "engine/motion/effects/FeedbackPlayer.h"
#include "run/events/AlertEvents.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

/// Shows toasts: short texts over every screen that go away by themselves. A `Pop` or `Fade` toast cuts off whatever is
/// on show; `Queue` toasts wait for each other and for the loading screen, and go on after an interruption. Whoever
/// waits for a toast is told when it is over, however it ended.
class AlertSystem : public IManualSystem {
public:
    AlertSystem(EventBus& events, FrameLoop& loop, UIManager& uiManager, AddressableAssetPool& pool);
    void StartSystem() override;
    void StopSystem() override;

private:
    struct AlertUnit {
        FeedbackPlayer* Player = nullptr;
        Text* Message = nullptr;
        QQuickItem* BG = nullptr;
    };

    /// The widgets are made for the first toast. False when that can't be done.
    bool HasWidgets();
    void Enqueue(Events::AlertEvents toast);
    void Show(const Events::AlertEvents& toast);
    void ShowNextSoon();
    void ShowNext();
    void Ended();

    EventBus& events;
    FrameLoop& loop;
    UIManager& uiManager;
    AddressableAssetPool& pool;
    Subscriptions subscriptions;
    Subscription nextFrame;

    AlertUnit pop;
    AlertUnit fade;
    AlertUnit* activeUnit = nullptr;
    std::function<void()> completedCallBack;
    bool isShowingQueued = false;
    std::deque<Events::AlertEvents> alertEventsQueue;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
