#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/skills/AIService.h"
#include "battle/rules/skills/CalcService.h"
#include "engine/entities/System.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Has buffs act and wear off at each moment that their role reaches, and thereby moves a role through its turn: from
/// the start of its round to its action, or past it when the role is stunned or has died.
class BuffSystem : public ISetupSystem, public IManualSystem {
public:
    BuffSystem(EventBus& events, Services::CalcService& calc, Services::BuffService& buffService,
               Services::AIService& choices, Services::CultivateService& cultivateService,
               Services::StageService& stageService);

    void StartSystem() override;
    void StopSystem() override { subscriptions.End(); }
    GroupRule GetGroup() const override { return GroupRule::Of<Components::AddBuffComponent>(); }
    /// Grants the buffs that somebody has asked for.
    void Setup(Entity& role) override;

private:
    /// What is to be told of one moment, if anybody looks.
    struct Reports {
        const EventBus& events;
        Events::BuffAnimationInfo pictures;
        BuffUIInfo buffs;

        bool AreSeen() const;
        /// What a buff of the role has done.
        void Add(const InfluenceList& done, BG_Buff& buff, Entity& role);
        void AddSpent(const InfluencePtr& layers) {
            if (layers && AreSeen()) buffs.Influences.push_back(layers);
        }
    };
    enum class Step { Completed, Stopped };
    enum class Check { None, StunOrDeath };

    void OnTimePoint(const Events::RoleActionEvents& event);
    void BeginPlayersRound(Entity& player);
    void BeginEnemiesRound();
    void ActOnSide(EntityList side, Reports& reports);
    void KeepShield(Entity& player);
    static bool Reacts(const Entity& role, TimePoints timePoint);
    Step Act(Entity& role, TimePoints timePoint, Check check, Reports& reports);
    bool StopsTurn(const BG_Effect& effect, Entity& role);
    void Publish(Reports& reports);

    void GiveStartBuffs();
    void GiveTalentBuffs();

    EventBus& events;
    Services::CalcService& calc;
    Services::BuffService& buffService;
    Services::AIService& choices;
    Services::CultivateService& cultivateService;
    Services::StageService& stageService;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
