#pragma once
#include "menus/bar/StatusUIView.h"
#include "run/events/StatusEvents.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// The bar over map and camp: what one has, who travels along, what day it is, and the way to everything that one
/// carries. It looks by itself only when it comes up for the first time: whoever changes what it shows publishes a
/// `StatusEventClass`. Hidden, it hears none.
class StatusUIViewModel : public ViewModelBase<StatusUIModel, StatusUIView> {
public:
    StatusUIViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events, AddressableAssetPool& pool,
                      Services::StatusService& statusService)
        : ViewModelBase("StatusUI", uiManager),
          sceneManager(sceneManager),
          events(events),
          pool(pool),
          statusService(statusService) {}

protected:
    void SetupModel(StatusUIView& view, StatusUIModel& model) override;
    void OnEnable(StatusUIView& view, StatusUIModel& model) override;

private:
    void Obey(Events::StatusEvent command, StatusUIView& view, StatusUIModel& model);
    void Update(StatusUIView& view, StatusUIModel& model);
    void UpdateMoney(StatusUIView& view);
    void UpdateRole(StatusUIView& view, StatusUIModel& model);
    void UpdateRelic(StatusUIView& view, StatusUIModel& model);
    void GetCapterNum(StatusUIModel& model);

    void GoBack();
    void OpenDeck();
    void OpenCalendar();

    SceneManager& sceneManager;
    EventBus& events;
    AddressableAssetPool& pool;
    Services::StatusService& statusService;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
