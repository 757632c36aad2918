#pragma once
#include "battle/rules/relics/BehaviorService.h"
#include "battle/rules/rewards/DayAdvance.h"
#include "battle/screens/rewards/Settlement.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class SettlementView : public ViewBase {
public:
    Part<Components::Settlement> SettlementPanel{*this, "Big_bg"};
    Part<Button> OverPanel{*this, "OverPanel"};
};

/// Follows every battle that was won: the player takes from the rewards, and wakes on the map, on the next day unless
/// an event had led into the battle.
class SettlementViewModel : public ViewModelBase<EmptyModel, SettlementView> {
public:
    SettlementViewModel(UIManager& uiManager, EventBus& events, SceneManager& sceneManager,
                        Services::DayAdvance& dayAdvance, Services::BehaviorService& behaviorService)
        : ViewModelBase("SettlementUI", uiManager),
          events(events),
          sceneManager(sceneManager),
          dayAdvance(dayAdvance),
          behaviorService(behaviorService) {}

protected:
    void SetupModel(SettlementView& view, EmptyModel& model) override;
    void SetupEvents(SettlementView& view) override;
    void OnEnable(SettlementView& view, EmptyModel& model) override;

private:
    void Leave(SettlementView& view);

    EventBus& events;
    SceneManager& sceneManager;
    Services::DayAdvance& dayAdvance;
    Services::BehaviorService& behaviorService;
    bool isFirst = true;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
