#pragma once
#include "battle/rules/components/BuffComponents.h"
#include "engine/kernel/Log.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Effect.h"
#include "tables/BG_EffectGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// What a buff does. A fault of the content when it says nothing.
inline const BG_EffectGroup& WhatItDoes(const BG_Buff& buff) {
    const auto& groups = buff.f_AllEffects();
    if (groups.isEmpty()) throw Fault(QStringLiteral("the buff %1 has no effects").arg(buff.Name()));
    return *groups.front();
}

inline bool HasEffect(const QList<BG_Effect*>& effects, SkillEffectType type) {
    for (const BG_Effect* effect : effects)
        if (effect->f_effectType() == type) return true;
    return false;
}

/// What a buff does at a moment; nothing at most.
const QList<BG_Effect*>& EffectsAt(const BG_EffectGroup& group, TimePoints timePoint);
/// The moments at which it does something or wears off.
Components::Moments MomentsOf(const BG_Buff& buff);

}  // namespace Tessaryn::Oathvane::Game::Battlefield
