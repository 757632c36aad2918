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
    explicit RoleUnit(Node& item);
    Picture* Portrait;
    Picture* PortraitBG;
    Picture* LevelBorder;
    Text* RoleName;
    Picture* Type;  ///< the badge of what a mate is best at
    Text* TypeName;
    Button* Selected;
    Node* Mask;  ///< on all that are not picked
    Node* Icon;  ///< of an empty place
};

/// One of a mate's three skills.
struct SkillUnit {
    SkillUnit(Node& slot, int index);
    Picture* SkillIcon;
    Node* Mask;
    Node* DescTrans;
    Button* Btn;
    ButtonEvents* Skill;
    int Index;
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
    void InitWithView(Node& view) override;

    Button* ExitBtn = nullptr;
    Picture* RoleModel = nullptr;
    ClipPlayer* ModelPlayer = nullptr;
    Text* RoleName = nullptr;
    Text* RoleHp = nullptr;
    Node* HpBar = nullptr;
    Picture* BiasIcon = nullptr;
    Text* BiasValue = nullptr;
    Node* SkillPanel = nullptr;
    Picture* Portrait = nullptr;
    Node* TalentPanel = nullptr;
    Node* TalentContent = nullptr;
    RecyclingList* RoleList = nullptr;
    Node* Status = nullptr;
    Picture* Mask = nullptr;
    Picture* Tips = nullptr;
    Picture* Role = nullptr;
    Battlefield::Components::SkillDetail* SkillDesc = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
