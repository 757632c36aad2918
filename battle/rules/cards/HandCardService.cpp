#include "battle/rules/cards/HandCardService.h"

#include <algorithm>

#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/events/Tell.h"
#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"

// The piles: how cards are drawn, shuffled, made, discarded and consumed. Their play is in PlayingCards.cpp.
namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::HolyRelicComponent;
using Enums::CardActionType;
using Events::CardAction;
using Events::ComboCountAdd;

namespace {

bool Holds(const CardList& pile, const RuntimeCard& card) {
    return std::find(pile.begin(), pile.end(), &card) != pile.end();
}
/// No card lies in a pile twice.
void TakeOut(CardList& pile, const RuntimeCard& card) {
    if (const auto place = std::find(pile.begin(), pile.end(), &card); place != pile.end()) pile.erase(place);
}

}  // namespace

HandCardService::HandCardService(EventBus& events, RoleService& roleService, HolyRelicDataService& holyRelicDataService,
                                 StageService& stageService)
    : events(events), roleService(roleService), holyRelicDataService(holyRelicDataService), stageService(stageService) {
    TakeDeck();
}

void HandCardService::TakeDeck() {
    try {
        const QList<BG_Skill*> deck = Run::BasicData().f_Skill();
        for (auto* pile : {&drawCards, &handCards, &disCards}) pile->reserve(deck.size());
        allCards.reserve(deck.size());
        for (BG_Skill* skill : deck) drawCards.push_back(&MakeCard(*skill));
        showCards = drawCards;
        // The first battle of the tutorial shows the cards in the order that its lesson needs.
        if (Run::BasicData().f_Date() == 1 && Run::System().f_TeachingEnable()) return;
    } catch (const std::exception& error) {
        LogError(QStringLiteral("玩家技能配置有误！ ") + QLatin1String(error.what()));
    }
    ShuffleDrawCards();
    Shuffle(showCards);
}

RuntimeCard* HandCardService::GetRuntimeCardBySkill(int handIndex) const {
    for (const auto& card : allCards)
        if (card->HandIndex == handIndex) return card.get();
    return nullptr;
}

QList<BG_Skill*> HandCardService::GetTopCards(int num) {
    if (int(drawCards.size()) < num) {
        ShuffleDrawCards();
        Shuffle(showCards);
    }
    QList<BG_Skill*> top;
    for (const RuntimeCard* card : drawCards)
        if (top.size() < num) top += card->OriginSkill;
    return top;
}

bool HandCardService::IsAllOneTypeCard(SkillType type) const {
    return std::all_of(handCards.begin(), handCards.end(),
                       [&](const auto* card) { return card->OriginSkill->f_SkillType() == type; });
}

