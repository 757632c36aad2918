#pragma once
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"
#include "tales/ending/StorePage.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class ThanksUIView : public ViewBase {
public:
    Part<Button> back{*this, "backBtn"};
    Part<Button> LinkBtn{*this, "linkBtn"};
};

/// Thanks the player, on a screen of its own. The end of a run has the same words on a panel.
class ThanksUIViewModel : public ViewModelBase<EmptyModel, ThanksUIView> {
public:
    ThanksUIViewModel(UIManager& uiManager, SceneManager& sceneManager, const StoreSettings& store)
        : ViewModelBase("ThanksUI", uiManager), sceneManager(sceneManager), store(store) {}

protected:
    void SetupModel(ThanksUIView& view, EmptyModel&) override {
        view.back->SetClick([this, &view] {
            view.back->SetClick(nullptr);
            sceneManager.RemoveScene(QStringLiteral("Battle"));
            uiManager.PressinSceneStack(QStringLiteral("MainScene"), true);
        });
        Project::UI::LinkToStorePage(*view.LinkBtn, store);
    }

private:
    SceneManager& sceneManager;
    const StoreSettings& store;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
