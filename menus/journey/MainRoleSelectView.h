#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "menus/talents/HeroTalents.h"
#include "run/team/RoleDisplayService.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

/// One who may carry the banner, in a ring.
struct RoleUnit {
    RoleUnit(Node& slot, int index) : Slot(&slot), Index(index) {}

    Node* Slot;
    int Index;
    Node* Glow = &Slot->Get("Glow");
    Node* Lock = &Slot->Get("Lock");
    Picture* RoleIcon = &Slot->Get<Picture>("RoleIcon");
    Button* Btn = &Slot->Get<Button>({});
};

/// One road: how hard the journey will be.
struct DiffUnit {
    DiffUnit(Node& slot, int index) : Slot(&slot), Index(index) {}

    Node* Slot;
    int Index;
    Picture* Icon = &Slot->Get<Picture>("Icon");
    Picture* Glow = &Slot->Get<Picture>("Glow");
    Text* Name = &Slot->Get<Text>("Value");
    Text* Medals = &Slot->Get<Text>("Medals");
    Picture* BG = &Slot->Get<Picture>({});
    Button* Btn = &Slot->Get<Button>({});
};

class MainRoleSelectModel : public ModelBase {
public:
    Project::Components::HeroTalents Talents;
    std::vector<RoleUnit> RoleUnits;
    std::vector<DiffUnit> DiffUnits;
    Events::DataPackage Data;
    GameDifficulty nowDiff = GameDifficulty::Easy;
    bool isChooseRole = true;  ///< the first step; false: a road is chosen
    FirstLook RoadsLook;       ///< after the first step
    FirstLook WayOutLook;      ///< "Set out" comes along to the road that is chosen, under the finger
    BG_Role* ChooseRole = nullptr;
    bool isBesideTalents = false;  ///< the next showing is the way back from the hero's talents
};

class MainRoleSelectView : public ViewBase {
public:
    void ShowStep(bool isChooseRole);

    Part<Node> RolePanel{*this, "RolePanel"};
    Part<Node> DiffPanel{*this, "DifficultyPanel"};
    Part<Node> EndOfLast{*this, "DifficultyPanel/EndOfLast"};  ///< says that a new run takes the place of another
    Part<Button> ExitBtn{*this, "ExitButton"};
    Part<Button> SelectBtn{*this, "SelectBtn"};
    Part<Button> TalentBtn{*this, "RolePanel/InfoPanel/TalentBtn"};
    Part<Picture> Portrait{*this, "RolePanel/Portrait"};
    Part<Picture> UltimateIcon{*this, "RolePanel/InfoPanel/UlitimateBG/Icon"};
    Part<Text> HealthValue{*this, "RolePanel/InfoPanel/Health/Value"};
    Part<Text> UltimateName{*this, "RolePanel/InfoPanel/UlitimateName"};
    Part<Text> UltimateDesc{*this, "RolePanel/InfoPanel/UlitimateDesc"};
    Part<Text> RoleName{*this, "RolePanel/InfoPanel/RoleName/Value"};
    Part<Text> RoleDesc{*this, "RolePanel/InfoPanel/RoleDesc"};
    Part<Text> RoleType{*this, "RolePanel/InfoPanel/RoleType/Value"};
    Part<Picture> RoleTypeIcon{*this, "RolePanel/InfoPanel/RoleType"};
    Part<Text> UpLineText{*this, "UpLIneBox/Value"};
    Part<Node> TalentContent{*this, "RolePanel/InfoPanel/TalentPanel/TalentContent"};
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
