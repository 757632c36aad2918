#pragma once
#include "cards/lists/RelicPlaces.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// One of the four who travel in the line.
struct StatusRoleUnit {
    explicit StatusRoleUnit(Node& slot);
    Picture* BG;
    Picture* RoleIcon;
    Node* HpBG;
    Node* Hp;
    Node* Mask;  ///< hardly any life is left
    Node* Empty;
};

class StatusUIModel : public ModelBase {
public:
    std::vector<StatusRoleUnit> RoleUnits;  ///< made at the first refresh: the leader, then the places 2 to 4
    Battlefield::Components::RelicPlaces Relics;
    int CapterNum = 0;
    int StageDay = 0;
};

class StatusUIView : public ViewBase {
public:
    void InitWithView(Node& view) override;
    /// Without a way back, the vane stands in the place of the button.
    void ShowBackBtn(bool on);

    Button* ExitBtn = nullptr;
    Node* ExitBG = nullptr;
    Text* Money = nullptr;
    Text* Diamond = nullptr;
    Button* RoundBtn = nullptr;
    Text* RoundValue = nullptr;
    Text* CapterValue = nullptr;
    Button* TeamBtn = nullptr;
    Picture* TeamLeft = nullptr;
    Picture* TeamRight = nullptr;
    Node* TeamContent = nullptr;
    Button* HelpBtn = nullptr;
    Button* SkillBtn = nullptr;
    Button* SettingBtn = nullptr;
    Node* RelicContent = nullptr;
    Button* RelicBtn = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
