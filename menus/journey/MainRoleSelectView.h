#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "menus/talents/HeroTalents.h"
#include "run/team/RoleDisplayService.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

/// One who may carry the banner, as a face in a ring.
struct RoleUnit {
    RoleUnit(Node& slot, int index);
    Node* Glow;
    Node* Lock;
    Picture* RoleIcon;
    Button* Btn;
    int Index;
};

/// One road: how hard the journey will be.
struct DiffUnit {
    DiffUnit(Node& slot, int index);
    Picture* Icon;
    Picture* Glow;
    Text* Name;
    Text* Medals;
    Picture* BG;
    Button* Btn;
    int Index;
};

class MainRoleSelectModel : public ModelBase {
public:
    Project::Components::HeroTalents Talents;
    std::vector<RoleUnit> RoleUnits;
    std::vector<DiffUnit> DiffUnits;
    Events::DataPackage Data;
    GameDifficulty nowDiff = GameDifficulty::Easy;
    bool isChooseRole = true;  ///< the first step; false: a road is chosen
    BG_Role* ChooseRole = nullptr;
    bool isBesideTalents = false;  ///< the next showing is the way back from the hero's talents
};

class MainRoleSelectView : public ViewBase {
public:
    void InitWithView(Node& view) override;
    void ShowStep(bool isChooseRole);

    Node* RolePanel = nullptr;
    Node* DiffPanel = nullptr;
    Button* ExitBtn = nullptr;
    Button* SelectBtn = nullptr;
    Button* TalentBtn = nullptr;
    Picture* Portrait = nullptr;
    Picture* UltimateIcon = nullptr;
    Text* HealthValue = nullptr;
    Text* UltimateName = nullptr;
    Text* UltimateDesc = nullptr;
    Text* RoleName = nullptr;
    Text* RoleDesc = nullptr;
    Text* RoleType = nullptr;
    Picture* RoleTypeIcon = nullptr;
    Text* UpLineText = nullptr;
    Node* TalentContent = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
