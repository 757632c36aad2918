#include "battle/rules/cards/HandCardService.h"

#include <algorithm>

#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/events/Tell.h"
#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"

// How cards are drawn, shuffled, made, discarded and consumed. Their play is in PlayingCards.cpp.
namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::HolyRelicComponent;
using Enums::CardActionType;
using Events::CardAction;
using Events::ComboCountAdd;

HandCardService::HandCardService(EventBus& events, RoleService& roleService, HolyRelicDataService& holyRelicDataService,
                                 StageService& stageService)
    : events(events), roleService(roleService), holyRelicDataService(holyRelicDataService), stageService(stageService) {
    TakeDeck();
}

void HandCardService::TakeDeck() {
    try {
        const QList<BG_Skill*> deck = Run::BasicData().f_Skill();
        allCards.reserve(deck.size());
        CardList cards;
        cards.reserve(deck.size());
        for (BG_Skill* skill : deck) cards.push_back(&MakeCard(*skill));
        piles.Begin(cards);
        // The first battle of the tutorial shows the cards in the order that its lesson needs.
        if (Run::BasicData().f_Date() == 1 && Run::System().f_TeachingEnable()) return;
    } catch (const std::exception& error) {
        LogError(QStringLiteral("玩家技能配置有误！ ") + QLatin1String(error.what()));
    }
    piles.Shuffle();
}

RuntimeCard* HandCardService::GetRuntimeCardBySkill(int handIndex) const {
    for (const auto& card : allCards)
        if (card->HandIndex == handIndex) return card.get();
    return nullptr;
}

QList<BG_Skill*> HandCardService::GetTopCards(int num) {
    if (int(GetDrawCards().size()) < num) piles.Shuffle();
    QList<BG_Skill*> top;
    for (const RuntimeCard* card : GetDrawCards())
        if (top.size() < num) top += card->OriginSkill;
    return top;
}

bool HandCardService::IsAllOneTypeCard(SkillType type) const {
    return std::ranges::all_of(GetHandCards(),
                               [&](const auto* card) { return card->OriginSkill->f_SkillType() == type; });
}

bool HandCardService::HasnotOneTypeCard(SkillType type) const {
    return std::ranges::none_of(GetHandCards(),
                                [&](const auto* card) { return card->OriginSkill->f_SkillType() == type; });
}

// --- Drawing

int HandCardService::DrawCard(int number, bool isRoundStart, SkillType type, bool isMust) {
    if (isRoundStart) {
        BeginRound();
        Tell(events, CardAction{CardActionType::RoundStart, {}, {}, -1, false});
        number += roleService.GetPlayer()->Get<HolyRelicComponent>().DrawCardCorrection;
    }
    if (hasDrawLimit && !isMust) number = drawLimit;
    number = std::clamp(number, 0, Room());

    CardList drawn;
    drawn.reserve(number);
    for (RuntimeCard* card : CardList(GetDrawCards())) {
        if (int(drawn.size()) == number) break;
        if (type == SkillType::Null || card->OriginSkill->f_SkillType() == type) PutInHand(*card, drawn);
    }
    if (int(drawn.size()) < number && type == SkillType::Null) {
        ReShuffle();
        // Relics may have drawn meanwhile, and filled the hand.
        while (int(drawn.size()) < number && Room() > 0 && !GetDrawCards().empty())
            PutInHand(*GetDrawCards().front(), drawn);
    }
    RaiseDrawCard(CardActionType::Draw, std::move(drawn));
    Tell(events, ComboCountAdd{ComboType::DrawCard, number});
    return number;
}

void HandCardService::PutInHand(RuntimeCard& card, CardList& came) {
    piles.PutInHand(card);
    came.push_back(&card);
}

void HandCardService::SetDrawLimitInfo(bool isLimited, int limit) {
    hasDrawLimit = isLimited;
    drawLimit = limit;
}

RuntimeCard& HandCardService::MakeCard(BG_Skill& skill) {
    const SkillType type = skill.f_SkillType();
    const int costs = skill.f_costs();
    auto card = std::make_unique<RuntimeCard>();
    card->OriginSkill = &skill;
    card->RoundCost = std::min(costs, OneRoundCardCost.value(type, costs));
    card->BattleCost = std::min(costs, OneBattleCardCost.value(type, costs));
    card->Index = int(allCards.size());
    card->skillType = type;
    allCards.push_back(std::move(card));
    return *allCards.back();
}

void HandCardService::GetCard(BG_Skill& skill) {
    CardList came;
    if (Room() > 0) PutInHand(MakeCard(skill), came);
    RaiseDrawCard(CardActionType::GetCard, std::move(came));
}

