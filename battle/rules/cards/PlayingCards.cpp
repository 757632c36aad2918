// The other half of the player's cards: energy, costs, and how a card is played.
#include <algorithm>

#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/events/Tell.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Effect.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_SkillEffectGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::HolyRelicComponent;
using Components::SkillReleasedComponent;
using Enums::CardActionType;
using Events::ComboCountAdd;
using Project::Services::HolyRelicCountType;

namespace {

constexpr std::size_t longestRecord = 10;

/// What a played card of a type is counted as: for relics, this round and this battle, and for combos.
struct CountedType {
    SkillType type;
    HolyRelicCountType round, battle;
    ComboType combo;
};
constexpr CountedType countedTypes[] = {
    {SkillType::Attack, HolyRelicCountType::OneRoundPlayAttackCardCount,
     HolyRelicCountType::OneBattlePlayAttackCardCount, ComboType::AttackTypeCard},
    {SkillType::Skill, HolyRelicCountType::OneRoundPlaySkillCardCount, HolyRelicCountType::OneBattlePlaySkillCardCount,
     ComboType::SkillTypeCard},
    {SkillType::Curse, HolyRelicCountType::OneRoundPlayCurseCardCount, HolyRelicCountType::OneBattlePlayCurseCardCount,
     ComboType::Null},
};

/// Whether relics count the card as one that gives buffs, or debuffs. All its levels are looked at.
bool Gives(const BG_Skill& skill, BuffType type) {
    for (const BG_EffectLevelGroup* level : skill.f_EffectLevelGroup()) {
        const auto& effects = level->f_Effects();
        if (std::none_of(effects.begin(), effects.end(),
                         [](const BG_Effect* effect) { return effect->f_effectType() == SkillEffectType::Buff; }))
            continue;
        for (const BG_SkillEffectGroup* entry : level->f_SkillEffectGroup())
            for (const BG_Buff* buff : entry->f_Buffs())
                if (buff->f_BuffType() == type) return true;
    }
    return false;
}

}  // namespace

// --- Energy and costs

int HandCardService::IncreaseCost(int value) {
    cost += value;
    Tell(OnIncreaseCost);
    return cost;
}

int HandCardService::ReduceCost(int value) {
    return cost = std::max(0, cost - value);
}

void HandCardService::RecoverCost() {
    cost += Run::BasicData().f_Cost();
}

void HandCardService::ResetCost() {
    cost = 0;
}

int HandCardService::GetSkillCost(const RuntimeCard& card) const {
    return card.BattleCost != card.OriginSkill->f_costs() ? card.BattleCost : card.RoundCost;
}

int HandCardService::CostCorrection() const {
    // In the frame in which the battle is left, cards are still on their way to the hand.
    const Entity* player = roleService.GetPlayer();
    return player ? player->Get<HolyRelicComponent>().CostCorrection : 0;
}

int HandCardService::GetPrice(const RuntimeCard& card) const {
    return std::max(0, GetSkillCost(card) + CostCorrection());
}

void HandCardService::ChangeCostByType(SkillType type, int cap, bool oneRound) {
    (oneRound ? OneRoundCardCost : OneBattleCardCost)[type] = cap;
    for (const auto& card : allCards)
        if (card->OriginSkill->f_SkillType() == type) {
            card->RoundCost = std::min(card->RoundCost, cap);
            card->BattleCost = std::min(card->BattleCost, cap);
        }
}

void HandCardService::ReducePlayingCardCost(int by, bool isRound) {
    if (!playingCard) return;
    int& reduced = isRound ? playingCard->RoundCost : playingCard->BattleCost;
    reduced = std::max(0, reduced - by);
}

void HandCardService::ConsumeOneTypeCardOnPlayed(SkillType type) {
    IsConsumeBytype.insert(type);
    for (const auto& card : allCards)
        if (card->OriginSkill->f_SkillType() == type) card->IsConsume = true;
}

void HandCardService::BeginRound() {
    PlayRecord.clear();
    OneRoundCardCost.clear();
    OneRoundFirstCostEmpty = false;
    for (const auto& card : allCards) {
        card->RoundCost = card->OriginSkill->f_costs();
        card->skillType = card->OriginSkill->f_SkillType();
    }
}

// --- Playing

void HandCardService::PlayHandCard(RuntimeCard& card, Entity* target) {
    PlayOut(card, target, true, false);
}

