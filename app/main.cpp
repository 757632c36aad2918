#include <QGuiApplication>
#include <QLocale>
#include <QQmlApplicationEngine>
#include <QRandomGenerator>
#include <QSettings>
#include <cstdlib>
#include <iostream>

#include "app/GameWindow.h"
#include "app/game/Game.h"
#include "engine/audio/AudioSource.h"
#include "engine/kernel/Random.h"
#include "run/save/SaveFolderLock.h"
#include "run/save/SaveLoadService.h"
#include "shell/Platform.h"

using namespace Tessaryn;

namespace {

/// How long a step may work on a scene while the loading screen covers it.
constexpr double LoadingMilliseconds = 8;

/// For measuring how soon the player sees something: ends the program with the first picture of the game.
void EndWithFirstPicture(QQuickWindow& window, Platform& platform) {
    QObject::connect(
        &window, &QQuickWindow::frameSwapped, &window,
        [&platform] {
            if (!platform.Canvas().Scenes().childItems().isEmpty()) std::_Exit(0);
        },
        Qt::QueuedConnection);
}

/// The other window has the player's profile in hand.
int SayThatItIsOpen(const QString& data) {
    QQmlApplicationEngine engine;
    engine.addImportPath(data + QStringLiteral("/qml"));
    engine.load(QUrl::fromLocalFile(data + QStringLiteral("/qml/app/AlreadyOpen.qml")));
    return engine.rootObjects().isEmpty() ? 1 : QGuiApplication::exec();
}

}  // namespace

int main(int count, char** words) try {
    QGuiApplication app(count, words);
    app.setApplicationName(QStringLiteral("Oathvane"));
    app.setOrganizationName(QStringLiteral("Tessaryn"));
    GeneralRandom().Seed(QRandomGenerator::system()->generate64());

    const QString data = AssetList::DataFolder();
    // The content is read while the window opens its graphics, which takes as long.
    auto content = Oathvane::Game::BeginPreparing(data, QLocale::system());
    const Oathvane::Game::Project::Services::SaveFolderLock lock;
    if (lock.IsTaken()) return SayThatItIsOpen(data);

    Oathvane::Game::GameWindow window;
    content.get();
    Platform platform(window, data);
    platform.Assets().SetStepLimit(LoadingMilliseconds);
    Oathvane::Game::Project::Services::SaveLoadService::isInWindow = true;
    if (app.arguments().contains(QStringLiteral("--until-first-picture"))) EndWithFirstPicture(window, platform);

    QObject::connect(&app, &QGuiApplication::applicationStateChanged, &app, [&](Qt::ApplicationState state) {
        const bool isAway = state == Qt::ApplicationSuspended;
        window.SetPaused(isAway);
        AudioListener::SetAway(isAway);
        if (!isAway) return;
        Oathvane::Game::GoAway(platform);
        QSettings().sync();
    });
    // The app's own scene, then the logo: the window opens with its first picture.
    platform.Start();
    for (int i = 0; i < 2; ++i) platform.Loop().Step();
    window.Drive(platform.Loop());
    window.show();
    const int result = QGuiApplication::exec();
    QSettings().sync();
    platform.Stop();
    return result;
} catch (const std::exception& error) {
    std::cerr << "Oathvane can't start: " << error.what() << std::endl;
    return 1;
}
