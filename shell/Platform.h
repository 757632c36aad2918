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

/// What a running game stands on, whoever shows it: a window, a rehearsal or a test. Each of them gives it a window and
/// steps its loop; the rest is the game's own.
class Platform {
public:
    Platform(QQuickWindow& window, const QString& dataFolder = AssetList::DataFolder());
    ~Platform();

    /// Asks for the scene "Project", which carries what lives as long as the app. It is there a frame later.
    void Start();
    /// Ends the app in order: it may save what it must.
    void Stop();

    FrameLoop& Loop() { return loop; }
    Canvas& GetCanvas() { return canvas; }
    Assets& GetAssets() { return assets; }
    /// The app's own scope once it has started, for whoever looks at it from outside.
    Scope& GetScope();
    bool HasStarted() const { return project != nullptr; }

private:
    Task<> LoadProject();

    FrameLoop loop;
    QQmlEngine engine;
    Canvas canvas;
    Tweens tweens;
    Assets assets;
    SceneLoader loader;
    Scope scope;
    Tasks tasks;
    std::shared_ptr<Scene> project;
};

}  // namespace Tessaryn
