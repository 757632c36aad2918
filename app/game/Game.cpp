#include "app/game/Game.h"

#include <QCoreApplication>
#include <QLocale>
#include <QTranslator>

#include "app/game/ProjectApplication.h"
#include "battle/screens/Register.h"
#include "engine/canvas/Register.h"
#include "menus/Register.h"
#include "run/services/SaveLoadService.h"
#include "shell/Platform.h"
#include "tables/Content.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game {

void PrepareGame(const QString& dataFolder, const QLocale& locale) {
    RegisterType<Project::ProjectApplication>("ProjectApplication");
    RegisterMenus();
    RegisterBattleScreens();

    UseLanguageOf(locale);
    static QTranslator words;
    if (words.load(locale, QStringLiteral("oathvane"), QStringLiteral("_"), dataFolder + QStringLiteral("/i18n")))
        QCoreApplication::installTranslator(&words);
    ReadContent(dataFolder);
}

void GoAway(Platform& platform) {
    if (!platform.IsRunning()) return;
    Guarded("saving before the app goes away",
            [&] { platform.AppScope().Get<Project::Services::SaveLoadService>().SaveWhatWaits(); });
}

}  // namespace Tessaryn::Oathvane::Game
