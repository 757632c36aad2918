#pragma once
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "run/profile/CultivateService.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

class CultivateUIModel : public ModelBase {
public:
    using Talent = Project::Services::CultivateService::TalentState;
    struct RoleHead {
        BG_Role* role;
        Node* aside;  ///< shown on all but the chosen one
    };

    Talent ChoicedTalent{};
    BG_Role* ChoicedRole = nullptr;  ///< whose tree is shown, once the heroes have been looked at
    Node* ChoiceBall = nullptr;      ///< the talent that is selected; none: nothing is
    bool IsCurrencyPanel = true;     ///< the trees that all heroes share
    std::vector<RoleHead> RoleHeads;
};

class CultivateUIView : public ViewBase {
public:
    using Balls = std::vector<Node*>;

    void InitWithView(Node& view) override;
    /// The talents of a tree, by their slots: "exi1 (0)", "exi1 (1)" …
    static Balls BallsOf(Node& tree, const char* name, int count);

    Part<Button> BackBtn{*this, "BackBtn"};
    Part<Text> MoneyText{*this, "medal/Money"};
    Part<Node> CurrencyPanel{*this, "CurrencyPanel"};
    Part<Button> CurrencyPanelBK{*this, "CurrencyPanel/clickBK"};
    Part<Node> ExclusivePanel{*this, "ExclusivePanel"};
    Part<Button> ExclusivePanelBK{*this, "ExclusivePanel/clickBK"};
    Part<Button> CurrencyBtn{*this, "Catalogue/Currency"};
    Part<Button> ExclusiveBtn{*this, "Catalogue/Exclusive"};
    Part<Node> RoleHead{*this, "ExclusivePanel/RoleHeadView/Viewport/Content"};
    Part<Node> ExclusiveTree{*this, "ExclusivePanel/tree"};

    Part<Node> DetailInfo{*this, "DetailInfo"};
    Part<Node> Hand{*this, "DetailInfo/hand"};
    Part<Picture> DetailBK{*this, "DetailInfo/BK"};
    Part<Text> EffectNow{*this, "DetailInfo/Effect1"};
    Part<Text> LevelNow{*this, "DetailInfo/Level1"};
    Part<Text> EffectNext{*this, "DetailInfo/Effect2"};
    Part<Text> LevelNext{*this, "DetailInfo/Level2"};
    Part<Button> UnlockBtn{*this, "DetailInfo/Unlock"};
    Part<Text> NextCost{*this, "DetailInfo/Unlock/Text"};
    Part<Text> TalentName{*this, "DetailInfo/Image/Text"};

    Balls ExistenceTree;
    Balls BattleTree;
    Balls DevelopTree;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
