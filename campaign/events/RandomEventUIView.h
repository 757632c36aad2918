#pragma once
#include "engine/talk/DialoguePanel.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class RandomEventUIView : public ViewBase {
public:
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        TalkPrefab = &view.Get("TalkPrefab");
        Panel = &view.Get("MainPanel");
        ContinueBtn = &view.Get<Button>("ContinueBtn");
        Talk = &Panel->Get<DialoguePanel>({});
    }

    Node* TalkPrefab = nullptr;
    Node* Panel = nullptr;
    Button* ContinueBtn = nullptr;
    DialoguePanel* Talk = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
