#pragma once
#include "menus/account/StoreDialogs.h"

namespace Tessaryn::Oathvane::Game::Project {

/// The store of this device: the local one, with its dialogs, and its memory beside the save file.
class InstalledStore : public LocalStore {
public:
    InstalledStore(FrameLoop& loop, Assets& assets, Canvas& canvas);

private:
    Components::StoreDialogs dialogs;
};

/// What the build says of the game to the store.
struct StoreSettingsOfBuild : StoreSettings {
    StoreSettingsOfBuild();
};

}  // namespace Tessaryn::Oathvane::Game::Project
