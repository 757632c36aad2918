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
    uiManager.RemoveAllUI();
    events.Publish(ExitSceneEvent{scene.Name, scene.Scene.get(), &entity});
}

SceneViewResolverSystem::SceneViewResolverSystem(SceneLoader& loader, Scope& scope) : loader(loader), scope(scope) {}

GroupRule SceneViewResolverSystem::GetGroup() const {
    return GroupRule::Of<SceneComponent, ViewComponent>();
}

void SceneViewResolverSystem::Setup(Entity& entity) {
    loads[&entity].Run(Load(entity));
}

Task<> SceneViewResolverSystem::Load(Entity& entity) {
    auto& component = entity.Get<SceneComponent>();
    std::shared_ptr<Scene> scene;
    try {
        scene = co_await loader.Load(component.Name, &scope);
    } catch (const std::exception& error) {
        LogEscaped("scene", &error);
    }
    if (!entity.IsAlive()) {
        // It was removed by one of its own systems as they started.
        if (scene) loader.Unload(scene);
        co_return;
    }
    component.Scene = scene;
    component.HasFailed = !scene;
    if (scene) entity.Add<ViewReadyComponent>();
}

void SceneViewResolverSystem::Teardown(Entity& entity) {
    loads.erase(&entity);  // a scene that is still loading never comes
    if (const auto scene = entity.Get<SceneComponent>().Scene) loader.Unload(scene);
}

}  // namespace Tessaryn
