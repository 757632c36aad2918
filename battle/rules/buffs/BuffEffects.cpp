#include "battle/rules/buffs/BuffEffects.h"

#include "battle/rules/buffs/BuffService.h"
#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/relics/BehaviorService.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;

namespace {

void Report(Influence& report, InfluenceType type, Entity& target, BuffInfluence changes) {
    report.Type = type;
    report.Roles.push_back(&target);
    report.BuffInfluences.push_back(std::move(changes));
}

int Times(float factor, int layers) {
    return static_cast<int>(factor * static_cast<float>(layers));
}

}  // namespace

void BuffEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    const InfluenceList reports = calc.TakeBuff(effect.Attacker, effect.Effect, target, effect.BuffLayers);
    const bool isDebuff = effect.skillEffectType == SkillEffectType::Debuff;
    const bool crossesSides = effect.Attacker && effect.Attacker->Has<EnemyComponent>() != target.Has<EnemyComponent>();
    if (isDebuff && crossesSides)
        events.Publish(Project::Events::HolyRelicTimeEvent{&target, TimePoints::InflictionDebuffToEnemy});

    Report(report, InfluenceType::Buff, target, reports.front()->BuffInfluences.front());
    AddReports(reports, 1);
    if (effect.BuffLayers != 0) return;
    const ComboType combo = isDebuff ? ComboType::CardEffectAddDeBuff : ComboType::CardEffectAddBuff;
    for (const InfluencePtr& one : reports)
        for (const BuffInfluence& changes : one->BuffInfluences)
            for (int i = 0; i < changes.Buff.size(); ++i)
                if (changes.OldLayer[i] < changes.NewLayer[i]) events.Publish(Events::ComboCountAdd{combo, 1});
}

void BuffChangeEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    const auto* held = target.Find<BuffComponent>();
    BG_Buff* old = effect.Effect.OldBuff;
    BG_Buff* next = effect.Effect.NewBuff;
    if (!held || !old || !next || !held->AllBuffs.Holds(*old)) return;

    const int layers = held->AllBuffs.Layers(*old);
    InfluenceList reports = calc.AddBuff(target, *next, Times(effect.Effect.percentValue, layers));
    const InfluenceList removal = calc.AddBuff(target, *old, -layers);
    Append(reports, removal);
    Report(report, InfluenceType::Buff, target, reports.front()->BuffInfluences.front());
    AddReports(reports, 1);
}

void BuffLayerTiemsSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    const auto* held = target.Find<BuffComponent>();
    if (!held) return;
    if (effect.skillEffectType == SkillEffectType::BuffTypeLayerTimes) {
        Report(report, InfluenceType::Buff, target, MultiplyAllOfOneKind(effect.Effect, target));
        return;
    }
    BuffInfluence changes;
    InfluenceList further;
    for (BG_Buff* buff : effect.Effect.bG_Buffs) {
        if (!held->AllBuffs.Holds(*buff)) continue;
        const int layers = held->AllBuffs.Layers(*buff);
        const InfluenceList reports = calc.AddBuff(target, *buff, Times(effect.Effect.percentValue, layers) - layers);
        changes.Append(reports.front()->BuffInfluences.front());
        Append(further, reports, 1);
    }
    Report(report, InfluenceType::Buff, target, std::move(changes));
    AddReports(further);
}

BuffInfluence BuffLayerTiemsSystem::MultiplyAllOfOneKind(const Effect& effect, Entity& target) {
    BuffInfluence changes;
    auto& buffs = target.Get<BuffComponent>().AllBuffs;
    for (const auto& [buff, layers] : buffs.Entries()) {
        if (buff->f_BuffType() != effect.BuffType) continue;
        const int after = std::max(Times(effect.percentValue, layers), 0);
        changes.Add(*buff, layers, after);
        if (after > 0)
            buffs.Set(*buff, after);
        else
            buffService.Remove(target, *buff);
    }
    return changes;
}

void PurifyEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    Report(report, InfluenceType::Purify, target, calc.TakePurifyAndDispel(effect.Attacker, effect.Effect, target));
}

void DispelEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    Report(report, InfluenceType::Dispel, target, calc.TakePurifyAndDispel(effect.Attacker, effect.Effect, target));
}

void AbilityEffectSystem::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    behaviorService.AddBehaviorTree(effect.Effect.AbilityTreeName.toString(), &target,
                                    effect.Effect.AbilityTreeTimePoint, Project::Services::TreeKind::Ability);
    BuffInfluence granted;
    granted.BG_Skill = effect.BG_Skill;
    granted.OldLayer = {0};
    granted.NewLayer = {1};
    Report(report, InfluenceType::Damage, target, std::move(granted));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
