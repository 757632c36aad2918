#include "cards/lists/ShowCards.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void ShowCards::SetData(const Services::CardList& cards, AddressableAssetPool& pool, CardTable& table,
                        const Services::HandCardService& hand) {
    Node::Of(*cardList).Get<CardRows>({}).Show(
        int(cards.size()), [=, &pool, &table, &hand](int place, SetCardData& face) {
            const Services::RuntimeCard& card = *cards[std::size_t(place)];
            face.PutOn(table, hand);
            face.SetData(*card.OriginSkill, pool, {.isShowDetail = true, .handIndex = card.Index, .card = &card});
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
