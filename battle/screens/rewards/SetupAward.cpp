#include "battle/screens/rewards/SetupAward.h"

#include "cards/face/CardContent.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

template <class Row>
Task<> SetupAward::Fill(const Row& row, NpcQuality ofRow) {
    quality = ofRow;
    Node* card = co_await addressableAssetPool->Take(QStringLiteral("NewCard.prefab"), &Node::Of(*awardCard));
    if (!card) co_return;
    card->SetLocalPlace({0, 0});
    card->SetTurn(0);
    card->SetScale(awardCard->width() / card->Item().width());
    auto& face = card->Get<SetCardData>({});
    face.SetData(row, *addressableAssetPool);
    card->Get("EventBoard").SetActive(true);
    SetParticle();
}
template Task<> SetupAward::Fill(const BG_Skill&, NpcQuality);
template Task<> SetupAward::Fill(const BG_Mates&, NpcQuality);
template Task<> SetupAward::Fill(const BG_HolyRelic&, NpcQuality);

void SetupAward::SetParticle() {
    tasks.Run(Burst());
}

Task<> SetupAward::Burst() {
    co_await addressableAssetPool->Take(QStringLiteral("AwardParticle_%1.prefab").arg(RarityName(quality)),
                                        &Node::Of(*particle));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
