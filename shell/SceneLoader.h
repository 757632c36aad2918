#pragma once
#include <memory>

#include "engine/assets/Assets.h"
#include "engine/assets/Scene.h"
#include "engine/kernel/Task.h"

namespace Tessaryn {

/// Loads scenes from their files ("World.scene") and brings their applications to life.
class SceneLoader {
public:
    SceneLoader(Assets& assets, Canvas& canvas);

    enum class Place { AmongScenes, AboveAll };
    /// On a later frame: the scene, with its systems started; or none when that fails, after the error line. What lies
    /// above all is there even so, since nothing else could take its place.
    Task<std::shared_ptr<Scene>> Load(QString name, Scope* above, Place place = Place::AmongScenes);
    /// Nothing of it acts from now on, neither by touch nor by timers and tasks. At the end of the frame its
    /// applications stop, then its scope ends.
    void Unload(std::shared_ptr<Scene> scene);
    /// The same without waiting, when the app ends.
    static void End(Scene& scene);

private:
    /// Before any of its objects acts: binds what belongs to the scene and hands it out.
    static void BringToLife(Scene& scene, QQuickItem& item);
    static bool Start(Scene& scene);

    Assets& assets;
    Canvas& canvas;
};

}  // namespace Tessaryn
