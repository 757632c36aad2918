#include "menus/bar/StatusUIView.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

StatusRoleUnit::StatusRoleUnit(Node& slot)
    : BG(&slot.Get<Picture>("BG")),
      RoleIcon(&slot.Get<Picture>("Icon")),
      HpBG(&slot.Get("Hp")),
      Hp(&slot.Get("Hp/Content")),
      Mask(&slot.Get("Mask")),
      Empty(&slot.Get("Empty")) {}

void StatusUIView::ShowBackBtn(bool on) {
    ExitBtn->Object().SetActive(on);
    ExitBG->SetActive(!on);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
