#pragma once
#include "cards/details/CardDetails.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "menus/talents/HeroTalents.h"
#include "run/team/RoleDisplayService.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Services::RoleListType;

/// One of the list below: a half-length portrait in a frame.
struct RoleUnit {
    explicit RoleUnit(Node& item) : Slot(&item) {}

    Node* Slot;
    Picture* Portrait = &Slot->Get<Picture>("BG/PortraitBG/Portrait");
    Picture* PortraitBG = &Slot->Get<Picture>("BG/PortraitBG");
    Picture* LevelBorder = &Slot->Get<Picture>("BG/LevelBorder");
    Text* RoleName = &Slot->Get<Text>("BG/LevelBorder/RoleName");
    Picture* Type = &Slot->Get<Picture>("BG/Type");  ///< the badge of what a mate is best at
    Text* TypeName = &Slot->Get<Text>("BG/Type/Text");
    Button* Selected = &Slot->Get<Button>("BG/Selected");
    Node* Mask = &Slot->Get("Mask");                ///< on all that are not picked
    Node* Icon = &Slot->Get("BG/PortraitBG/Icon");  ///< of an empty place
};

/// One of a mate's three skills.
struct SkillUnit {
    SkillUnit(Node& slot, int index) : Slot(&slot), Index(index) {}

    Node* Slot;
    int Index;
    Picture* SkillIcon = &Slot->Get<Picture>("Mask/SkillIcon");
    Node* Mask = &Slot->Get("Mask");
    Node* DescTrans = &Slot->Get("DescTrans");
    Button* Btn = &Slot->Get<Button>({});
    ButtonEvents* Skill = &Slot->Get<ButtonEvents>({});
};

class RoleDisplayUIModel : public ModelBase {
public:
    RoleListType Type = RoleListType::InitTeam;
    Main::Events::DataPackage Data;
    BG_Role* ChooseRole = nullptr;
    std::function<void()> ExitCallback;
    std::vector<SkillUnit> SkillUnits;
    QList<BG_Skill*> Skills;
    Components::HeroTalents Talents;
    std::map<Node*, RoleUnit> RoleUnits;
    int Picked = 0;         ///< the place in the list of the one who is shown
    double HpBarWidth = 0;  ///< that of a full bar
};

class RoleDisplayUIView : public ViewBase {
public:
    Part<Button> ExitBtn{*this, "Status/ExitBtn"};
    Part<Picture> RoleModel{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/Model"};
    Part<ClipPlayer> ModelPlayer{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/Model"};
    Part<Text> RoleName{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/RoleName"};
    Part<Text> RoleHp{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/Value"};
    Part<Node> HpBar{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/HpBarBG/HpBar"};
    Part<Picture> BiasIcon{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/BiasBG"};
    Part<Text> BiasValue{*this, "DetailBG/DetailPanel/ModelAndSkillBG/ModelBG/BiasValue"};
    Part<Node> SkillPanel{*this, "DetailBG/DetailPanel/ModelAndSkillBG/SkillBG/SkillPanel"};
    Part<Picture> Portrait{*this, "DetailBG/DetailPanel/Portrait"};
    Part<Node> TalentPanel{*this, "DetailBG/DetailPanel/TalentPanel"};
    Part<Node> TalentContent{*this, "DetailBG/DetailPanel/TalentPanel/TalentBG/TalentContent"};
    Part<RecyclingList> RoleList{*this, "RoleList/List/ScrollView"};
    Part<Node> Status{*this, "Status"};
    Part<Picture> Mask{*this, "Status/Mask"};
    Part<Picture> Tips{*this, "Status/Tips"};
    Part<Picture> Role{*this, "Status/Tips/Role"};
    Part<Battlefield::Components::SkillDetail> SkillDesc{*this, "CommonSkillDetail"};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
