#include "battle/rules/skills/CalcService.h"

#include <QScopeGuard>
#include <QScopedValueRollback>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/skills/EffectSystem.h"
#include "battle/rules/skills/SegmentRule.h"
#include "engine/kernel/EventBus.h"
#include "run/chance/RandomService.h"
#include "tables/BG_EffectLevelGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;

CalcService::CalcService(EventBus& events, StageService& stageService, BuffService& buffService,
                         HandCardService& handCardService, CultivateService& cultivateService,
                         HolyRelicDataService& holyRelicDataService)
    : events(events),
      stageService(stageService),
      buffService(buffService),
      handCardService(handCardService),
      cultivateService(cultivateService),
      holyRelicDataService(holyRelicDataService) {}

void CalcService::Forget() {
    skillDamageTotal = 0;
    runningEffect = nullptr;
    beforeTargetRole.clear();
    targetIsEnemy = isResolving = false;
}

/// A skill may be released inside another. Each counts the damage that it has done by itself; the outer one takes in
/// what the inner one did.
struct CalcService::Resolution {
    explicit Resolution(CalcService& calc)
        : calc(calc), outerTotal(calc.isResolving ? calc.skillDamageTotal : 0), wasResolving(calc.isResolving) {
        calc.skillDamageTotal = 0;
        calc.isResolving = true;
    }
    ~Resolution() {
        calc.skillDamageTotal += outerTotal;
        calc.isResolving = wasResolving;
    }
    CalcService& calc;
    int outerTotal;
    bool wasResolving;
};

CalcResultInfo CalcService::Calc(Entity& proactiveRole, const SkillReleasedComponent& released, bool isSeen) {
    BG_Skill* skill = BG_Skill::GetEntity(released.SkillId);
    if (!skill) throw Fault(QStringLiteral("there is no skill %1").arg(released.SkillId.Text()));
    const auto& levels = skill->f_EffectLevelGroup();
    if (released.TotalLevel < 0 || released.TotalLevel >= levels.size())
        throw Fault(
            QStringLiteral("the skill %1 has no effects of level %2").arg(skill->Name()).arg(released.TotalLevel));

    const Resolution resolution(*this);
    const bool isPlayer = proactiveRole.Has<PlayerControlComponent>();
    CalcResultInfo result;
    SegmentRule rule;
    Entity* target = released.DefenceRole;
    for (BG_SkillEffectGroup* group : levels[released.TotalLevel]->f_SkillEffectGroup()) {
        // Whoever acts by itself strikes whom it has shown to aim at, as long as that one lives.
        if (!isPlayer && AsksForOneRole(group->f_TargetType())) {
            Entity* shown = proactiveRole.Get<AttrComponent>().NextSkillTarget;
            if (shown && shown->Get<AttrComponent>().CurrentHp > 0) target = shown;
        }
        if (target && group->f_TargetType() == SkillTargetType::EnemySingle &&
            target->Get<AttrComponent>().CurrentHp == 0) {
            if (isSeen) result.RepeatFirstSegment();
            break;
        }
        if (stageService.GetEnemies().empty()) break;

        const Effect effect(*group);
        const InfluenceList reports = Calc(effect, {.role = &proactiveRole, .target = target, .skill = skill});
        Append(result.RoleInfluences, reports);
        if (!isSeen) continue;
        if (reports.empty()) {
            result.EffectSegments.push_back(-1);
            continue;
        }
        if (!rule.Joins(effect.skillEffectType, effect.skillTargetType)) result.BeginSegment();
        result.AddToSegment(*reports.front());
    }
    return result;
}

