#pragma once
#include <array>
#include <functional>

#include "battle/rules/BattleMemory.h"
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/skills/CalcService.h"
#include "engine/entities/System.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Watches the hit points of all roles. Whoever loses the last one dies within that line of code: a role that waits
/// takes the place, or the side grows smaller, and with its last enemy or with the main role the battle is decided.
class RoleSystem : public ISetupSystem, public IManualSystem, public BattleMemory {
public:
    RoleSystem(EventBus& events, Services::StageService& stageService, Services::RoleService& roleService,
               Services::CalcService& calc);

    void StartSystem() override;
    void StopSystem() override {
        subscriptions.End();
        Forget();
    }
    void Forget() override;
    GroupRule GetGroup() const override { return GroupRule::Of<Components::AttrComponent>(); }
    void Setup(Entity& role) override;

private:
    void ShowHitPoints(const ChangeHp& change) const;
    void OnHitPoints(Entity& role, int hitPoints);
    void ReportInjury(int hitPoints);
    void Die(Entity& role);
    Entity* FindWaiting(const Entity& dead) const;
    void StepIn(Entity& waiting, Entity& dead);

    EventBus& events;
    Services::StageService& stageService;
    Services::RoleService& roleService;
    Services::CalcService& calc;
    int playersHitPoints = 0;                                    // as last reported; 0 before the first time
    std::array<std::function<void(int)>, 10> hpRefreshCallback;  // by position
    Subscription bars;  // begins with the first one: before, nobody sees hit points
    Subscriptions roles;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
