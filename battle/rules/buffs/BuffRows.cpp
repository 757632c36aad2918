#include "battle/rules/buffs/BuffRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

const QList<BG_Effect*>& EffectsAt(const BG_EffectGroup& group, TimePoints timePoint) {
    static const QList<BG_Effect*> nothing;
    switch (timePoint) {
        case TimePoints::RoundStart:
            return group.f_RoundStart();
        case TimePoints::RoundEnd:
            return group.f_RoundEnd();
        case TimePoints::OnShiledUp:
            return group.f_OnShieldUp();
        case TimePoints::OnAttack:
            return group.f_OnAttack();
        case TimePoints::BeAttacked:
            return group.f_BeAttacked();
        case TimePoints::OnLayerAdd:
            return group.f_OnLayerAdd();
        case TimePoints::CampRoundStart:
            return group.f_CampRoundStart();
        case TimePoints::GetHurt:
            return group.f_OnGetHurt();
        case TimePoints::GetDebuff:
            return group.f_OnGetDebuff();
        default:
            return nothing;
    }
}

Components::Moments MomentsOf(const BG_Buff& buff) {
    Components::Moments moments;
    // A buff without effects is a fault of the content: it shows at the first moment.
    if (buff.f_AllEffects().isEmpty()) return moments.set();
    const BG_EffectGroup& group = WhatItDoes(buff);
    const auto add = [&](TimePoints timePoint) { moments[static_cast<std::size_t>(timePoint)] = true; };
    for (const TimePoints timePoint : {TimePoints::RoundStart, TimePoints::RoundEnd, TimePoints::OnShiledUp,
                                       TimePoints::OnAttack, TimePoints::BeAttacked, TimePoints::OnLayerAdd,
                                       TimePoints::CampRoundStart, TimePoints::GetHurt, TimePoints::GetDebuff})
        if (!EffectsAt(group, timePoint).isEmpty()) add(timePoint);
    add(group.f_CostLayerTiming());
    if (group.f_TargetLayerNumbers() != 0) add(group.f_TargetLayerNumbersTimePoint());
    return moments;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
