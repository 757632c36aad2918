#include "battle/rules/stage/RoleSystem.h"

#include <algorithm>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/Tell.h"
#include "engine/kernel/EventBus.h"
#include "run/profile/StatisticsService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using namespace Events;

RoleSystem::RoleSystem(EventBus& events, Services::StageService& stageService, Services::RoleService& roleService,
                       Services::CalcService& calc)
    : events(events), stageService(stageService), roleService(roleService), calc(calc) {}

void RoleSystem::StartSystem() {
    subscriptions += events.Subscribe<UpdateHpCallback>([this](const UpdateHpCallback& widget) {
        if (auto& callback = hpRefreshCallback.at(widget.Position); !callback) callback = widget.Callback;
        if (!bars) bars = events.Subscribe<ChangeHp>([this](const ChangeHp& change) { ShowHitPoints(change); });
    });
}

void RoleSystem::Forget() {
    playersHitPoints = 0;
    hpRefreshCallback.fill(nullptr);
    bars.End();
    roles.Empty();
}

void RoleSystem::ShowHitPoints(const ChangeHp& change) const {
    const auto& callback = hpRefreshCallback.at(change.Position);
    if (!callback) throw Fault(QStringLiteral("no bar of hit points at position %1").arg(change.Position));
    callback(change.CurrentHp);
}

void RoleSystem::Setup(Entity& role) {
    roles +=
        role.Get<AttrComponent>().CurrentHp.Subscribe([this, &role](int hitPoints) { OnHitPoints(role, hitPoints); });
}

void RoleSystem::OnHitPoints(Entity& role, int hitPoints) {
    if (role.Has<PlayerControlComponent>()) ReportInjury(hitPoints);
    if (hitPoints < 1) Die(role);
}

void RoleSystem::ReportInjury(int hitPoints) {
    const int before = std::exchange(playersHitPoints, hitPoints);
    if (before != 0 && hitPoints < before) Tell(events, PlayerInjuredEvent{before - hitPoints});
}

void RoleSystem::Die(Entity& role) {
    const bool isEnemy = role.Has<EnemyComponent>();
    if (role.Has<PlayerControlComponent>())
        if (auto* stage = stageService.GetInfo()) stage->IsPlayerLive = false;
    Tell(events, RoleActionEventsRequest{&role, TimePoints::Dying});
    if (isEnemy) Project::Services::StatisticsService::RecordOnKilledMonster(*role.Get<AttrComponent>().Role);

    Entity* inPlace = &role;
    if (auto* stage = stageService.GetInfo(); stage && !role.Has<PlayerControlComponent>()) {
        if (Entity* waiting = FindWaiting(role)) {
            StepIn(*waiting, role);
            inPlace = waiting;
        } else {
            std::erase(stage->RoleList, &role);
            std::erase(isEnemy ? stage->EnemyList : stage->MateList, &role);
        }
        if (isEnemy) stage->EnemyCount = stage->EnemyCount - 1;
    }
    Tell(events, RoleDeathEvents{inPlace});
}

Entity* RoleSystem::FindWaiting(const Entity& dead) const {
    for (Entity* role : dead.Has<EnemyComponent>() ? roleService.GetEnemies() : roleService.GetPartners())
        if (!role->Get<AttrComponent>().isAlreadyBattle) return role;
    return nullptr;
}

void RoleSystem::StepIn(Entity& waiting, Entity& dead) {
    auto& attr = waiting.Get<AttrComponent>();
    attr.isAlreadyBattle = true;
    attr.Position = dead.Get<AttrComponent>().Position;
    auto& stage = *stageService.GetInfo();
    for (EntityList* list : {&stage.RoleList, &stage.EnemyList, &stage.MateList})
        std::replace(list->begin(), list->end(), &dead, &waiting);
    stageService.HaveNewcomerWatched(waiting);
    // The rewards still look for the mates of the run, to see who has fallen.
    if (!dead.Get<AttrComponent>().Mate) roleService.RemoveRole(dead);
    for (const BG_InitBuffs* row : attr.BuffList)
        if (BG_Buff* buff = row->f_Buff()) calc.AddBuff(waiting, *buff, row->f_Layer());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
