#pragma once
#include <map>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/skills/AIService.h"
#include "battle/rules/skills/CalcService.h"
#include "engine/entities/System.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {
class ComboService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Plays out every skill that is released, inside the call that released it, and tells of it. Has enemies and mates
/// act in their turn, and shows beforehand what they intend.
class SkillSystem : public ISetupSystem, public IManualSystem {
public:
    SkillSystem(EventBus& events, Services::CalcService& calc, Services::AIService& choices,
                Services::StageService& stageService, Services::ComboService& comboService,
                Services::BehaviorService& behaviorService);

    void StartSystem() override;
    void StopSystem() override { subscriptions.End(); }
    GroupRule GetGroup() const override { return GroupRule::Of<Components::SkillReleasedComponent>(); }
    void Setup(Entity& role) override;

    void UpdateAllPredictions();

private:
    void OnTimePoint(const Events::RoleActionEvents& event);
    void TakeTurn(Entity& role);
    void StealLife(Entity& player, const CalcResultInfo& result, Events::RoleAnimationEvents& shown);
    void TellWhoWasHurt(Entity& role, const InfluenceList& reports);
    void ChooseAgain(Entity& role);
    bool BothSidesStand() const;

    EventBus& events;
    Services::CalcService& calc;
    Services::AIService& choices;
    Services::StageService& stageService;
    Services::ComboService& comboService;
    Services::BehaviorService& behaviorService;
    std::map<int, Entity*> CurRoundPredictions;  // whom each position was first shown to aim at in this round
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
