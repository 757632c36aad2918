#pragma once
#include "battle/rules/relics/BehaviorService.h"
#include "engine/entities/System.h"
#include "run/events/RelicEvents.h"
#include "run/profile/StatisticsService.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

/// Runs trees when their moments come, and gives the run the relics that it gains: a gained relic is there when the
/// publish of its `GetHolyRelicEvent` returns. It lives as long as the app.
class BehaviorSystem : public IManualSystem {
public:
    BehaviorSystem(EventBus& events, Services::BehaviorService& behaviorService,
                   Services::StatisticsService& statisticsService)
        : events(events), behaviorService(behaviorService), statisticsService(statisticsService) {}

    void StartSystem() override;
    void StopSystem() override { subscriptions.Empty(); }

private:
    void Gain(BG_HolyRelic& relic);

    EventBus& events;
    Services::BehaviorService& behaviorService;
    Services::StatisticsService& statisticsService;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
