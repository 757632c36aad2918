#include "cards/lists/ShowCards.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void ShowCards::SetData(const Services::CardList& cards, AddressableAssetPool& pool,
                        const Services::HandCardService& hand) {
    Node::Of(*cardList).Get<CardRows>({}).Show(int(cards.size()), [=, &pool, &hand](int place, SetCardData& face) {
        const Services::RuntimeCard& card = *cards[std::size_t(place)];
        face.SetData(*card.OriginSkill, pool, {.card = &card, .hand = &hand});
    });
    lookingAhead.emplace().Run(LookAhead(cards, pool));
}

Task<> ShowCards::LookAhead(Services::CardList cards, AddressableAssetPool& pool) {
    QSet<QString> seen;
    for (const Services::RuntimeCard* card : cards) {
        const SkillPictures pictures(*card->OriginSkill);
        for (const QString& address : {pictures.board, pictures.frame, pictures.scene, pictures.light, pictures.icon}) {
            if (address.isEmpty() || seen.contains(address)) continue;
            seen.insert(address);
            co_await Loop().NextFrame();
            pool.TakeAsset<Sprite>(address);
        }
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
