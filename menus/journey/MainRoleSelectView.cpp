#include "menus/journey/MainRoleSelectView.h"

#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

RoleUnit::RoleUnit(Node& slot, int index)
    : Glow(&slot.Get("Glow")),
      Lock(&slot.Get("Lock")),
      RoleIcon(&slot.Get<Picture>("RoleIcon")),
      Btn(&slot.Get<Button>({})),
      Index(index) {}

DiffUnit::DiffUnit(Node& slot, int index)
    : Icon(&slot.Get<Picture>("Icon")),
      Glow(&slot.Get<Picture>("Glow")),
      Name(&slot.Get<Text>("Value")),
      Medals(&slot.Get<Text>("Medals")),
      BG(&slot.Get<Picture>({})),
      Btn(&slot.Get<Button>({})),
      Index(index) {}

void MainRoleSelectView::ShowStep(bool isChooseRole) {
    RolePanel->SetActive(isChooseRole);
    DiffPanel->SetActive(!isChooseRole);
    UpLineText->setText(
        (isChooseRole ? LanguageRows::ChooseMainRole : LanguageRows::ChooseDifficulty)->LocalizedValue());
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
