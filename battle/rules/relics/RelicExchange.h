#pragma once
#include "battle/rules/relics/BehaviorService.h"
#include "battle/rules/relics/HolyRelicDataService.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Gives up a relic for another, when there is room for no more.
class RelicExchange {
public:
    RelicExchange(EventBus& events, BehaviorService& behaviorService, HolyRelicDataService& holyRelicDataService)
        : events(events), behaviorService(behaviorService), holyRelicDataService(holyRelicDataService) {}

    /// Does nothing when the one that should leave isn't held.
    void Replace(const BG_HolyRelic& leaving, BG_HolyRelic& newcomer);

private:
    /// What relics add outside battles, reckoned anew from those that are held.
    void RunLastingRelics();

    EventBus& events;
    BehaviorService& behaviorService;
    HolyRelicDataService& holyRelicDataService;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
