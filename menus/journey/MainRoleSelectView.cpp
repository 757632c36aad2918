#include "menus/journey/MainRoleSelectView.h"

#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

void MainRoleSelectView::ShowStep(bool isChooseRole) {
    RolePanel->SetActive(isChooseRole);
    DiffPanel->SetActive(!isChooseRole);
    UpLineText->setText(
        (isChooseRole ? LanguageRows::ChooseMainRole : LanguageRows::ChooseDifficulty)->LocalizedValue());
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
