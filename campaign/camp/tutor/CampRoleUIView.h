#pragma once
#include "campaign/camp/tutor/CampRoleService.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "run/events/ScreenArguments.h"
#include "shell/ViewBase.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// One of the team, to be chosen.
struct RoleUnit {
    explicit RoleUnit(Node& icon) : Object(&icon) {}

    Node* Object;
    Text* Name = &Object->Get<Text>("RoleName");
    Picture* Image = &Object->Get<Picture>("Model");
    Node* HpBar = &Object->Get("HpBarBG/HpBar");
    Text* HpValue = &Object->Get<Text>("Value");
    Button* SelectBtn = &Object->Get<Button>({});
    Node* Mask = &Object->Get("Mask");
};

/// A place for a skill. Those that wait for a higher level lie in the dark.
struct SkillUnit {
    explicit SkillUnit(Node& slot) : Slot(&slot) {}

    Node* Slot;
    Picture* SkillIcon = &Slot->Get<Picture>("Mask/SkillImage");
    Node* OuterGlow = &Slot->Get("OuterGlow");
    Button* SelectBtn = &Slot->Get<Button>({});
    ButtonEvents* BtnEvents = &Slot->Get<ButtonEvents>({});
    Node* InActiveMask = &Slot->Get("InActiveMask");
};

struct CampRoleModel : ModelBase {
    Project::Enums::CampRoleType Type = Project::Enums::CampRoleType::LevelUp;
    std::vector<Services::RoleInfo> RoleInfos;
    std::vector<RoleUnit> ActiveRoleIcons, InActiveRoleIcons;
    QList<BG_Skill*> Skills;
    Node* SkillPanle = nullptr;
    std::vector<SkillUnit> SkillUnits;
    Node* AttrPanel = nullptr;
    int SelectedRoleIndex = 0;
};

class CampRoleUIView : public ViewBase {
public:
    Part<Picture> Portrait{*this, "Portrait"};
    Part<Node> SkillDesc{*this, "SkillDesc"};
    Part<Text> SkillTitle{*this, "SkillDesc/Title"};
    Part<Text> SkillValue{*this, "SkillDesc/Desc"};
    Part<Node> RoleListContent{*this, "RoleListContent"};
    Part<Node> LevelUpPanel{*this, "LevelUpPanel"};
    Part<Node> LevelUpGlow{*this, "LevelUpPanel/LevelUpGlow"};
    Part<Node> LevelDetailNormal{*this, "LevelUpPanel/LevelDetailNormal"};
    Part<Node> LevelDetailSpecial{*this, "LevelUpPanel/LevelDetailSpecial"};
    Part<Picture> RoleTypeIcon{*this, "LevelUpPanel/RoleTypeIcon"};
    Part<Text> RoleTypeValue{*this, "LevelUpPanel/RoleTypeValue"};
    Part<Text> RoleName{*this, "LevelUpPanel/RoleName"};
    Part<Button> LevelUpBtn{*this, "LevelUpPanel/LevelUpBtn"};
    Part<Text> LevelUpCost{*this, "LevelUpPanel/LevelUpBtn/LevelUpCost"};
    Part<Node> SkillContent{*this, "LevelUpPanel/SkillContent"};
    Part<Node> AttrContent{*this, "LevelUpPanel/AttrContent"};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
