#include "app/game/InstalledStore.h"

#include <QFileInfo>

#include "run/save/PathConst.h"

// Settings of the build, as CMakeLists.txt tells.
#ifndef OATHVANE_CLIENT_ID
#define OATHVANE_CLIENT_ID "localclient0000001"
#endif
#ifndef OATHVANE_CLIENT_TOKEN
#define OATHVANE_CLIENT_TOKEN "localtoken000000000000000000000000000001"
#endif
#ifndef OATHVANE_ENDPOINT
#define OATHVANE_ENDPOINT "https://oathvane.localhost"
#endif
#ifndef OATHVANE_REGION
#define OATHVANE_REGION "0"
#endif
#ifndef OATHVANE_STORE_PAGE
#define OATHVANE_STORE_PAGE ""
#endif

namespace Tessaryn::Oathvane::Game::Project {

InstalledStore::InstalledStore(FrameLoop& loop, Assets& assets, Canvas& canvas)
    : LocalStore(loop, AssetList::DataFolder() + QStringLiteral("/accounts.json"),
                 QFileInfo(Const::PathConst::SaveFilePath()).path() + QStringLiteral("/account.json")),
      dialogs(assets, canvas) {
    AskThrough(&dialogs);
}

StoreSettingsOfBuild::StoreSettingsOfBuild()
    : StoreSettings{QStringLiteral(OATHVANE_CLIENT_ID), QStringLiteral(OATHVANE_CLIENT_TOKEN),
                    QStringLiteral(OATHVANE_ENDPOINT), QStringLiteral(OATHVANE_REGION).toInt(),
                    QStringLiteral(OATHVANE_STORE_PAGE)} {}

}  // namespace Tessaryn::Oathvane::Game::Project
