#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/stage/StageService.h"
#include "battle/screens/player/BattleStatusView.h"
#include "engine/assets/AddressableAssetPool.h"
#include "run/events/RelicEvents.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

/// The bar above the battle: the relics with their counters, and the ways to deck, team, handbook and settings. One of
/// its buttons leads back from what it has opened, and from a pile that is looked through.
class BattlStatusViewModel : public ViewModelBase<BattleStatusModel, BattleStatusView> {
public:
    BattlStatusViewModel(UIManager& uiManager, EventBus& events, Project::Services::StatusService& statusService,
                         Services::StageService& stageService, AddressableAssetPool& pool)
        : ViewModelBase("BattleStatusUI", uiManager),
          events(events),
          statusService(statusService),
          stageService(stageService),
          pool(pool) {}

protected:
    void SetupModel(BattleStatusView& view, BattleStatusModel& model) override;
    void SetupEvents(BattleStatusView& view) override;

private:
    void Open(const char* screen, UIManager::UIStackType type, Arguments arguments, bool isBelow);
    void Exit();
    std::vector<Project::Services::RoleInfo> Team() const;
    void Count(const Main::Events::HolyRelicCountEvent& counted);
    void UpdateRelic();

    EventBus& events;
    Project::Services::StatusService& statusService;
    Services::StageService& stageService;
    AddressableAssetPool& pool;

    BattleStatusView* view = nullptr;
    BattleStatusModel* model = nullptr;
    bool IsNeedHideUI = true;   ///< what the exit button leaves was opened from here
    bool IsInCradList = false;  ///< a pile is being looked through
    bool isOver = false;        ///< the battle is decided: nothing opens any more
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
