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
    explicit RoleUnit(Node& icon)
        : Object(&icon),
          Name(&icon.Get<Text>("RoleName")),
          Image(&icon.Get<Picture>("Model")),
          HpBar(&icon.Get("HpBarBG/HpBar")),
          HpValue(&icon.Get<Text>("Value")),
          SelectBtn(&icon.Get<Button>({})),
          Mask(&icon.Get("Mask")) {}

    Node* Object;
    Text* Name;
    Picture* Image;
    Node* HpBar;
    Text* HpValue;
    Button* SelectBtn;
    Node* Mask;
};

/// A place for a skill. Those that wait for a higher level lie in the dark.
struct SkillUnit {
    explicit SkillUnit(Node& slot)
        : SkillIcon(&slot.Get<Picture>("Mask/SkillImage")),
          OuterGlow(&slot.Get("OuterGlow")),
          SelectBtn(&slot.Get<Button>({})),
          BtnEvents(&slot.Get<ButtonEvents>({})),
          InActiveMask(&slot.Get("InActiveMask")) {}

    Picture* SkillIcon;
    Node* OuterGlow;
    Button* SelectBtn;
    ButtonEvents* BtnEvents;
    Node* InActiveMask;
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