void HandCardService::GetCard(int num, SkillType type) {
    QList<BG_Skill*> candidates;
    for (const auto& card : allCards)
        if (type == SkillType::Null || card->OriginSkill->f_SkillType() == type) candidates += card->OriginSkill;
    if (candidates.isEmpty()) return;

    CardList came;
    for (int i = 0; i < std::min(num, int(candidates.size())) && Room() > 0; ++i)
        PutInHand(MakeCard(*candidates[RandomService::GetRandomByType(RandomType::Skill, i, int(candidates.size()))]),
                  came);
    RaiseDrawCard(CardActionType::GetCard, std::move(came));
}

// --- Shuffling

void HandCardService::ReShuffle() {
    piles.ReturnDisCards();
    piles.Shuffle();
    Tell(events, ComboCountAdd{ComboType::Shuffle, 1});
    Tell(events, Events::RoleActionEventsRequest{roleService.GetPlayer(), TimePoints::ReShuffle});
}

void HandCardService::ReShuffleDrawCards() {
    piles.ReturnDisCards();
    piles.ShuffleDrawCards();
    Tell(OnReShuffleDraw);
}

// --- Discarding and consuming

void HandCardService::DisCards(const CardList& cards) {
    std::vector<int> left;
    for (RuntimeCard* card : cards) {
        piles.Discard(*card);
        left.push_back(card->HandIndex);
    }
    RaiseTimePoint(TimePoints::HandCardCountReduced);
    RaiseDisCard(std::move(left));
}

void HandCardService::DisCardByNum(int num) {
    if (int(GetHandCards().size()) < num) return DisAllHandCards(false);
    CardList remaining = GetHandCards(), picked;
    for (; num > 0; --num) {
        const int place = RandomService::GetRandomByType(RandomType::SkillNumber, 0, int(remaining.size()));
        picked.push_back(remaining[place]);
        remaining.erase(remaining.begin() + place);
    }
    DisCards(picked);
}

void HandCardService::DisAllHandCards(bool isRoundEnd) {
    OnceConsumeCards.clear();
    std::vector<int> left;
    for (RuntimeCard* card : CardList(GetHandCards())) {
        // A consumed card wakes relics, which may have taken others out of the hand.
        if (!piles.IsInHand(*card)) continue;
        if (isRoundEnd && card->Is(HandCardType::Retain)) continue;
        if (isRoundEnd && card->Is(HandCardType::Nihility)) {
            ConsumeCard(*card);
        } else {
            piles.Discard(*card);
            left.push_back(card->HandIndex);
        }
    }
    RaiseTimePoint(TimePoints::HandCardCountReduced);
    RaiseDisCard(std::move(left));
    RaiseConsumeCard();
}

void HandCardService::ConsumeCard(RuntimeCard& card) {
    piles.Consume(card);
    OnceConsumeCards.push_back(card.HandIndex);
    RaiseTimePoint(TimePoints::ConsumeCards);
}

void HandCardService::ConsumeHandCards(const CardList& cards) {
    for (RuntimeCard* card : cards)
        if (piles.IsInHand(*card)) ConsumeCard(*card);
}

void HandCardService::ConsumeHandCard(int num) {
    OnceConsumeCards.clear();
    if (num >= int(GetHandCards().size()))
        ConsumeHandCards(CardList(GetHandCards()));
    else
        for (; num > 0 && !GetHandCards().empty(); --num)
            ConsumeHandCards({RandomService::OneOf(RandomType::Skill, GetHandCards())});
    RaiseConsumeCard();
}

void HandCardService::ConsumeOneTypeHandCard(SkillType type, bool isNot) {
    OnceConsumeCards.clear();
    CardList consumed;
    std::ranges::copy_if(GetHandCards(), std::back_inserter(consumed),
                         [&](const RuntimeCard* card) { return (card->OriginSkill->f_SkillType() == type) != isNot; });
    ConsumeHandCards(consumed);
    RaiseConsumeCard();
}

// --- Telling

void HandCardService::RaiseDrawCard(CardActionType type, CardList came) {
    OnceDrawCards = came;
    Tell(OnDrawCard, type);
    if (events.IsHeard<CardAction>()) Tell(events, CardAction{type, std::move(came), {}, -1, false});
}

void HandCardService::RaiseDisCard(std::vector<int> left) {
    OnceDisCards = left;
    Tell(OnDisCard);
    if (events.IsHeard<CardAction>()) Tell(events, CardAction{CardActionType::Dis, {}, std::move(left), -1, false});
}

void HandCardService::RaiseConsumeCard() {
    Tell(OnConsumeCard);
    if (events.IsHeard<CardAction>())
        Tell(events, CardAction{CardActionType::Consume, {}, OnceConsumeCards, -1, false});
}

void HandCardService::RaiseTimePoint(TimePoints timePoint) {
    Tell(events, Project::Events::HolyRelicTimeEvent{roleService.GetPlayer(), timePoint});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
