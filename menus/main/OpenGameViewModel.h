#pragma once
#include "menus/main/OpenGameUIView.h"
#include "run/services/SaveLoadService.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

/// The main menu. It offers to continue only while there is a journey to go on with.
class OpenGameViewModel : public ViewModelBase<EmptyModel, OpenGameUIView> {
public:
    OpenGameViewModel(UIManager& uiManager, Project::Services::SaveLoadService& saveLoadService)
        : ViewModelBase("OpenGameUI", uiManager), saveLoadService(saveLoadService) {}

protected:
    void SetupModel(OpenGameUIView& view, EmptyModel& model) override;
    void OnEnable(OpenGameUIView& view, EmptyModel& model) override;

private:
    void HasContinueGame(OpenGameUIView& view);

    Project::Services::SaveLoadService& saveLoadService;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
