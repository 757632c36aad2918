#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Text.h"
#include "run/profile/CultivateService.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// One of a hero's talents as a round sign.
struct TalentUnit {
    TalentUnit(Node& slot, int index) : Slot(&slot), Index(index) {}

    Node* Slot;
    int Index;
    Picture* InnerGlow = &Slot->Get<Picture>({});  ///< its frame
    Picture* TalentIcon = &Slot->Get<Picture>("TalentIcon");
    Node* OuterGlow = &Slot->Get("OuterGlow");  ///< while it is held
    Node* DescTransform = &Slot->Get("DescTransform");
    ButtonEvents* Talent = &Slot->Get<ButtonEvents>({});
};

/// The five talents of a hero side by side: "Talent1" to "Talent5" in a row. One that is held explains itself in a box
/// above. A screen keeps them in its model.
class HeroTalents {
public:
    using Talent = Services::CultivateService::TalentState;

    /// Once for each screen.
    void Setup(Node& content, AddressableAssetPool& addressableAssetPool);
    /// A sign without a talent stays as it is and explains nothing.
    void Show(QList<Talent> next);

private:
    void UpdateTalentUnit(const TalentUnit& unit, const Talent& talent);
    void AddTalentDesc(const TalentUnit& unit);
    void UpdateTalentDesc(const TalentUnit& unit, const Talent& talent);
    void HideTalentDesc(const TalentUnit& unit);

    AddressableAssetPool* pool = nullptr;
    std::vector<TalentUnit> TalentUnits;
    QList<Talent> Talents;

    QPointer<Node> TalentDesc;
    Text* TalentName = nullptr;
    Text* TalentDescValue = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
