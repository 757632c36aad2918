#pragma once
#include "shell/SceneEvents.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Login::Systems {

/// Shows the login screen as soon as its scene is entered.
class LoginScene : public IManualSystem {
public:
    LoginScene(EventBus& events, UIManager& uiManager) : events(events), uiManager(uiManager) {}

    void StartSystem() override {
        subscriptions += events.Subscribe<EnterSceneEvent>([this](EnterSceneEvent& entered) {
            if (entered.Name == QLatin1String("Login"))
                uiManager.ShowUIWithUIStack(QStringLiteral("LoginUI"), UIManager::PermanentBottomUI);
        });
    }
    void StopSystem() override { subscriptions.Empty(); }

private:
    EventBus& events;
    UIManager& uiManager;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Login::Systems
