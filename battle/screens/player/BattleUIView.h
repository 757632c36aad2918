#pragma once
#include "battle/screens/player/BattleReport.h"
#include "battle/screens/player/CostSetup.h"
#include "battle/screens/player/FingerDrag.h"
#include "battle/screens/player/PlayerRage.h"
#include "battle/screens/player/SkillList.h"
#include "cards/lists/ShowCards.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class BattleUIModel : public ModelBase {
public:
    /// The card that the finger is on, or was last.
    Components::SetCardData* NowCardFace = nullptr;
    /// Whom it can be aimed at.
    Components::FingerDrag::Targets CurrentMap;
};

class BattleUIView : public ViewBase {
public:
    /// A button that opens a pile, and the one that leads back from it.
    struct Pile {
        Button* Open = nullptr;
        Text* Number = nullptr;
        Node* Return = nullptr;
        Button* ReturnBtn = nullptr;
        Text* ReturnNumber = nullptr;

        void SetNumber(int cards) const {
            for (Text* text : {Number, ReturnNumber}) text->setText(QString::number(cards));
        }
    };

    void InitWithView(Node& view) override;

    Node* PlayerControlPanel = nullptr;
    Components::SkillList* Hand = nullptr;
    Button* RoundEndBtn = nullptr;
    Components::PlayerRage* Rage = nullptr;
    Components::CostSetup* Cost = nullptr;
    Pile DrawCards;
    Pile DisCards;
    Pile ConsumeCards;
    Node* CardsLayout = nullptr;
    Components::ShowCards* Viewer = nullptr;
    Node* SkillMask = nullptr;
    Node* EventPanel = nullptr;
    Node* PlayCardArea = nullptr;
    Components::FingerDrag* Finger = nullptr;
    Components::BattleReport* Report = nullptr;
    /// What the field shows once the battle is decided.
    Node* Won = nullptr;
    Node* Lost = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
