#pragma once
#include "cards/lists/RelicPlaces.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class BattleStatusModel : public ModelBase {
public:
    Components::RelicPlaces Places;
    /// As the battle found them. Relics that it brings come into the strip with the next one.
    std::vector<Project::Services::RelicInfo> RelicInfos;
};

class BattleStatusView : public ViewBase {
public:
    Part<Button> ExitButton{*this, "ExitButton"};
    Part<Button> HelpBtn{*this, "HelpBtn"};
    Part<Button> SkillBtn{*this, "SkillBtn"};
    Part<Button> MateBtn{*this, "MateBtn"};
    Part<Button> SettingBtn{*this, "SettingBtn"};
    Part<Node> RelicContent{*this, "Relic/relicBG"};
    Part<Button> RelicBtn{*this, "Relic/relicBG"};
    Part<Text> Round{*this, "Round/Number"};
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
