#pragma once
#include "battle/rules/skills/EffectSystem.h"

/// The effects on hit points and shields.
namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Strikes each target as often as the effect has hits. A buff of the one who is struck may strike back, after every
/// single hit.
class DamageEffectSystem : public EffectSystem {
public:
    explicit DamageEffectSystem(CalcService& calc)
        : EffectSystem(calc, {SkillEffectType::Damage, SkillEffectType::ShieldDamage, SkillEffectType::RealDamage,
                              SkillEffectType::PercentRealDamage, SkillEffectType::DrawCardsDamage}) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
    void StrikeBack(const EffectComponent& effect, Entity& struck);
};

class CuringEffectSystem : public EffectSystem {
public:
    explicit CuringEffectSystem(CalcService& calc) : EffectSystem(calc, {SkillEffectType::Curing}) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
};

/// Gives a shield, which the trees of that side hear of.
class ShieldEffectSystem : public EffectSystem {
public:
    ShieldEffectSystem(CalcService& calc, EventBus& events, Services::StageService& stageService)
        : EffectSystem(calc, {SkillEffectType::Shield}), events(events), stageService(stageService) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;

    EventBus& events;
    Services::StageService& stageService;
};

/// Multiplies a shield, without limit.
class ShieldTimesSystem : public EffectSystem {
public:
    ShieldTimesSystem(CalcService& calc, EventBus& events)
        : EffectSystem(calc, {SkillEffectType::ShieldTimes}), events(events) {}

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;

    EventBus& events;
};

/// Hit points as a price, not as an attack: no buff changes it and nobody strikes back.
class OwnDamageEffect : public EffectSystem {
protected:
    using EffectSystem::EffectSystem;

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
};

class SelfDamageEffectSystem : public OwnDamageEffect {
public:
    explicit SelfDamageEffectSystem(CalcService& calc) : OwnDamageEffect(calc, {SkillEffectType::SelfDamage}) {}
};

/// Past the shield.
class RealSelfDamageEffectSystem : public OwnDamageEffect {
public:
    explicit RealSelfDamageEffectSystem(CalcService& calc) : OwnDamageEffect(calc, {SkillEffectType::RealSelfDamage}) {}
};

/// A shield of which no tree hears.
class QuietShieldEffect : public EffectSystem {
protected:
    using EffectSystem::EffectSystem;

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
};

/// Turns the damage that the skill has done so far into a shield.
class GetShieldByDamageEffectSystem : public QuietShieldEffect {
public:
    explicit GetShieldByDamageEffectSystem(CalcService& calc)
        : QuietShieldEffect(calc, {SkillEffectType::GetShieldByDamage}) {}
};

/// Changes a shield by the bare amount.
class ReduceShieldEffectSystem : public QuietShieldEffect {
public:
    explicit ReduceShieldEffectSystem(CalcService& calc) : QuietShieldEffect(calc, {SkillEffectType::ReduceShield}) {}
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
