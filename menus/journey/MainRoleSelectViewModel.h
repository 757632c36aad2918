#pragma once
#include "menus/journey/MainRoleSelectView.h"
#include "run/NewRunService.h"
#include "shell/ViewModelBase.h"
#include "tables/BG_Language.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

/// Where a run begins: first who carries the banner, then which road. Nothing is decided, written or lost until the
/// player sets out.
class MainRoleSelectViewModel : public ViewModelBase<MainRoleSelectModel, MainRoleSelectView> {
public:
    MainRoleSelectViewModel(UIManager& uiManager, const FrameLoop& loop, Scene& scene, EventBus& events,
                            AddressableAssetPool& pool, Project::Services::RoleDisplayService& roleDisplayService,
                            Project::Services::CultivateService& cultivateService,
                            Project::Services::NewRunService& newRunService,
                            const Project::Services::SaveLoadService& saveLoadService)
        : ViewModelBase("MainRoleSelectUI", uiManager),
          loop(loop),
          scene(scene),
          events(events),
          pool(pool),
          roleDisplayService(roleDisplayService),
          cultivateService(cultivateService),
          newRunService(newRunService),
          saveLoadService(saveLoadService) {}

protected:
    void SetupModel(MainRoleSelectView& view, MainRoleSelectModel& model) override;
    void OnEnable(MainRoleSelectView& view, MainRoleSelectModel& model) override;
    void OnDisable(MainRoleSelectView& view, MainRoleSelectModel& model) override;

private:
    void SetupRoad(const DiffUnit& road, MainRoleSelectModel& model);
    void UpdateDetail(BG_Role& role, MainRoleSelectView& view, MainRoleSelectModel& model);
    void UpdateRoleList(MainRoleSelectModel& model);
    void ChooseRole(int slot, MainRoleSelectView& view, MainRoleSelectModel& model);
    void ChooseRoad(int slot, MainRoleSelectModel& model);
    void Select(MainRoleSelectView& view, MainRoleSelectModel& model);
    void Exit(MainRoleSelectView& view, MainRoleSelectModel& model);
    void SetOut(MainRoleSelectModel& model);
    void Tell(const BG_Language& message);
    void BlurBackground(double scale, double lightness);

    const FrameLoop& loop;
    Scene& scene;
    EventBus& events;
    AddressableAssetPool& pool;
    Project::Services::RoleDisplayService& roleDisplayService;
    Project::Services::CultivateService& cultivateService;
    Project::Services::NewRunService& newRunService;
    const Project::Services::SaveLoadService& saveLoadService;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