InfluenceList CalcService::Calc(const Effect& effect, const Cause& cause) {
    Entity* stage = stageService.GetStage();
    if (!stage) return {};

    EffectComponent component{.Effect = effect,
                              .skillEffectType = effect.skillEffectType,
                              .BG_Skill = cause.skill,
                              .Attacker = cause.role,
                              .BeAttackers = ChooseTargets(effect, cause),
                              .BuffLayers = cause.buffLayers,
                              .IsPrediction = cause.isPrediction};
    component.TargetIsEnemy = targetIsEnemy;
    if (cause.remembersTargets && effect.skillTargetType != SkillTargetType::Asbefore)
        beforeTargetRole = component.BeAttackers;
    Systems::EffectSystem* system = SystemFor(effect.skillEffectType);
    if (!system) return {};

    const QScopedValueRollback<const EffectComponent*> running(runningEffect, &component);
    // What this effect and everything inside it reports stands behind the reports that were there before. They go from
    // there whatever happens.
    auto& reports = stage->Get<InfluenceComponent>().influences;
    const qsizetype before = reports.size();
    const auto clearing = qScopeGuard([&] { reports.resize(before); });
    system->CarryOut(component);
    return {std::make_move_iterator(reports.begin() + before), std::make_move_iterator(reports.end())};
}

Targets CalcService::ChooseTargets(const Effect& effect, const Cause& cause) {
    const bool isEnemy = cause.role && cause.role->Has<EnemyComponent>();
    const auto own = [&]() -> const EntityList& {
        return isEnemy ? stageService.GetEnemies() : stageService.GetMates();
    };
    const auto opposing = [&]() -> const EntityList& {
        return isEnemy ? stageService.GetMates() : stageService.GetEnemies();
    };
    const auto one = [](Entity* role) { return role ? Targets{role} : Targets(); };
    const auto all = [](const EntityList& roles) { return Targets(roles.begin(), roles.end()); };
    const auto random = [&](const EntityList& roles) {
        return one(RandomService::OneOf(RandomType::SkillTarget, roles));
    };

    if (effect.skillTargetType == SkillTargetType::Asbefore) {
        if (!beforeTargetRole.empty()) return beforeTargetRole;
        targetIsEnemy = true;
        return random(opposing());
    }
    targetIsEnemy = false;
    switch (effect.skillTargetType) {
        case SkillTargetType::OurSingle:
        case SkillTargetType::OurMatesSingle:
            return one(cause.target);
        case SkillTargetType::OurRandom:
            return random(own());
        case SkillTargetType::OurAll:
            return all(own());
        case SkillTargetType::Self:
            return one(cause.role);
        case SkillTargetType::Player:
            return one(stageService.GetPlayer());
        case SkillTargetType::OurMatesRandom:
            return random(isEnemy ? stageService.GetEnemyPartner(*cause.role) : stageService.GetPartner());
        case SkillTargetType::EnemySingle:
            targetIsEnemy = true;
            return one(cause.target);
        case SkillTargetType::EnemyRandom:
            targetIsEnemy = true;
            return random(opposing());
        case SkillTargetType::EnemyAll:
            targetIsEnemy = true;
            return all(opposing());
        default:
            return {};
    }
}

void CalcService::SetPredictions(Entity& proactiveRole, BG_Skill& skill, Entity* target, int level) {
    const auto& levels = skill.f_EffectLevelGroup();
    if (level < 0 || level >= levels.size())
        throw Fault(QStringLiteral("the skill %1 has no effects of level %2").arg(skill.Name()).arg(level));
    for (BG_SkillEffectGroup* group : levels[level]->f_SkillEffectGroup()) {
        if (AsksForOneRole(group->f_TargetType())) proactiveRole.Get<AttrComponent>().NextSkillTarget = target;
        Calc(Effect(*group), {.role = &proactiveRole, .target = target, .isPrediction = true});
    }
    events.Publish(Events::RoleUpdatePrediction{&proactiveRole, proactiveRole.Get<AttrComponent>().AllPredictions});
}

void CalcService::AddPrediction(Entity* proactiveRole, Entity& target, const Effect& effect) {
    const int position = target.Get<AttrComponent>().Position;
    const bool isOnBuffs = effect.skillEffectType == SkillEffectType::Buff ||
                           effect.skillEffectType == SkillEffectType::Purify ||
                           effect.skillEffectType == SkillEffectType::Dispel;
    proactiveRole->Get<AttrComponent>().AllPredictions.At(position).push_back(
        {.SkillType = effect.skillEffectType,
         .ValueRange = {std::abs(effect.valueMin), std::abs(effect.valueMax)},
         .SkillTargetType = effect.skillTargetType,
         .BuffToPosition = isOnBuffs ? position : 0,
         .EffectCount = effect.count});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
