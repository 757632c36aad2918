#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class SetupUIView : public ViewBase {
public:
    void ShowConfirmation(bool on) {
        sureImg->SetActive(on);
        sure->SetActive(on);
    }

    Part<Button> bkBtn{*this, "Image"};
    Part<Button> closeBtn{*this, "bk/closeBtn"};
    Part<Button> backBtn{*this, "bk/backBtn"};
    Part<Button> sureYes{*this, "sure/yes"};
    Part<Button> sureNo{*this, "sure/no"};
    Part<Slider> sound{*this, "bk/Image/Sound"};
    Part<Slider> music{*this, "bk/Image/music"};
    Part<Node> sure{*this, "sure"};
    Part<Node> sureImg{*this, "Image (1)"};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
