#include "battle/rules/relics/RelicExchange.h"

#include "run/Run.h"
#include "run/events/RelicEvents.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

void RelicExchange::Replace(const BG_HolyRelic& leaving, BG_HolyRelic& newcomer) {
    // Found again, a relic that is held already stays as it is.
    if (&leaving == &newcomer) return;
    for (BG_ActiveHolyRelic* relic : Run::Player().f_ActiveHolyRelic()) {
        if (relic->f_Relic() != &leaving) continue;
        behaviorService.RemoveTree(leaving.f_TreeRunTimepoint(), leaving.f_TreeName());
        relic->Delete();
        if (leaving.f_TargetType() == ActionTargetType::Null) RunLastingRelics();
        events.Publish(Events::GetHolyRelicEvent{&newcomer});
        return;
    }
}

void RelicExchange::RunLastingRelics() {
    holyRelicDataService.CuringCorrection = 0;
    holyRelicDataService.GoldCorrection = 0;
    for (const BG_ActiveHolyRelic* relic : Run::Player().f_ActiveHolyRelic())
        if (relic->f_Relic()->f_TargetType() == ActionTargetType::Null && relic->f_Layer() != 0)
            behaviorService.RunBehaviorTree(relic->f_Relic()->f_TreeName(), nullptr);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
