#pragma once
#include <array>
#include <optional>

#include "battle/rules/BattleMemory.h"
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
class SkillSystem : public ISetupSystem, public IManualSystem, public BattleMemory {
public:
    SkillSystem(EventBus& events, Services::CalcService& calc, Services::AIService& choices,
                Services::StageService& stageService, Services::ComboService& comboService,
                Services::BehaviorService& behaviorService);

    void StartSystem() override;
    void StopSystem() override { subscriptions.End(); }
    void Forget() override { CurRoundPredictions = {}; }
    GroupRule GetGroup() const override { return GroupRule::Of<Components::SkillReleasedComponent>(); }
    void Setup(Entity& role) override;

    void UpdateAllPredictions();

private:
    void OnTimePoint(const Events::RoleActionEvents& event);
    void TakeTurn(Entity& role);
    static bool StealsLife(const Entity& role);
    static std::vector<Events::RoleAnimationEvents::Heal> StealLife(Entity& role, const CalcResultInfo& result);
    void SetBarsRight(const InfluenceList& reports);
    void TellWhoWasHurt(Entity& role, const InfluenceList& reports);
    void UpdatePrediction(Entity& role);
    void ChooseInPlayersTurn();
    void ChooseWhatIsMissing();
    void ChooseAgain(Entity& role);
    bool BothSidesStand() const;

    EventBus& events;
    Services::CalcService& calc;
    Services::AIService& choices;
    Services::StageService& stageService;
    Services::ComboService& comboService;
    Services::BehaviorService& behaviorService;
    /// Whom each position was first shown to aim at in this round.
    std::array<std::optional<Entity*>, 10> CurRoundPredictions;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
