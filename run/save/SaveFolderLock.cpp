#include "run/save/SaveFolderLock.h"

#include <QDir>
#include <QFileInfo>

#include "run/save/PathConst.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace {
QString FolderMade() {
    const QString folder = QFileInfo(Const::PathConst::SaveFilePath()).path();
    QDir().mkpath(folder);
    return folder;
}
}  // namespace

SaveFolderLock::SaveFolderLock() : lock(FolderMade() + QStringLiteral("/Save.lock")) {
    lock.setStaleLockTime(0);  // a game may run for days; only one that has ended has left its lock behind
    isTaken = !lock.tryLock() && lock.error() == QLockFile::LockFailedError;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
