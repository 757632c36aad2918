#include <QElapsedTimer>
#include <QGuiApplication>
#include <QLocale>
#include <QQuickWindow>
#include <QSettings>
#include <cstdlib>
#include <iostream>

#include "app/game/Game.h"
#include "engine/audio/AudioSource.h"
#include "shell/Platform.h"

using namespace Tessaryn;

int main(int count, char** words) try {
    QGuiApplication app(count, words);
    app.setApplicationName(QStringLiteral("Oathvane"));
    app.setOrganizationName(QStringLiteral("Tessaryn"));

    const QString data = AssetList::DataFolder();
    Oathvane::Game::PrepareGame(data, QLocale::system());

    QQuickWindow window;
    window.setTitle(QStringLiteral("Oathvane"));
    window.setColor(QColor(0x12, 0x0e, 0x14));
    window.resize(1280, 720);
    Platform platform(window, data);
    platform.Assets().SetStepLimit(8);

    // The game's heart beats with the display; what a slow frame leaves undone is made up for.
    QElapsedTimer since;
    bool isPaused = false;
    QObject::connect(&window, &QQuickWindow::afterAnimating, &app, [&] {
        if (isPaused) return;
        platform.Loop().PassTime(double(since.nsecsElapsed()) * 1e-9);
        since.restart();
        window.update();
    });
    QObject::connect(&app, &QGuiApplication::applicationStateChanged, &app, [&](Qt::ApplicationState state) {
        const bool pauses = state == Qt::ApplicationSuspended;
        if (pauses == isPaused) return;
        isPaused = pauses;
        AudioListener::SetAway(isPaused);
        if (isPaused) {
            QSettings().sync();
        } else {
            since.restart();
            window.update();
        }
    });

    // For measuring how soon the player sees something.
    if (app.arguments().contains(QStringLiteral("--until-first-picture")))
        QObject::connect(
            &window, &QQuickWindow::frameSwapped, &app,
            [&] {
                if (platform.Canvas().Scenes().childItems().isEmpty()) return;
                std::_Exit(0);
            },
            Qt::QueuedConnection);

    platform.Start();
    since.start();
    window.show();
    const int result = QGuiApplication::exec();
    QSettings().sync();
    platform.Stop();
    return result;
} catch (const std::exception& error) {
    std::cerr << "Oathvane can't start: " << error.what() << std::endl;
    return 1;
}
