#pragma once
#include "cards/zoom/ShowDetail.h"
#include "menus/newcomer/ReplacePanels.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Battlefield::Components::SetCardData;
using Battlefield::Components::ShowDetail;

/// What a replace dialog is about. Dice and skills never need one.
class ReplaceModel : public ModelBase {
public:
    ReplaceUIType UIType = ReplaceUIType::ReplaceMate;
    BG_PlayerDice* Dice = nullptr;
    BG_Skill* Skill = nullptr;
    BG_Role* Role = nullptr;
    BG_HolyRelic* HolyRelic = nullptr;
    int EffectMinUp = 0;
    int EffectLastUp = 0;
};

class ReplaceUIModel : public ReplaceModel {
public:
    QPointer<Node> roleNode;   ///< "MateNode.prefab", once it was needed
    QPointer<Node> relicNode;  ///< "HolyRelicNode.prefab"
    BG_Mates* NewBGMate = nullptr;
};

class ReplaceUIView : public ViewBase {
public:
    Part<Node> InfoNode{*this, "InfoNode"};
    Part<ShowDetail> DetailPanel{*this, "DetailPanel"};
    Part<Node> CardGo{*this, "DetailPanel/NewCard"};
    Part<Node> Center{*this, "Center"};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
