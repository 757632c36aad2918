#pragma once
#include "cards/lists/RelicPlaces.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// One of the four who travel in the line.
struct StatusRoleUnit {
    explicit StatusRoleUnit(Node& slot) : Slot(&slot) {}

    Node* Slot;
    Picture* BG = &Slot->Get<Picture>("BG");
    Picture* RoleIcon = &Slot->Get<Picture>("Icon");
    Node* HpBG = &Slot->Get("Hp");
    Node* Hp = &Slot->Get("Hp/Content");
    Node* Mask = &Slot->Get("Mask");  ///< hardly any life is left
    Node* Empty = &Slot->Get("Empty");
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
    /// Without a way back, the vane stands in the place of the button.
    void ShowBackBtn(bool on);

    Part<Button> ExitBtn{*this, "ExitButton"};
    Part<Node> ExitBG{*this, "ExitBG"};
    Part<Text> Money{*this, "Money/Value"};
    Part<Text> Diamond{*this, "Diamond/Value"};
    Part<Button> RoundBtn{*this, "Round/RoundBtn"};
    Part<Text> RoundValue{*this, "Round/RoundBtn/CapterNum"};
    Part<Text> CapterValue{*this, "Round/RoundBtn/Value"};
    Part<Button> TeamBtn{*this, "TeamDetail/Button"};
    Part<Picture> TeamLeft{*this, "TeamDetail/Left"};
    Part<Picture> TeamRight{*this, "TeamDetail/Right"};
    Part<Node> TeamContent{*this, "TeamDetail/Team"};
    Part<Button> HelpBtn{*this, "HelpBtn"};
    Part<Button> SkillBtn{*this, "SkillBtn"};
    Part<Button> SettingBtn{*this, "SettingBtn"};
    Part<Node> RelicContent{*this, "Relic/relicBG"};
    Part<Button> RelicBtn{*this, "Relic/relicBG"};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
