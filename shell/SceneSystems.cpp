#include "shell/SceneSystems.h"

#include "shell/SceneEvents.h"
#include "shell/ScreenComponents.h"

namespace Tessaryn {

SceneSystem::SceneSystem(SceneManager& sceneManager, UIManager& uiManager, EventBus& events, Tweens& tweens)
    : sceneManager(sceneManager), uiManager(uiManager), events(events), tweens(tweens) {}

GroupRule SceneSystem::GetGroup() const {
    return GroupRule::Of<SceneComponent, ViewReadyComponent>();
}

void SceneSystem::Setup(Entity& entity) {
    const auto& scene = entity.Get<SceneComponent>();
    sceneManager.active = scene.Name;
    events.Publish(EnterSceneEvent{scene.Name, scene.Scene.get(), &entity});
}

void SceneSystem::Teardown(Entity& entity) {
    const auto& scene = entity.Get<SceneComponent>();
    tweens.KillAll();
    // Whatever goes wrong in them, it is left.
    Guarded("closing all screens", [&] { uiManager.RemoveAllUI(); });
    Guarded("leaving a scene", [&] { events.Publish(ExitSceneEvent{scene.Name, scene.Scene.get(), &entity}); });
}

SceneViewResolverSystem::SceneViewResolverSystem(SceneLoader& loader, Scope& scope, SceneManager& sceneManager)
    : loader(loader), scope(scope), sceneManager(sceneManager) {}

GroupRule SceneViewResolverSystem::GetGroup() const {
    return GroupRule::Of<SceneComponent, ViewComponent>();
}

void SceneViewResolverSystem::Setup(Entity& entity) {
    loads[&entity].Run(Load(entity));
}

Task<> SceneViewResolverSystem::Load(Entity& entity) {
    auto& component = entity.Get<SceneComponent>();
    const QString name = component.Name;
    bool isEntered = false;
    try {
        auto loading = loader.Load(name, &scope);
        const std::shared_ptr<Scene> scene = co_await loading;
        if (!entity.IsAlive()) {
            // It was removed by one of its own systems as they started.
            if (scene) loader.Unload(scene);
            co_return;
        }
        component.Scene = scene;
        if (scene) entity.Add<ViewReadyComponent>();
        isEntered = scene != nullptr;
    } catch (const std::exception& error) {
        LogEscaped(("the scene " + name).toUtf8().constData(), &error);
    }
    if (!isEntered) sceneManager.GiveUp(name);
}

void SceneViewResolverSystem::Teardown(Entity& entity) {
    loads.erase(&entity);  // a scene that is still loading never comes
    if (const auto scene = entity.Get<SceneComponent>().Scene) loader.Unload(scene);
}

}  // namespace Tessaryn
