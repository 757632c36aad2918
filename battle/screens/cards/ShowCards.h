#pragma once
#include "battle/screens/cards/SetCardData.h"
#include "engine/canvas/Lists.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Lays out the cards of a pile. Faces are made for what is in view, and used again for what is scrolled to.
class ShowCards : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* cardList MEMBER cardList)  ///< a list whose items are rows of cards
    Q_PROPERTY(int columns MEMBER columns)

public:
    using Behaviour::Behaviour;
    void SetData(const Services::CardList& cards, AddressableAssetPool& pool, CardTable& table,
                 const Services::HandCardService& hand);

private:
    void FillRow(int row, Node& item);
    void Fill(SetCardData& face, const Services::RuntimeCard& card);

    QQuickItem* cardList = nullptr;
    int columns = 6;
    Services::CardList shown;
    AddressableAssetPool* pool = nullptr;
    CardTable* table = nullptr;
    const Services::HandCardService* handCardService = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
