#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "menus/main/Luminance.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

class OpenGameUIView : public ViewBase {
public:
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        SettingBtn = &view.Get<Button>("InitPanel/Basic/SettingBtn");
        TalentBtn = &view.Get<Button>("InitPanel/Basic/TalentBtn");
        ContinueGameBtn = &view.Get<Button>("InitPanel/StartPanel/ContinueGameBtn");
        Day = &view.Get<Text>("InitPanel/StartPanel/ContinueGameBtn/Day");
        NewGameBtn = &view.Get<Button>("InitPanel/StartPanel/NewGameBtn");
        NewGameLuminance = &view.Get<Login::Components::Luminance>("InitPanel/StartPanel/NewGameBtn");
    }

    Button* SettingBtn = nullptr;
    Button* TalentBtn = nullptr;
    Button* ContinueGameBtn = nullptr;
    Button* NewGameBtn = nullptr;
    Login::Components::Luminance* NewGameLuminance = nullptr;
    Text* Day = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
