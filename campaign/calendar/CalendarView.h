#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class CalendarView : public ViewBase {
public:
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        CalenderText = &view.Get<Text>("BG/TextBoard/Text");
        CalenderContent = &view.Get("Content");
        ChapterName = &view.Get<Text>("BG/Title/Date");
        Mask = &view.Get<Button>("Mask");
        ControlLineUP = &view.Get("MeshBG/ControlLine");
        ControlLineDown = &view.Get("MeshBG/ControlLine2");
        InfomationBtn = &view.Get<Button>("InfomationBtn");
        InfomationPanel = &view.Get("InfoPanel");
    }

    Text* CalenderText = nullptr;  ///< who comes on the chosen day
    Node* CalenderContent = nullptr;
    Text* ChapterName = nullptr;
    Button* Mask = nullptr;
    Node* ControlLineUP = nullptr;
    Node* ControlLineDown = nullptr;
    Button* InfomationBtn = nullptr;
    Node* InfomationPanel = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
