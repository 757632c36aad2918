#pragma once
#include <QString>

namespace Tessaryn::Oathvane::Game::Project::Const {

struct PathConst {
    /// "Save.dat" in the app's own data folder. Worked out once, on first use: the application has its name by then.
    static const QString& SaveFilePath();
    /// Another folder from now on, for tests and rehearsals.
    static void UseFolder(const QString& folder);

private:
    static QString saveFilePath;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Const