bool HandCardService::HasnotOneTypeCard(SkillType type) const {
    return std::none_of(handCards.begin(), handCards.end(),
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
    const auto room = [this] { return HandCardsUpperLimit - int(handCards.size()); };
    number = std::clamp(number, 0, room());

    CardList drawn;
    drawn.reserve(number);
    for (RuntimeCard* card : CardList(drawCards)) {
        if (int(drawn.size()) == number) break;
        if (type == SkillType::Null || card->OriginSkill->f_SkillType() == type) DrawCard(*card, drawn);
    }
    if (int(drawn.size()) < number && type == SkillType::Null) {
        ReShuffle();
        // Relics may have drawn meanwhile, and filled the hand.
        while (int(drawn.size()) < number && room() > 0 && !drawCards.empty()) DrawCard(*drawCards.front(), drawn);
    }
    RaiseDrawCard(CardActionType::Draw, std::move(drawn));
    Tell(events, ComboCountAdd{ComboType::DrawCard, number});
    return number;
}

void HandCardService::DrawCard(RuntimeCard& card, CardList& drawn) {
    TakeOut(drawCards, card);
    TakeOut(showCards, card);
    PutInHand(card, drawn);
}

void HandCardService::PutInHand(RuntimeCard& card, CardList& came) {
    card.HandIndex = runtimeIndex++;
    handCards.push_back(&card);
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
    if (int(handCards.size()) < HandCardsUpperLimit) PutInHand(MakeCard(skill), came);
    RaiseDrawCard(CardActionType::GetCard, std::move(came));
}

void HandCardService::GetCard(int num, SkillType type) {
    QList<BG_Skill*> candidates;
    for (const auto& card : allCards)
        if (type == SkillType::Null || card->OriginSkill->f_SkillType() == type) candidates += card->OriginSkill;
    if (candidates.isEmpty()) return;

    CardList came;
    for (int i = 0; i < std::min(num, int(candidates.size())) && int(handCards.size()) < HandCardsUpperLimit; ++i)
        PutInHand(MakeCard(*candidates[RandomService::GetRandomByType(RandomType::Skill, i, int(candidates.size()))]),
                  came);
    RaiseDrawCard(CardActionType::GetCard, std::move(came));
}

// --- Shuffling

void HandCardService::Shuffle(CardList& cards) {
    const int count = int(cards.size());
    for (int i = count - 1; i >= 0; --i)
        std::swap(cards[i], cards[RandomService::GetRandomByType(RandomType::Skill, i, count)]);
}

void HandCardService::ShuffleDrawCards() {
    Shuffle(drawCards);
    std::stable_partition(drawCards.begin(), drawCards.end(),
                          [](const RuntimeCard* card) { return card->Is(HandCardType::Inherent); });
}

void HandCardService::ReturnDisCards() {
    drawCards.insert(drawCards.end(), disCards.begin(), disCards.end());
    showCards.insert(showCards.end(), disCards.begin(), disCards.end());
    disCards.clear();
    ShuffleDrawCards();
}

void HandCardService::ReShuffle() {
    ReturnDisCards();
    Shuffle(showCards);
    Tell(events, ComboCountAdd{ComboType::Shuffle, 1});
    Tell(events, Events::RoleActionEventsRequest{roleService.GetPlayer(), TimePoints::ReShuffle});
}

void HandCardService::ReShuffleDrawCards() {
    ReturnDisCards();
    Tell(OnReShuffleDraw);
}

// --- Discarding and consuming

void HandCardService::DisCards(const CardList& cards) {
    std::vector<int> left;
    for (RuntimeCard* card : cards) {
        TakeOut(handCards, *card);
        disCards.push_back(card);
        left.push_back(card->HandIndex);
    }
    RaiseTimePoint(TimePoints::HandCardCountReduced);
    RaiseDisCard(std::move(left));
}

void HandCardService::DisCardByNum(int num) {
    if (int(handCards.size()) < num) return DisAllHandCards(false);
    CardList remaining = handCards, picked;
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
    for (RuntimeCard* card : CardList(handCards)) {
        // A consumed card wakes relics, which may have taken others out of the hand.
        if (!Holds(handCards, *card)) continue;
        if (isRoundEnd && card->Is(HandCardType::Retain)) continue;
        TakeOut(handCards, *card);
        if (isRoundEnd && card->Is(HandCardType::Nihility)) {
            ConsumeCard(*card);
        } else {
            disCards.push_back(card);
            left.push_back(card->HandIndex);
        }
    }
    RaiseTimePoint(TimePoints::HandCardCountReduced);
    RaiseDisCard(std::move(left));
    RaiseConsumeCard();
}

void HandCardService::ConsumeCard(RuntimeCard& card) {
    consumeCards.push_back(&card);
    OnceConsumeCards.push_back(card.HandIndex);
    RaiseTimePoint(TimePoints::ConsumeCards);
}

void HandCardService::ConsumeHandCards(const CardList& cards) {
    for (RuntimeCard* card : cards) {
        if (!Holds(handCards, *card)) continue;
        TakeOut(handCards, *card);
        ConsumeCard(*card);
    }
}

void HandCardService::ConsumeHandCard(int num) {
    OnceConsumeCards.clear();
    if (num >= int(handCards.size()))
        ConsumeHandCards(CardList(handCards));
    else
        for (; num > 0 && !handCards.empty(); --num)
            ConsumeHandCards({RandomService::OneOf(RandomType::Skill, handCards)});
    RaiseConsumeCard();
}

void HandCardService::ConsumeOneTypeHandCard(SkillType type, bool isNot) {
    OnceConsumeCards.clear();
    CardList consumed;
    std::copy_if(handCards.begin(), handCards.end(), std::back_inserter(consumed),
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
