#pragma once
#include "menus/account/StoreAccountService.h"
#include "menus/settings/SetupUIView.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// The settings, reachable from the main menu, the map and a battle.
class SetupUIViewModel : public ViewModelBase<EmptyModel, SetupUIView> {
public:
    SetupUIViewModel(UIManager& uiManager, SceneManager& sceneManager, Services::StoreAccountService& storeAccount)
        : ViewModelBase("SetupUI", uiManager), sceneManager(sceneManager), store(storeAccount.Helper()) {}

protected:
    void SetupModel(SetupUIView& view, EmptyModel& model) override;
    void OnEnable(SetupUIView& view, EmptyModel& model) override;

private:
    void Close();
    void ReturnToLogin();

    SceneManager& sceneManager;
    Components::StoreAccountHelper& store;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
