#include <algorithm>

#include "battle/rules/buffs/BuffRows.h"
#include "battle/rules/buffs/BuffService.h"
#include "battle/rules/skills/EffectSystem.h"
#include "run/chance/RandomService.h"

// How buffs come onto a role, grow and are taken off by kind.

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;

namespace {

InfluencePtr NothingChanged(Entity& role) {
    auto report = std::make_shared<Influence>();
    report->Roles = {&role};
    report->BuffInfluences.emplace_back();
    return report;
}

/// What a buff sets off is shown as its own doing.
void NameCause(const InfluenceList& reports, Entity& role, BG_Buff& buff) {
    for (const InfluencePtr& report : reports) {
        if (report->CauseBuff) continue;
        report->CauseBuff = &buff;
        report->CauseRole = &role;
    }
}

}  // namespace

InfluenceList CalcService::AddBuff(Entity& role, const BGId& buffId, int layer) {
    BG_Buff* buff = BG_Buff::GetEntity(buffId);
    if (!buff) throw Fault(QStringLiteral("there is no buff %1").arg(buffId.Text()));
    return AddBuff(role, *buff, layer);
}

InfluenceList CalcService::AddBuff(Entity& role, BG_Buff& buff, int layer) {
    const BG_EffectGroup& group = WhatItDoes(buff);
    auto* held = role.Find<BuffComponent>();
    if (held && layer >= 0 && buff.f_BuffType() == BuffType::DeBuff) {
        bool isImmune = false;
        held->AllBuffs.EachAt(TimePoints::GetDebuff, [&](const BG_Buff& own, int) {
            isImmune |= HasEffect(WhatItDoes(own).f_OnGetDebuff(), SkillEffectType::ImmuneDebuff);
        });
        if (isImmune) {
            InfluencePtr spent = buffService.DeleteBuff(TimePoints::GetDebuff, role);
            return {spent ? spent : NothingChanged(role)};
        }
    }

    const InfluencePtr report = NothingChanged(role);
    const int before = held ? held->AllBuffs.Layers(buff) : 0;
    const int after = std::min(before + layer, group.f_maxLayer());
    if (after <= 0) {
        if (held && held->AllBuffs.Holds(buff)) {
            buffService.Remove(role, buff);
            report->BuffInfluences.back().Add(buff, before, 0);
        }
        return {report};
    }
    if (!held) held = &role.Add<BuffComponent>();
    held->AllBuffs.Set(buff, after);
    report->BuffInfluences.back().Add(buff, before, after);

    InfluenceList reports{report};
    for (const BG_Effect* row : group.f_RightNow()) {
        const InfluenceList caused = Calc(
            Effect(*row), {.role = &role, .target = &role, .buffLayers = static_cast<int>(row->f_basic_value().x)});
        NameCause(caused, role, buff);
        Append(reports, caused);
    }
    Append(reports, TakeTargetLayerNumber(role, buff, TimePoints::OnLayerAdd));
    return reports;
}

InfluenceList CalcService::TakeTargetLayerNumber(Entity& role, BG_Buff& buff, TimePoints timePoint) {
    const BG_EffectGroup& group = WhatItDoes(buff);
    const auto* held = role.Find<BuffComponent>();
    if (group.f_TargetLayerNumbers() == 0 || timePoint != group.f_TargetLayerNumbersTimePoint()) return {};
    if (!held || held->AllBuffs.Layers(buff) < group.f_TargetLayerNumbers()) return {};

    auto removal = std::make_shared<Influence>();
    removal->Type = InfluenceType::BuffTurn;
    removal->Roles = {&role};
    removal->BuffInfluences.emplace_back().Add(buff, held->AllBuffs.Layers(buff), 0);
    buffService.Remove(role, buff);

    InfluenceList reports{removal};
    for (const BG_Effect* row : group.f_TargetLayerNumbersEffect()) {
        const InfluenceList caused = Calc(Effect(*row), {.role = &role, .buffLayers = 1});
        if (!caused.empty()) caused.front()->Type = InfluenceType::BuffTurn;
        NameCause(caused, role, buff);
        Append(reports, caused);
    }
    return reports;
}

InfluenceList CalcService::TakeBuff(Entity* proactiveRole, const Effect& effect, Entity& target, int buffLayers) {
    Entity& role = effect.skillTargetType == SkillTargetType::Self && proactiveRole ? *proactiveRole : target;
    auto report = std::make_shared<Influence>();
    report->BuffInfluences.emplace_back();
    InfluenceList reports{report};
    for (BG_Buff* buff : effect.bG_Buffs) {
        const int layers = Systems::RandomAmount(effect) * (buffLayers == 0 ? 1 : buffLayers);
        const InfluenceList added = AddBuff(role, *buff, layers);
        for (const BuffInfluence& change : added.front()->BuffInfluences) report->BuffInfluences.front().Append(change);
        Append(reports, added, 1);
    }
    return reports;
}

BuffInfluence CalcService::TakePurifyAndDispel(Entity* proactiveRole, const Effect& effect, Entity& target) {
    Entity& role = effect.skillTargetType == SkillTargetType::Self && proactiveRole ? *proactiveRole : target;
    return DeleteBuffByType(role, Systems::RandomAmount(effect), effect.skillEffectType);
}

BuffInfluence CalcService::DeleteBuffByType(Entity& role, int layer, SkillEffectType type) {
    const BuffType kind = type == SkillEffectType::Purify ? BuffType::DeBuff : BuffType::Buff;
    BuffInfluence changes;
    auto* held = role.Find<BuffComponent>();
    if (!held) return changes;
    for (const auto& [buff, layers] : held->AllBuffs.Entries()) {
        if (buff->f_BuffType() != kind) continue;
        const int left = std::max(layers - layer, 0);
        changes.Add(*buff, layers, left);
        if (left > 0)
            held->AllBuffs.Set(*buff, left);
        else
            buffService.Remove(role, *buff);
    }
    return changes;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
