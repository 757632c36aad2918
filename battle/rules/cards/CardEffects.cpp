#include "battle/rules/cards/CardEffects.h"

#include "battle/rules/events/ComboEvents.h"
#include "run/chance/RandomService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

void CardEffect::Act(const EffectComponent& effect, Entity& target, Influence& report) {
    report.Type = reportedAs;
    report.Roles.push_back(&target);
    Act(effect);
}

void DrawCardEffectSystem::Act(const EffectComponent& effect) {
    const int drawn = cards.DrawCard(RandomAmount(effect.Effect));
    events.Publish(Events::ComboCountAdd{ComboType::CardEffectDrawCard, drawn});
}

void DisCardEffectSystem::Act(const EffectComponent& effect) {
    cards.DisCardByNum(RandomAmount(effect.Effect));
}

void IncreaseCostEffectSystem::Act(const EffectComponent& effect) {
    // An enemy has no energy: a debt that was passed on to it costs the player nothing any more.
    const bool isBuff = effect.BuffLayers != 0;
    if (isBuff && effect.Attacker && effect.Attacker->Has<Components::EnemyComponent>()) return;
    const int energy = cards.GetCurCosts();
    const float factor = effect.Effect.percentValue;
    int added = 0;
    if (effect.Effect.valueMin != 0)
        added = RandomAmount(effect.Effect);
    else if (factor != 0)
        added = static_cast<int>(factor * static_cast<float>(energy)) - energy;
    cards.IncreaseCost(added);
}

void PlayTopCardSystem::Act(const EffectComponent& effect) {
    for (int times = RandomAmount(effect.Effect); times > 0; --times) cards.PlayTopCard(effect.Effect.IsConsume);
}

void DrawLimiteEffectSystem::Act(const EffectComponent& effect) {
    cards.SetDrawLimitInfo(true, effect.Effect.valueMin);
}

void GetCardBySkillTypeEffectSystem::Act(const EffectComponent& effect) {
    cards.GetCard(effect.Effect.valueMin, effect.Effect.skillType);
}

void GetCardBySkillEffectSystem::Act(const EffectComponent& effect) {
    for (BG_Skill* skill : effect.Effect.bG_Skills) cards.GetCard(*skill);
}

void GetCardBySkillPoolRandomEffectSystem::Act(const EffectComponent& effect) {
    const auto& pool = effect.Effect.bG_Skills;
    QList<BG_Skill*> picked;
    for (int i = 0; i < effect.Effect.valueMin && !pool.empty(); ++i)
        picked += Services::RandomService::OneOf(RandomType::Skill, pool);
    for (BG_Skill* skill : picked) cards.GetCard(*skill);
}

void UseAndCostReduceEffectSystem::Act(const EffectComponent& effect) {
    if (effect.BG_Skill) cards.ReducePlayingCardCost(effect.Effect.valueMin, false);
}

void ChangeOneTypeCardCostSystem::Act(const EffectComponent& effect) {
    cards.ChangeCostByType(effect.Effect.skillType, RandomAmount(effect.Effect), false);
}

void ConsumeOneTypeCardOnPlayedSystem::Act(const EffectComponent& effect) {
    cards.ConsumeOneTypeCardOnPlayed(effect.Effect.skillType);
}

void ConsumeHandCardSystem::Act(const EffectComponent& effect) {
    cards.ConsumeHandCard(RandomAmount(effect.Effect));
}

void ConsumeHandCardByTypeSystem::Act(const EffectComponent& effect) {
    cards.ConsumeOneTypeHandCard(effect.Effect.skillType,
                                 effect.skillEffectType == SkillEffectType::ConsumeNotOneTypeHandCard);
}

void ReShuffleDrawSystem::Act(const EffectComponent&) {
    cards.ReShuffleDrawCards();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
