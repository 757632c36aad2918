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

    Part<Node> PlayerControlPanel{*this, "PlayerControlPanel"};
    Part<Components::SkillList> Hand{*this, "PlayerControlPanel"};
    Part<Button> RoundEndBtn{*this, "PlayerControlPanel/RoundEndBtn"};
    Part<Components::PlayerRage> Rage{*this, "PlayerControlPanel/Rage"};
    Part<Components::CostSetup> Cost{*this, "PlayerControlPanel/Cost"};
    Pile DrawCards;
    Pile DisCards;
    Pile ConsumeCards;
    Part<Node> CardsLayout{*this, "PlayerControlPanel/CardsLayout"};
    Part<Components::ShowCards> Viewer{*this, "PlayerControlPanel/CardsLayout"};
    Part<Node> SkillMask{*this, "PlayerControlPanel/SkillMask"};
    Part<Node> EventPanel{*this, "PlayerControlPanel/EventPanel"};
    Part<Node> PlayCardArea{*this, "PlayerControlPanel/PlayCardArea"};
    Part<Components::BattleReport> Report{*this, "BattleReport"};
    Components::FingerDrag* Finger = nullptr;
    /// What the field shows once the battle is decided.
    Node* Won = nullptr;
    Node* Lost = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
