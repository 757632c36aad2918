#include "shell/SceneManager.h"

#include <algorithm>

#include "shell/ScreenComponents.h"
#include "shell/UIManager.h"

namespace Tessaryn {

SceneManager::SceneManager(EntityDatabase& database, FrameLoop& loop) : scenes(database.GetCollection(0)), loop(loop) {}

void SceneManager::AddScene(const QString& name) {
    Entity& scene = scenes.Create();
    live.push_back(&scene);
    scene.AddAll(std::make_shared<SceneComponent>(SceneComponent{name, nullptr}), std::make_shared<ViewComponent>());
}

void SceneManager::RemoveScene(const QString& name) {
    uiManager->ResetUIStack();
    Remove(name);
}

void SceneManager::GiveUp(const QString& name) {
    Remove(name);
    uiManager->SceneFailed(name);
}

void SceneManager::Remove(const QString& name) {
    const auto place = std::find_if(live.begin(), live.end(),
                                    [&](const Entity* scene) { return scene->Get<SceneComponent>().Name == name; });
    if (place == live.end()) return;
    Entity& scene = **place;
    scenes.Remove(scene);
    std::erase(live, &scene);
    loop.AtDeletion([this] { scenes.ForgetRemoved(); });
}

bool SceneManager::HasScene(const QString& name) const {
    return std::any_of(live.begin(), live.end(),
                       [&](const Entity* scene) { return scene->Get<SceneComponent>().Name == name; });
}

bool SceneManager::IsSettled() const {
    return live.empty() || live.back()->Has<ViewReadyComponent>();
}

std::vector<std::shared_ptr<Scene>> SceneManager::LoadedScenes() const {
    std::vector<std::shared_ptr<Scene>> scenes;
    for (auto scene = live.rbegin(); scene != live.rend(); ++scene)
        if (const auto& loaded = (*scene)->Get<SceneComponent>().Scene) scenes.push_back(loaded);
    return scenes;
}

}  // namespace Tessaryn