void HandCardService::PlayTopCard(bool isconsume) {
    if (GetDrawCards().empty()) return;
    RuntimeCard& card = *GetDrawCards().front();
    RuntimeCard* const outer = playingCard;
    DrawCard(1);
    Entity* target = nullptr;
    if (card.OriginSkill->f_SkillTargetType() == SkillTargetType::EnemySingle)
        target = RandomService::OneOf(RandomType::Skill, stageService.GetEnemies());
    if (card.OriginSkill->f_SkillTargetType() == SkillTargetType::OurSingle)
        target = RandomService::OneOf(RandomType::Skill, stageService.GetMates());
    PlayOut(card, target, false, isconsume);
    // The card whose skill has played this one goes on.
    playingCard = outer;
}

void HandCardService::PlayOut(RuntimeCard& card, Entity* target, bool isByPlayer, bool isconsume) {
    BeforePlay(card, isByPlayer);
    const bool isConsumed = isconsume || card.IsConsume || card.Is(HandCardType::Consume);
    const auto action = isConsumed ? CardActionType::Consume : CardActionType::Dis;
    if (events.IsHeard<Events::CardAction>())
        Tell(events, Events::CardAction{action, {}, {card.HandIndex}, card.HandIndex, true});
    Release(card, target);
    Play(card, isconsume);
    CountPlay(card, isByPlayer);
}

void HandCardService::BeforePlay(RuntimeCard& card, bool needCost) {
    if (!PlayRecord.empty() && card.Is(HandCardType::Assimilation)) card.skillType = PlayRecord.back()->skillType;
    const int price = GetPrice(card);
    piles.TakeOut(card);
    playingCard = &card;
    if (needCost) cost -= price;
    Tell(events, ComboCountAdd{ComboType::CostUse, price});
    if (cost == 0) {
        Tell(events, ComboCountAdd{ComboType::CostEmpty, 1});
        if (!std::exchange(OneRoundFirstCostEmpty, true)) RaiseTimePoint(TimePoints::OneRoundFirstCostEmpty);
    }
    if (GetHandCards().empty()) Tell(events, ComboCountAdd{ComboType::HandCardEmpty, 1});

    // A full record gives up its newest entry, not its oldest.
    if (PlayRecord.size() == longestRecord) PlayRecord.pop_back();
    PlayRecord.push_back(&card);
}

void HandCardService::Release(RuntimeCard& card, Entity* target) {
    SkillReleasedComponent released;
    released.SkillId = card.OriginSkill->Id();
    released.DefenceRole = target;
    // Whatever becomes of the skill, the card goes on to its pile.
    Attempt([&] { return QStringLiteral("the card ") + ToText(card); },
            [&] { roleService.GetPlayer()->Add<SkillReleasedComponent>(released); });
    Tell(events, ComboCountAdd{ComboType::UseHandCard, 1});
}

void HandCardService::Play(RuntimeCard& card, bool isconsume) {
    if (isconsume || card.IsConsume || IsConsumeBytype.contains(card.skillType) || card.Is(HandCardType::Consume)) {
        ConsumeCard(card);
        RaiseConsumeCard();
        return;
    }
    if (card.Is(HandCardType::Remove)) {
        Run::RemoveCard(*card.OriginSkill);
        RaiseDisCard({card.HandIndex});
        return;
    }
    // An ability that was played has left the battle.
    if (card.OriginSkill->f_SkillType() != SkillType::Ability) piles.Discard(card);
    RaiseTimePoint(TimePoints::HandCardCountReduced);
    RaiseDisCard({card.HandIndex});
}

void HandCardService::CountPlay(const RuntimeCard& card, bool isByPlayer) {
    const auto count = [this](HolyRelicCountType type) { holyRelicDataService.AddValue(type, 1); };
    for (const auto& counted : countedTypes) {
        if (counted.type != card.skillType) continue;
        count(counted.round);
        count(counted.battle);
        if (counted.combo != ComboType::Null) Tell(events, ComboCountAdd{counted.combo, 1});
    }
    if (isByPlayer) {
        count(HolyRelicCountType::OneRoundPlayCardCount);
        count(HolyRelicCountType::OneBattlePlayCardCount);
    }
    if (Gives(*card.OriginSkill, BuffType::DeBuff)) count(HolyRelicCountType::OneBattlePlayDebuffCardCount);
    if (Gives(*card.OriginSkill, BuffType::Buff)) count(HolyRelicCountType::OneBattlePlayBuffCardCount);
    if (card.skillType == SkillType::Ability) count(HolyRelicCountType::OneBattlePlayAbilityCardCount);
    RaiseTimePoint(TimePoints::PlayCard);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
