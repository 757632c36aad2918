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

void MainRoleSelectView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    RolePanel = &view.Get("RolePanel");
    DiffPanel = &view.Get("DifficultyPanel");
    ExitBtn = &view.Get<Button>("ExitButton");
    SelectBtn = &view.Get<Button>("SelectBtn");
    TalentBtn = &view.Get<Button>("RolePanel/InfoPanel/TalentBtn");
    Portrait = &view.Get<Picture>("RolePanel/Portrait");
    UltimateIcon = &view.Get<Picture>("RolePanel/InfoPanel/UlitimateBG/Icon");
    HealthValue = &view.Get<Text>("RolePanel/InfoPanel/Health/Value");
    UltimateName = &view.Get<Text>("RolePanel/InfoPanel/UlitimateName");
    UltimateDesc = &view.Get<Text>("RolePanel/InfoPanel/UlitimateDesc");
    RoleName = &view.Get<Text>("RolePanel/InfoPanel/RoleName/Value");
    RoleDesc = &view.Get<Text>("RolePanel/InfoPanel/RoleDesc");
    RoleType = &view.Get<Text>("RolePanel/InfoPanel/RoleType/Value");
    RoleTypeIcon = &view.Get<Picture>("RolePanel/InfoPanel/RoleType");
    UpLineText = &view.Get<Text>("UpLIneBox/Value");
    TalentContent = &view.Get("RolePanel/InfoPanel/TalentPanel/TalentContent");
}

void MainRoleSelectView::ShowStep(bool isChooseRole) {
    RolePanel->SetActive(isChooseRole);
    DiffPanel->SetActive(!isChooseRole);
    UpLineText->setText(
        (isChooseRole ? LanguageRows::ChooseMainRole : LanguageRows::ChooseDifficulty)->LocalizedValue());
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
