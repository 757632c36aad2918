#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class CalendarView : public ViewBase {
public:
    Part<Text> CalenderText{*this, "BG/TextBoard/Text"};  ///< who comes on the chosen day
    Part<Node> CalenderContent{*this, "Content"};
    Part<Text> ChapterName{*this, "BG/Title/Date"};
    Part<Button> Mask{*this, "Mask"};
    Part<Node> ControlLineUP{*this, "MeshBG/ControlLine"};
    Part<Node> ControlLineDown{*this, "MeshBG/ControlLine2"};
    Part<Button> InfomationBtn{*this, "InfomationBtn"};
    Part<Node> InfomationPanel{*this, "InfoPanel"};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
