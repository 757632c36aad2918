#pragma once
#include "battle/rules/cards/RuntimeCard.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// Where the cards of a battle lie: to be drawn, in the hand, discarded or consumed. A card lies in one pile at most:
/// whatever is put into one leaves the one before.
class CardPiles {
public:
    void Begin(const CardList& deck);  ///< all of it to be drawn

    const CardList& GetDrawCards() const { return drawCards; }  ///< the first is on top
    const CardList& GetShowCards() const { return showCards; }  ///< the same cards as the player may see them
    const CardList& GetHandCards() const { return handCards; }
    const CardList& GetDisCards() const { return disCards; }
    const CardList& GetConsumeCards() const { return consumeCards; }
    bool IsInHand(const RuntimeCard& card) const { return card.Pile == &handCards; }

    void PutInHand(RuntimeCard& card);  ///< under a new number
    void Discard(RuntimeCard& card) { Put(card, disCards); }
    void Consume(RuntimeCard& card) { Put(card, consumeCards); }
    void TakeOut(RuntimeCard& card);

    void ReturnDisCards();    ///< under those to be drawn
    void ShuffleDrawCards();  ///< inherent ones come to the top
    void Shuffle();           ///< … and what the player may see of them

private:
    void Put(RuntimeCard& card, CardList& pile);

    CardList drawCards, showCards, handCards, disCards, consumeCards;
    int runtimeIndex = 1;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
