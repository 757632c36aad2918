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
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        Portrait = &view.Get<Picture>("Portrait");
        SkillDesc = &view.Get("SkillDesc");
        SkillTitle = &view.Get<Text>("SkillDesc/Title");
        SkillValue = &view.Get<Text>("SkillDesc/Desc");
        RoleListContent = &view.Get("RoleListContent");
        LevelUpPanel = &view.Get("LevelUpPanel");
        LevelUpGlow = &LevelUpPanel->Get("LevelUpGlow");
        LevelDetailNormal = &LevelUpPanel->Get("LevelDetailNormal");
        LevelDetailSpecial = &LevelUpPanel->Get("LevelDetailSpecial");
        RoleTypeIcon = &LevelUpPanel->Get<Picture>("RoleTypeIcon");
        RoleTypeValue = &LevelUpPanel->Get<Text>("RoleTypeValue");
        RoleName = &LevelUpPanel->Get<Text>("RoleName");
        LevelUpBtn = &LevelUpPanel->Get<Button>("LevelUpBtn");
        LevelUpCost = &LevelUpPanel->Get<Text>("LevelUpBtn/LevelUpCost");
        SkillContent = &LevelUpPanel->Get("SkillContent");
        AttrContent = &LevelUpPanel->Get("AttrContent");
    }

    Picture* Portrait = nullptr;
    Node* SkillDesc = nullptr;
    Text* SkillTitle = nullptr;
    Text* SkillValue = nullptr;
    Node* RoleListContent = nullptr;
    Node* LevelUpPanel = nullptr;
    Node* LevelUpGlow = nullptr;
    Node* LevelDetailNormal = nullptr;
    Node* LevelDetailSpecial = nullptr;
    Picture* RoleTypeIcon = nullptr;
    Text* RoleTypeValue = nullptr;
    Text* RoleName = nullptr;
    Button* LevelUpBtn = nullptr;
    Text* LevelUpCost = nullptr;
    Node* SkillContent = nullptr;
    Node* AttrContent = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
