#pragma once
#include "battle/rules/skills/EffectSystem.h"

/// The effects on buffs.
namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using Services::BehaviorService;

class BuffEffectSystem : public EffectSystem {
public:
    BuffEffectSystem(CalcService& calc, EventBus& events)
        : EffectSystem(calc, {SkillEffectType::Buff, SkillEffectType::Debuff}), events(events) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;

    EventBus& events;
};

/// Turns one buff into another.
class BuffChangeEffectSystem : public EffectSystem {
public:
    explicit BuffChangeEffectSystem(CalcService& calc) : EffectSystem(calc, {SkillEffectType::BuffChange}) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
};

/// Multiplies the layers of some buffs, or of all buffs of one kind.
class BuffLayerTiemsSystem : public EffectSystem {
public:
    BuffLayerTiemsSystem(CalcService& calc, Services::BuffService& buffService)
        : EffectSystem(calc, {SkillEffectType::BuffLayerTimes, SkillEffectType::BuffTypeLayerTimes}),
          buffService(buffService) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
    BuffInfluence MultiplyAllOfOneKind(const Effect& effect, Entity& target);

    Services::BuffService& buffService;
};

class PurifyEffectSystem : public EffectSystem {
public:
    explicit PurifyEffectSystem(CalcService& calc) : EffectSystem(calc, {SkillEffectType::Purify}) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
};

class DispelEffectSystem : public EffectSystem {
public:
    explicit DispelEffectSystem(CalcService& calc) : EffectSystem(calc, {SkillEffectType::Dispel}) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
};

/// Gives the target a behaviour tree for the rest of the battle.
class AbilityEffectSystem : public EffectSystem {
public:
    AbilityEffectSystem(CalcService& calc, BehaviorService& behaviorService)
        : EffectSystem(calc, {SkillEffectType::Ability}), behaviorService(behaviorService) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;

    BehaviorService& behaviorService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
