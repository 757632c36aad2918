#include "tales/ending/StorePage.h"

#include <QDesktopServices>
#include <QUrl>

namespace Tessaryn::Oathvane::Game::Project::UI {

void LinkToStorePage(Button& button, const StoreSettings& store) {
    button.Object().SetActive(!store.Page.isEmpty());
    button.SetClick([page = store.Page] { QDesktopServices::openUrl(QUrl(page)); });
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
