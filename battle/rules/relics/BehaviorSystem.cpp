#include "battle/rules/relics/BehaviorSystem.h"

#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

void BehaviorSystem::StartSystem() {
    subscriptions += events.Subscribe<Events::HolyRelicTimeEvent>(
        [this](const auto& reached) { behaviorService.RunTimePoint(reached.TimePoint, reached.Role); });
    subscriptions +=
        events.Subscribe<Events::GetHolyRelicEvent>([this](const auto& gained) { Gain(*gained.bG_HolyRelic); });
}

void BehaviorSystem::Gain(BG_HolyRelic& relic) {
    statisticsService.RecordId(StatisticsType::GotRelic, relic.Id());
    BG_Player& run = BG_Player::GetEntity(0);
    run.f_GainedHolyRelic_Add(&relic);

    const bool hasLimit = relic.f_LastCount() != -1 || relic.f_LastDay() != -1;
    BG_ActiveHolyRelic& active = BG_ActiveHolyRelic::NewEntity(run);
    active.f_Relic(&relic);
    active.f_Layer(!hasLimit ? -1 : relic.f_LastCount() >= 1 ? relic.f_LastCount() : relic.f_LastDay());

    // Relics that act on nobody act at once; the others from the next battle on.
    if (relic.f_TargetType() == ActionTargetType::Null) behaviorService.RunBehaviorTree(relic.f_TreeName(), nullptr);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
