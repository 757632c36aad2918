#include "menus/bar/StatusUIView.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

void StatusUIView::ShowBackBtn(bool on) {
    ExitBtn->Object().SetActive(on);
    ExitBG->SetActive(!on);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
