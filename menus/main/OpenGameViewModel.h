#pragma once
#include "battle/rules/relics/BehaviorService.h"
#include "menus/main/OpenGameUIView.h"
#include "run/save/SaveLoadService.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"
#include "tales/lessons/TeachingService.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

/// The main menu: go on, begin anew, or prepare. It offers to continue only while there is a journey to go on with.
class OpenGameViewModel : public ViewModelBase<EmptyModel, OpenGameUIView> {
public:
    OpenGameViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events,
                      Project::Services::SaveLoadService& saveLoadService,
                      Project::Services::BehaviorService& behaviorService,
                      Project::Services::HolyRelicDataService& holyRelicDataService,
                      Project::Services::TeachingService& teachingService)
        : ViewModelBase("OpenGameUI", uiManager),
          sceneManager(sceneManager),
          events(events),
          saveLoadService(saveLoadService),
          behaviorService(behaviorService),
          holyRelicDataService(holyRelicDataService),
          teachingService(teachingService) {}

protected:
    void SetupModel(OpenGameUIView& view, EmptyModel& model) override;
    void SetupEvents(OpenGameUIView& view) override;
    void OnEnable(OpenGameUIView& view, EmptyModel& model) override;

private:
    void HasContinueGame(OpenGameUIView& view);
    void NewGame(OpenGameUIView& view);
    void Continue(OpenGameUIView& view);
    void GoOnOverMap();
    void GoOnInBattle();
    /// What relics have added, their trees and the lessons of the journey before.
    void ForgetLastJourney();

    SceneManager& sceneManager;
    EventBus& events;
    Project::Services::SaveLoadService& saveLoadService;
    Project::Services::BehaviorService& behaviorService;
    Project::Services::HolyRelicDataService& holyRelicDataService;
    Project::Services::TeachingService& teachingService;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
