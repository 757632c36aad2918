#include "tests/benchmarks/played/PlayedGame.h"

#include <QLocale>
#include <QTemporaryDir>

#include "app/game/Game.h"
#include "run/save/PathConst.h"
#include "tables/GameDatabase.h"
#include "tests/benchmarks/StartQt.h"

Tessaryn::Rehearsal& PlayedGame() {
    using namespace Tessaryn;
    using namespace Tessaryn::Oathvane::Game;
    static Rehearsal* const game = [] {
        static QTemporaryDir home;
        qputenv("SDL_AUDIODRIVER", "dummy");
        StartQt();
        Project::Const::PathConst::UseFolder(home.path());
        GameDatabase().Clear();  // of what other measurements made up
        PrepareGame(AssetList::DataFolder(), QLocale(QLocale::English));
        auto* begun = new Rehearsal({});  // Qt doesn't outlive the program
        begun->Do(QStringLiteral("until LoginUI"));
        begun->Do(QStringLiteral("until gone LoadingImg"));
        return begun;
    }();
    return *game;
}
