#pragma once
#include <array>
#include <functional>

#include "battle/rules/skills/CalcService.h"
#include "engine/entities/System.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Watches the hit points of all roles. Whoever loses the last one dies within that line of code: a role that waits
/// takes the place, or the side grows smaller, and with its last enemy or with the main role the battle is decided.
class RoleSystem : public ISetupSystem, public IManualSystem {
public:
    RoleSystem(EventBus& events, Services::StageService& stageService, Services::RoleService& roleService,
               Services::CalcService& calc);

    void StartSystem() override;
    void StopSystem() override { subscriptions.End(); }
    GroupRule GetGroup() const override { return GroupRule::Of<Components::AttrComponent>(); }
    void Setup(Entity& role) override;

private:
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
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
