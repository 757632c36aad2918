#include "battle/screens/cards/ShowCards.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr double Small = 0.8;
constexpr double Gap = 24;
}  // namespace

void ShowCards::SetData(const Services::CardList& cards, AddressableAssetPool& assets, CardTable& owner,
                        const Services::HandCardService& hand) {
    shown = cards;
    pool = &assets;
    table = &owner;
    handCardService = &hand;
    auto& list = Node::Of(*cardList).Get<RecyclingList>({});
    list.SetUpdate([this](int row, Node& item) { FillRow(row, item); });
    list.SetCount((int(shown.size()) + columns - 1) / columns);
    list.Refresh();
}

void ShowCards::FillRow(int row, Node& item) {
    auto faces = item.Children();
    for (int column = 0; column < columns; ++column) {
        const std::size_t place = std::size_t(row * columns + column);
        const bool isThere = place < shown.size();
        if (column == int(faces.size())) {
            if (!isThere) return;
            Node* made = pool->TakeNow(QStringLiteral("NewCard.prefab"), &item);
            if (!made) return;
            made->SetScale(Small);
            const QQuickItem& card = made->Item();
            made->Item().setPosition({column * (card.width() * Small + Gap) - card.width() * (1 - Small) / 2,
                                      -card.height() * (1 - Small) / 2});
            faces.push_back(made);
        }
        faces[std::size_t(column)]->SetActive(isThere);
        if (isThere) Fill(faces[std::size_t(column)]->Get<SetCardData>({}), *shown[place]);
    }
}

void ShowCards::Fill(SetCardData& face, const Services::RuntimeCard& card) {
    face.PutOn(*table, *handCardService);
    face.SetData(*card.OriginSkill, *pool, {.isShowDetail = true, .handIndex = card.Index, .card = &card});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
