#pragma once
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/skills/EffectSystem.h"

/// The effects on the player's cards and energy, whoever causes them. Their targets only decide how often they act.
namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using Services::HandCardService;

class CardEffect : public EffectSystem {
protected:
    CardEffect(CalcService& calc, HandCardService& cards, std::initializer_list<SkillEffectType> types,
               InfluenceType reportedAs = InfluenceType::Damage)
        : EffectSystem(calc, types), cards(cards), reportedAs(reportedAs) {}

    virtual void Act(const EffectComponent& effect) = 0;

    HandCardService& cards;

private:
    void Act(const EffectComponent& effect, Entity& target, Influence& report) final;

    InfluenceType reportedAs;
};

class DrawCardEffectSystem : public CardEffect {
public:
    DrawCardEffectSystem(CalcService& calc, HandCardService& cards, EventBus& events)
        : CardEffect(calc, cards, {SkillEffectType::DrawCard}, InfluenceType::DrawCard), events(events) {}

private:
    void Act(const EffectComponent& effect) override;

    EventBus& events;
};

class DisCardEffectSystem : public CardEffect {
public:
    DisCardEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::DisCard}, InfluenceType::DisCard) {}

private:
    void Act(const EffectComponent& effect) override;
};

/// Adds energy, or multiplies what there is.
class IncreaseCostEffectSystem : public CardEffect {
public:
    IncreaseCostEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::IncreaseCost}, InfluenceType::IncreaseCost) {}

private:
    void Act(const EffectComponent& effect) override;
};

class PlayTopCardSystem : public CardEffect {
public:
    PlayTopCardSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::DrawAndPlayCard}) {}

private:
    void Act(const EffectComponent& effect) override;
};

/// Every draw takes so many cards, until the buff that brought it has gone.
class DrawLimiteEffectSystem : public CardEffect {
public:
    DrawLimiteEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::DrawLimite}) {}

private:
    void Act(const EffectComponent& effect) override;
    bool LeavesReport() const override { return false; }
};

class GetCardBySkillTypeEffectSystem : public CardEffect {
public:
    GetCardBySkillTypeEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::GetCardBySkillType}) {}

private:
    void Act(const EffectComponent& effect) override;
};

class GetCardBySkillEffectSystem : public CardEffect {
public:
    GetCardBySkillEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::GetCardBySkill}) {}

private:
    void Act(const EffectComponent& effect) override;
};

class GetCardBySkillPoolRandomEffectSystem : public CardEffect {
public:
    GetCardBySkillPoolRandomEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::GetCardBySkillPoolRandom}) {}

private:
    void Act(const EffectComponent& effect) override;
};

/// The card costs less from its next play on. Nothing when no card causes it.
class UseAndCostReduceEffectSystem : public CardEffect {
public:
    UseAndCostReduceEffectSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::UseAndCostReduce}) {}

private:
    void Act(const EffectComponent& effect) override;
};

class ChangeOneTypeCardCostSystem : public CardEffect {
public:
    ChangeOneTypeCardCostSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::ChangeOneTypeCardCost}, InfluenceType::DrawCard) {}

private:
    void Act(const EffectComponent& effect) override;
};

class ConsumeOneTypeCardOnPlayedSystem : public CardEffect {
public:
    ConsumeOneTypeCardOnPlayedSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::ConsumeOneTypeCardOnPlayed}) {}

private:
    void Act(const EffectComponent& effect) override;
};

class ConsumeHandCardSystem : public CardEffect {
public:
    ConsumeHandCardSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::ConsumeHandCard}) {}

private:
    void Act(const EffectComponent& effect) override;
};

class ConsumeHandCardByTypeSystem : public CardEffect {
public:
    ConsumeHandCardByTypeSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards,
                     {SkillEffectType::ConsumeOneTypeHandCard, SkillEffectType::ConsumeNotOneTypeHandCard}) {}

private:
    void Act(const EffectComponent& effect) override;
};

class ReShuffleDrawSystem : public CardEffect {
public:
    ReShuffleDrawSystem(CalcService& calc, HandCardService& cards)
        : CardEffect(calc, cards, {SkillEffectType::ReShuffleDraw}) {}

private:
    void Act(const EffectComponent& effect) override;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
