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

    Button* BackBtn = nullptr;
    Text* MoneyText = nullptr;
    Node* CurrencyPanel = nullptr;
    Button* CurrencyPanelBK = nullptr;
    Node* ExclusivePanel = nullptr;
    Button* ExclusivePanelBK = nullptr;
    Button* CurrencyBtn = nullptr;
    Button* ExclusiveBtn = nullptr;
    Node* RoleHead = nullptr;
    Node* ExclusiveTree = nullptr;

    Node* DetailInfo = nullptr;
    Node* Hand = nullptr;
    Picture* DetailBK = nullptr;
    Text* EffectNow = nullptr;
    Text* LevelNow = nullptr;
    Text* EffectNext = nullptr;
    Text* LevelNext = nullptr;
    Button* UnlockBtn = nullptr;
    Text* NextCost = nullptr;
    Text* TalentName = nullptr;

    Balls ExistenceTree;
    Balls BattleTree;
    Balls DevelopTree;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
