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
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        ExitButton = &view.Get<Button>("ExitButton");
        HelpBtn = &view.Get<Button>("HelpBtn");
        SkillBtn = &view.Get<Button>("SkillBtn");
        MateBtn = &view.Get<Button>("MateBtn");
        SettingBtn = &view.Get<Button>("SettingBtn");
        RelicContent = &view.Get("Relic/relicBG");
        RelicBtn = &RelicContent->Get<Button>({});
        Round = &view.Get<Text>("Round/Number");
    }

    Button* ExitButton = nullptr;
    Button* HelpBtn = nullptr;
    Button* SkillBtn = nullptr;
    Button* MateBtn = nullptr;
    Button* SettingBtn = nullptr;
    Node* RelicContent = nullptr;
    Button* RelicBtn = nullptr;
    Text* Round = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
