#pragma once
#include <QQmlEngine>
#include <memory>

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/container/Scope.h"
#include "engine/kernel/FrameLoop.h"
#include "engine/motion/Tweens.h"
#include "shell/SceneLoader.h"

namespace Tessaryn {

/// What the running game stands on, whoever shows it: a window, a rehearsal, a test. Each of them brings a window and
/// makes the loop step; the rest is the game's own.
class Platform {
public:
    explicit Platform(QQuickWindow& window, const QString& dataFolder = AssetList::DataFolder());
    /// Ends at once whatever is still there.
    ~Platform();

    /// Asks for the scene that lives as long as the app. It is there on a later frame.
    void Start(const QString& scene = QStringLiteral("Project"));
    /// Ends the app in order, so that it can save what it must.
    void Stop();
    bool IsRunning() const { return project != nullptr; }

    FrameLoop& Loop() { return loop; }
    Tessaryn::Canvas& Canvas() { return canvas; }
    Tessaryn::Assets& Assets() { return assets; }
    /// The app's own scope, for whoever watches the game from outside; a fault while it isn't running.
    Scope& AppScope() const;

private:
    Task<> LoadProject(QString scene);

    FrameLoop loop;
    QQmlEngine engine;
    Tessaryn::Canvas canvas;
    Tweens tweens;
    Tessaryn::Assets assets;
    SceneLoader loader;
    Scope scope;
    Tasks tasks;
    std::shared_ptr<Scene> project;
};

}  // namespace Tessaryn
