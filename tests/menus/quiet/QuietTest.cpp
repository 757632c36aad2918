#include <QDir>
#include <QFile>
#include <QSet>

#include "shell/NetworkClasses.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

/// The numbers of all sockets on this machine that can reach another one.
QSet<QString> NetSockets() {
    QSet<QString> sockets;
    for (const char* kind : {"tcp", "tcp6", "udp", "udp6"}) {
        QFile list(QStringLiteral("/proc/self/net/") + QLatin1String(kind));
        if (!list.open(QFile::ReadOnly)) continue;
        for (const QString& line : QString::fromUtf8(list.readAll()).split(u'\n', Qt::SkipEmptyParts).mid(1))
            sockets += line.simplified().section(u' ', 9, 9);
    }
    return sockets;
}

QStringList OwnNetSockets() {
    QStringList own;
    const QSet<QString> sockets = NetSockets();
    for (const QFileInfo& file : QDir(QStringLiteral("/proc/self/fd")).entryInfoList(QDir::AllEntries | QDir::System)) {
        char target[100] = {};
        if (readlink(qPrintable(file.filePath()), target, sizeof target - 1) <= 0) continue;
        const QString number = QString::fromLatin1(target).section(u'[', 1).section(u']', 0, 0);
        if (sockets.contains(number)) own += number;
    }
    return own;
}

class AJourney : public PlayedGame {};

}  // namespace

TEST_F(AJourney, AsksNothingOfTheNetwork) {
    Do({"press LoginUI/VisitBtn", "until OpenGameUI", "until gone LoadingImg",
        "set BG_SystemData[0].f_TeachingEnable false", "press OpenGameUI/InitPanel/StartPanel/NewGameBtn",
        "until MainRoleSelectUI", "press MainRoleSelectUI/SelectBtn", "wait 0.6", "press MainRoleSelectUI/SelectBtn",
        "until MapUI", "skip", "wait 1", "quest", "wait 2", "skip", "until BattleUI"});
    EXPECT_EQ(OwnNetSockets(), QStringList());
    Scope& scope = rehearsal->Game().AppScope();
    Joined<NetworkClasses, MessageClasses, FileLoaderClasses>::Each([&]<class Class>() {
        EXPECT_TRUE(scope.Knows<Class>()) << TypeName<Class>().toStdString();
        EXPECT_FALSE(scope.HasBuilt<Class>()) << TypeName<Class>().toStdString();
    });
}
