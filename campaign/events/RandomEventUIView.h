#pragma once
#include "engine/talk/DialoguePanel.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class RandomEventUIView : public ViewBase {
public:
    Part<Node> TalkPrefab{*this, "TalkPrefab"};
    Part<Node> Panel{*this, "MainPanel"};
    Part<Button> ContinueBtn{*this, "ContinueBtn"};
    Part<DialoguePanel> Talk{*this, "MainPanel"};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
