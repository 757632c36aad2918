#include "battle/rules/buffs/BuffRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace {

struct EffectsOfMoment {
    TimePoints timePoint;
    const QList<BG_Effect*>& (BG_EffectGroup::*effects)() const;
};
constexpr EffectsOfMoment effectsOfMoments[] = {
    {TimePoints::RoundStart, &BG_EffectGroup::f_RoundStart},
    {TimePoints::RoundEnd, &BG_EffectGroup::f_RoundEnd},
    {TimePoints::OnShiledUp, &BG_EffectGroup::f_OnShieldUp},
    {TimePoints::OnAttack, &BG_EffectGroup::f_OnAttack},
    {TimePoints::BeAttacked, &BG_EffectGroup::f_BeAttacked},
    {TimePoints::OnLayerAdd, &BG_EffectGroup::f_OnLayerAdd},
    {TimePoints::CampRoundStart, &BG_EffectGroup::f_CampRoundStart},
    {TimePoints::GetHurt, &BG_EffectGroup::f_OnGetHurt},
    {TimePoints::GetDebuff, &BG_EffectGroup::f_OnGetDebuff},
};

}  // namespace

const QList<BG_Effect*>& EffectsAt(const BG_EffectGroup& group, TimePoints timePoint) {
    static const QList<BG_Effect*> nothing;
    for (const auto& [moment, effects] : effectsOfMoments)
        if (moment == timePoint) return (group.*effects)();
    return nothing;
}

Components::Moments MomentsOf(const BG_Buff& buff) {
    Components::Moments moments;
    // A buff without effects is a fault of the content: it shows at the first moment.
    if (buff.f_AllEffects().isEmpty()) return moments.set();
    const BG_EffectGroup& group = WhatItDoes(buff);
    const auto add = [&](TimePoints timePoint) { moments[static_cast<std::size_t>(timePoint)] = true; };
    for (const auto& [moment, effects] : effectsOfMoments)
        if (!(group.*effects)().isEmpty()) add(moment);
    add(group.f_CostLayerTiming());
    if (group.f_TargetLayerNumbers() != 0) add(group.f_TargetLayerNumbersTimePoint());
    return moments;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
