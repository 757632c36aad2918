#pragma once
#include "menus/account/StoreAccountService.h"
#include "menus/login/LoginUIView.h"
#include "run/services/SaveLoadService.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

/// The login screen: by the store's account, which asks whether a minor may play now, or as a guest.
class LoginUIViewModel : public ViewModelBase<EmptyModel, LoginUIView> {
public:
    LoginUIViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events,
                     Project::Services::StoreAccountService& storeAccount,
                     Project::Services::SaveLoadService& saveLoadService);

protected:
    void SetupModel(LoginUIView& view, EmptyModel& model) override;
    void SetupEvents(LoginUIView& view) override;
    void OnEnable(LoginUIView& view, EmptyModel& model) override;

private:
    void EnterMainMenu();
    void SetTick(LoginUIView& view, bool on);
    /// Whoever is logged out or refused has to be verified again, also after the app was closed.
    void ForgetLogin();

    SceneManager& sceneManager;
    EventBus& events;
    Project::Components::StoreAccountHelper& store;
    Project::Services::SaveLoadService& saveLoadService;
    bool isProtocol = false;
    bool isLoggedIn = false;  // as far as the store has said
};

}  // namespace Tessaryn::Oathvane::Game::Login::UI
