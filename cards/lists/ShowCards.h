#pragma once
#include "cards/lists/CardRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Lays out the cards of a pile, each with what it would cost now.
class ShowCards : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* cardList MEMBER cardList)  ///< `ScrollingCards { … }`

public:
    using Behaviour::Behaviour;
    void SetData(const Services::CardList& cards, AddressableAssetPool& pool, const Services::HandCardService& hand);

private:
    /// Reads the pictures that scrolling will show, one a frame.
    Task<> LookAhead(Services::CardList cards, AddressableAssetPool& pool);

    QQuickItem* cardList = nullptr;
    std::optional<Tasks> lookingAhead;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
