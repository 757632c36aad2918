#include "battle/rules/skills/HitPointEffects.h"

#include "battle/rules/buffs/BuffRows.h"
#include "battle/rules/events/TimePointEvents.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using Project::Events::HolyRelicTimeEvent;

namespace {

int HitPoints(const Entity& role) {
    return role.Get<AttrComponent>().CurrentHp;
}

void ReportHit(Influence& report, Entity& target, const Vector3& hit) {
    report.Type = InfluenceType::Damage;
    report.AddRow(target, {hit.x, hit.y}, static_cast<int>(hit.z));
}

void ReportShield(Influence& report, Entity& target, float gained) {
    report.Type = InfluenceType::Shield;
    report.AddRow(target, {0, gained}, HitPoints(target));
}

}  // namespace

void DamageEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    for (int hit = 0; hit < effect.Effect.count; ++hit) {
        const Vector3 taken = calc.TakeDamage(effect.Attacker, effect.Effect, target, effect.BuffLayers, report);
        calc.skillDamageTotal += static_cast<int>(taken.x);
        ReportHit(report, target, taken);
        if (effect.TargetIsEnemy && effect.BuffLayers == 0) StrikeBack(effect, target);
    }
}

void DamageEffectSystem::StrikeBack(const EffectComponent& effect, Entity& struck) {
    const auto* held = struck.Find<BuffComponent>();
    if (!held) return;
    BG_Buff* cause = nullptr;
    const BG_Effect* answer = nullptr;
    int layers = 0;
    bool isDazed = false;
    held->AllBuffs.EachAt(TimePoints::BeAttacked, [&](BG_Buff& buff, int count) {
        for (const BG_Effect* row : WhatItDoes(buff).f_BeAttacked()) {
            isDazed |= row->f_effectType() == SkillEffectType::Vertigo;
            if (row->f_target() != SkillTargetType::EnemySingle) continue;
            cause = &buff;
            answer = row;
            layers = count;
        }
    });
    if (!answer || isDazed) return;

    const InfluenceList reports = calc.Calc(
        Effect(*answer), {.role = &struck, .target = effect.Attacker, .buffLayers = layers, .remembersTargets = false});
    if (reports.empty()) return;
    reports.front()->CauseBuff = cause;
    reports.front()->CauseRole = &struck;
    reports.front()->Type = InfluenceType::CounterAttack;
    AddReports(reports);
}

void CuringEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    const Vector2 healed = calc.TakeCuring(effect.Attacker, effect.Effect, target, effect.BuffLayers);
    report.Type = InfluenceType::Curing;
    report.AddRow(target, {healed.x, 0}, static_cast<int>(healed.y));
}

void ShieldEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    const int gained = calc.TakeShield(effect.Attacker, effect.Effect, target, effect.BuffLayers);
    ReportShield(report, target, static_cast<float>(gained));

    const bool isEnemy = target.Has<EnemyComponent>();
    if (!isEnemy) events.Publish(HolyRelicTimeEvent{&target, TimePoints::OnShiledUp});
    const EntityList side = isEnemy ? stageService.GetEnemies() : stageService.GetMates();
    for (Entity* role : side) events.Publish(HolyRelicTimeEvent{role, TimePoints::SameCampGetShiled});
}

void ShieldTimesSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    auto& attr = target.Get<AttrComponent>();
    const float before = static_cast<float>(attr.Shield);
    const float after = effect.Effect.percentValue * before;
    attr.Shield = static_cast<int>(after);
    ReportShield(report, target, after - before);
    if (!target.Has<EnemyComponent>()) events.Publish(HolyRelicTimeEvent{&target, TimePoints::OnShiledUp});
}

void OwnDamageEffect::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    ReportHit(report, target, calc.TakeDamage(effect.Attacker, effect.Effect, target, 1, report));
}

void QuietShieldEffect::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    ReportShield(report, target,
                 static_cast<float>(calc.TakeShield(effect.Attacker, effect.Effect, target, effect.BuffLayers)));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
