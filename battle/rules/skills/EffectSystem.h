#pragma once
#include <initializer_list>

#include "battle/rules/skills/CalcService.h"
#include "engine/entities/System.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using Components::Effect;
using Components::EffectComponent;
using Services::CalcService;

/// Carries out one kind of effect, or a few alike. There is exactly one for each type of effect that does something
/// by itself; the others only change what these do.
///
///     class DrawCardEffectSystem : public EffectSystem {
///     public:
///         DrawCardEffectSystem(CalcService& calc, HandCardService& cards)
///             : EffectSystem(calc, {SkillEffectType::DrawCard}), cards(cards) {}
///
///     private:
///         void Act(const EffectComponent& effect, Entity& target, Influence& report) override;
///         HandCardService& cards;
///     };
class EffectSystem : public ISystem {
public:
    /// Acts on each target in turn, or, when only an intent is asked for, notes the effect for each of them.
    void CarryOut(const EffectComponent& effect);

protected:
    EffectSystem(CalcService& calc, std::initializer_list<SkillEffectType> types);

    /// What the effect does to one target, and what of it is reported: `report.Roles` lists whom it acted on.
    virtual void Act(const EffectComponent& effect, Entity& target, Influence& report) = 0;
    /// A few say nothing of what they do.
    virtual bool LeavesReport() const { return true; }

    /// Hands back reports of what this effect set off, from that place on. They come after its own.
    void AddReports(const InfluenceList& reports, int from = 0);

    CalcService& calc;
};

/// A whole number from `valueMin` to `valueMax`, both included.
int RandomAmount(const Effect& effect);

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
