#pragma once
#include <QString>
#include <memory>
#include <vector>

#include "engine/assets/Scene.h"
#include "engine/entities/EntityDatabase.h"
#include "engine/kernel/FrameLoop.h"

namespace Tessaryn {

class UIManager;

/// A scene as an entity of collection 0.
struct SceneComponent {
    QString Name;
    std::shared_ptr<Tessaryn::Scene> Scene;  ///< none until it has loaded
};

/// Adds and removes scenes: "LogoScene", "Login", "MainScene", "World", "Battle". To move from one to another behind
/// the loading screen, call `UIManager::PressinSceneStack`.
class SceneManager {
public:
    SceneManager(EntityDatabase& database, FrameLoop& loop);

    /// Starts the load. The scene is never there within the call; `EnterSceneEvent` tells when it is.
    void AddScene(const QString& name);
    /// When this returns, all screens and tweens have gone and `ExitSceneEvent` has been told. The scene's objects and
    /// services live to the end of the frame.
    void RemoveScene(const QString& name);
    /// For a scene that can't be loaded or started, after the error line: it goes, and the player who went there is
    /// brought back to where they came from.
    void GiveUp(const QString& name);
    bool HasScene(const QString& name) const;

    /// The scene entered last: "Battle" while a battle is shown.
    const QString& ActiveScene() const { return active; }
    /// False while a scene that was added has not been entered yet.
    bool IsSettled() const;
    /// The newest first.
    std::vector<std::shared_ptr<Scene>> LoadedScenes() const;

private:
    void Remove(const QString& name);

    friend class SceneSystem;
    friend class FrameworkApplication;

    EntityCollection& scenes;
    FrameLoop& loop;
    std::vector<Entity*> live;  // in the order added
    UIManager* uiManager = nullptr;
    QString active;
};

}  // namespace Tessaryn
