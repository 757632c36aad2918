#include "cards/lists/RelicPlaces.h"

#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr std::size_t Places = 9;
constexpr float SpentValue = 0.3F;
}  // namespace

RelicPlaces::RelicUnit::RelicUnit(Node& place)
    : BG(&place.Get<Picture>("BG")), Icon(&place.Get<Picture>("Icon")), Value(&place.Get<Text>("Text")) {}

void RelicPlaces::Show(Node& container, AddressableAssetPool& pool, const Relics& relics, int limit,
                       const TextOf& textOf) {
    while (RelicUnits.size() < Places) {
        Node* place = pool.TakeNow(QStringLiteral("RelicIcon.prefab"), &container);
        if (!place) return;
        RelicUnits.emplace_back(*place);
    }
    for (std::size_t i = 0; i < Places; ++i) {
        const RelicUnit& unit = RelicUnits[i];
        const bool isTaken = i < relics.size() && relics[i].Relic;
        if (isTaken) {
            const bool isSpent = relics[i].LastCount == 0;
            unit.Icon->Show(pool.TakeAsset<Sprite>(relics[i].Relic->f_RelicIcon().address));
            unit.Icon->SetTint(QColor::fromHsvF(0, 0, isSpent ? SpentValue : 1));
            unit.Value->setText(textOf(relics[i], unit.Value->text()));
        }
        Node::Of(*unit.Icon).SetActive(isTaken);
        Node::Of(*unit.Value).SetActive(isTaken);
        unit.BG->Show(pool.TakeAsset<Sprite>(int(i) < limit
                                                 ? QStringLiteral("Map.spriteatlas[Newstatus_img_relicboard01]")
                                                 : QStringLiteral("Map.spriteatlas[Newstatus_img_reliclock]")));
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
