#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "menus/main/Luminance.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

class OpenGameUIView : public ViewBase {
public:
    Part<Button> SettingBtn{*this, "InitPanel/Basic/SettingBtn"};
    Part<Button> TalentBtn{*this, "InitPanel/Basic/TalentBtn"};
    Part<Button> ContinueGameBtn{*this, "InitPanel/StartPanel/ContinueGameBtn"};
    Part<Button> NewGameBtn{*this, "InitPanel/StartPanel/NewGameBtn"};
    Part<Login::Components::Luminance> NewGameLuminance{*this, "InitPanel/StartPanel/NewGameBtn"};
    Part<Text> Day{*this, "InitPanel/StartPanel/ContinueGameBtn/Day"};
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
