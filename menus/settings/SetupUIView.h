#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class SetupUIView : public ViewBase {
public:
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        bkBtn = &view.Get<Button>("Image");
        closeBtn = &view.Get<Button>("bk/closeBtn");
        backBtn = &view.Get<Button>("bk/backBtn");
        sound = &view.Get<Slider>("bk/Image/Sound");
        music = &view.Get<Slider>("bk/Image/music");
        sure = &view.Get("sure");
        sureImg = &view.Get("Image (1)");
        sureYes = &view.Get<Button>("sure/yes");
        sureNo = &view.Get<Button>("sure/no");
    }
    void ShowConfirmation(bool on) {
        sureImg->SetActive(on);
        sure->SetActive(on);
    }

    Button* bkBtn = nullptr;
    Button* closeBtn = nullptr;
    Button* backBtn = nullptr;
    Button* sureYes = nullptr;
    Button* sureNo = nullptr;
    Slider* sound = nullptr;
    Slider* music = nullptr;
    Node* sure = nullptr;
    Node* sureImg = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
