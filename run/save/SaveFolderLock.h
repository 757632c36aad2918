#pragma once
#include <QLockFile>

namespace Tessaryn::Oathvane::Game::Project::Services {

/// One game for one save folder: two would overwrite each other's saves. Held from the start to the end of the app;
/// what a killed game has left behind stops nobody.
class SaveFolderLock {
public:
    SaveFolderLock();
    /// Whether another game is open there. A folder in which no lock can be made, as on a full disk, is nobody's.
    bool IsTaken() const { return isTaken; }

private:
    QLockFile lock;
    bool isTaken = false;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
