#include "app/game/Game.h"

#include <QCoreApplication>
#include <QLocale>
#include <QTranslator>

#include "app/game/ProjectApplication.h"
#include "battle/screens/Register.h"
#include "campaign/Register.h"
#include "cards/Register.h"
#include "engine/canvas/Register.h"
#include "menus/Register.h"
#include "shell/Platform.h"
#include "tables/Content.h"
#include "tables/GameDatabase.h"
#include "tables/Texts.h"
#include "tales/Register.h"
#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace Tessaryn::Oathvane::Game {

void PrepareGame(const QString& dataFolder, const QLocale& locale) {
    BeginPreparing(dataFolder, locale).get();
}

std::future<void> BeginPreparing(const QString& dataFolder, const QLocale& locale) {
#ifdef __GLIBC__
    // From here on memory of pictures that nobody shows any more goes back to the system. What a frame frees stays for
    // the next one: with the first setting alone, taking it again would double the time of a battle's frame.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 32 << 20);
#endif
    RegisterType<Project::ProjectApplication>("ProjectApplication");
    RegisterMenus();
    RegisterCards();
    RegisterTales();
    RegisterBattleScreens();
    RegisterCampaign();

    UseLanguageOf(locale);
    // The words of the screens and the names of days follow the texts of the content: never two languages at once.
    const bool isChinese = GameDatabase().Locale() == u"CN";
    QLocale::setDefault(isChinese ? QLocale(QLocale::Chinese, QLocale::China) : QLocale(QLocale::English));
    static QTranslator words;
    if (isChinese && words.load(dataFolder + QStringLiteral("/i18n/oathvane_zh_CN.qm")))
        QCoreApplication::installTranslator(&words);
    return std::async(std::launch::async, [dataFolder] { ReadContent(dataFolder); });
}

void GoAway(Platform& platform) {
    if (!platform.IsRunning()) return;
    Guarded("saving before the app goes away", [&] { Project::ProjectApplication::SaveRun(platform.AppScope()); });
}

}  // namespace Tessaryn::Oathvane::Game
