#pragma once
#include <QStringView>
#include <span>

#include "battle/rules/components/Influence.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Effect.h"
#include "tables/BG_Skill.h"
#include "tables/BG_SkillEffectGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// One thing that a skill or a buff does, ready to be carried out. Its lists are those of its row.
struct Effect {
    SkillEffectType skillEffectType = SkillEffectType::Null;
    int valueMin = 0;
    int valueMax = 0;
    float percentValue = 0;
    SkillTargetType skillTargetType = SkillTargetType::Null;
    std::span<BG_Buff* const> bG_Buffs;
    enum BuffType BuffType = {};
    std::span<BG_Skill* const> bG_Skills;
    SkillType skillType = SkillType::Null;
    int count = 0;  ///< hits of an attack
    BG_Buff* OldBuff = nullptr;
    BG_Buff* NewBuff = nullptr;
    bool IsConsume = false;
    QStringView AbilityTreeName;
    TimePoints AbilityTreeTimePoint = TimePoints::Null;

    Effect() = default;
    /// As a skill has it.
    explicit Effect(const BG_SkillEffectGroup& group);
    /// As a buff has it.
    explicit Effect(const BG_Effect& row);
};

/// Whom an effect meets.
using Targets = QVarLengthArray<Entity*, 8>;

/// An effect on its way to the system that carries it out. It lives as long as that takes.
struct EffectComponent {
    const Components::Effect& Effect;
    SkillEffectType skillEffectType = SkillEffectType::Null;
    class BG_Skill* BG_Skill = nullptr;  ///< nothing when a buff acts
    Entity* Attacker = nullptr;
    Targets BeAttackers;
    int BuffLayers = 0;  ///< of the buff that acts; 0 when a skill does
    bool IsPrediction = false;
    bool TargetIsEnemy = false;  ///< aimed at the other side: it may be countered
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
