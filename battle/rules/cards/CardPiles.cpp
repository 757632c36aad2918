#include "battle/rules/cards/CardPiles.h"

#include <algorithm>

#include "run/chance/RandomService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

namespace {

void Mix(CardList& cards) {
    const int count = int(cards.size());
    for (int i = count - 1; i >= 0; --i)
        std::swap(cards[i], cards[RandomService::GetRandomByType(RandomType::Skill, i, count)]);
}

void Remove(CardList& pile, const RuntimeCard& card) {
    pile.erase(std::find(pile.begin(), pile.end(), &card));
}

}  // namespace

void CardPiles::Begin(const CardList& deck) {
    drawCards = showCards = deck;
    for (RuntimeCard* card : deck) card->Pile = &drawCards;
    for (CardList* pile : {&handCards, &disCards}) pile->reserve(deck.size());
}

void CardPiles::Put(RuntimeCard& card, CardList& pile) {
    TakeOut(card);
    card.Pile = &pile;
    pile.push_back(&card);
}

void CardPiles::TakeOut(RuntimeCard& card) {
    if (!card.Pile) return;
    Remove(*card.Pile, card);
    if (card.Pile == &drawCards) Remove(showCards, card);
    card.Pile = nullptr;
}

void CardPiles::PutInHand(RuntimeCard& card) {
    Put(card, handCards);
    card.HandIndex = runtimeIndex++;
}

void CardPiles::ReturnDisCards() {
    for (RuntimeCard* card : disCards) card->Pile = &drawCards;
    for (CardList* pile : {&drawCards, &showCards}) pile->insert(pile->end(), disCards.begin(), disCards.end());
    disCards.clear();
}

void CardPiles::ShuffleDrawCards() {
    Mix(drawCards);
    std::stable_partition(drawCards.begin(), drawCards.end(),
                          [](const RuntimeCard* card) { return card->Is(HandCardType::Inherent); });
}

void CardPiles::Shuffle() {
    ShuffleDrawCards();
    Mix(showCards);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
