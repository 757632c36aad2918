#include "run/save/PathConst.h"

#include <QDir>
#include <QStandardPaths>

namespace Tessaryn::Oathvane::Game::Project::Const {

QString PathConst::saveFilePath;

const QString& PathConst::SaveFilePath() {
    if (saveFilePath.isEmpty()) UseFolder(QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
    return saveFilePath;
}

void PathConst::UseFolder(const QString& folder) {
    saveFilePath = QDir(folder).filePath(QStringLiteral("Save.dat"));
}

}  // namespace Tessaryn::Oathvane::Game::Project::Const
