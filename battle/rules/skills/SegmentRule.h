#pragma once
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Which effects of a skill are shown together: blows of one kind on the same targets follow each other as one attack.
/// The rules, the battle's pictures and the content all go by it.
class SegmentRule {
public:
    /// Called for each effect in order. True when it goes on with what the one before it began.
    bool Joins(SkillEffectType effect, SkillTargetType targets) {
        const bool hasSameTargets = targets == SkillTargetType::Asbefore || (targets == target && !IsRandom(targets));
        const bool joins = hasBegun && effect == type && hasSameTargets;
        hasBegun = true;
        type = effect;
        target = targets;
        return joins;
    }

private:
    /// Each of them strikes somebody else.
    static bool IsRandom(SkillTargetType targets) {
        return targets == SkillTargetType::OurRandom || targets == SkillTargetType::EnemyRandom ||
               targets == SkillTargetType::OurMatesRandom;
    }

    bool hasBegun = false;
    SkillEffectType type = SkillEffectType::Null;
    SkillTargetType target = SkillTargetType::Null;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
