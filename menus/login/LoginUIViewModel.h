#pragma once
#include "menus/account/StoreAccountService.h"
#include "menus/login/LoginUIView.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

/// The login screen: by the store's account, which asks whether a minor may play now, or as a guest.
class LoginUIViewModel : public ViewModelBase<EmptyModel, LoginUIView> {
public:
    LoginUIViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events,
                     Project::Services::StoreAccountService& storeAccount);
    /// The store's answers find nobody when the screen has gone.
    void Teardown(Entity& entity) override;

protected:
    void SetupModel(LoginUIView& view, EmptyModel& model) override;
    void SetupEvents(LoginUIView& view) override;
    void OnEnable(LoginUIView& view, EmptyModel& model) override;

private:
    void EnterMainMenu();
    void SetTick(LoginUIView& view, bool on);

    SceneManager& sceneManager;
    EventBus& events;
    Project::Components::StoreAccountHelper& store;
    bool isProtocol = false;
    bool isLoggedIn = false;  // as far as the store has said
};

}  // namespace Tessaryn::Oathvane::Game::Login::UI
