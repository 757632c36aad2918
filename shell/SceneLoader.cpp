#include "shell/SceneLoader.h"

#include <algorithm>

#include "engine/canvas/Register.h"
#include "shell/ModuleApplication.h"

namespace Tessaryn {

namespace {

/// In the order in which they bind and start.
std::vector<ModuleApplication*> ApplicationsOf(const QQuickItem& scene) {
    const auto found = scene.findChildren<ModuleApplication*>();
    std::vector<ModuleApplication*> applications(found.begin(), found.end());
    std::stable_sort(applications.begin(), applications.end(),
                     [](const auto* a, const auto* b) { return a->CreationOrder() < b->CreationOrder(); });
    return applications;
}

}  // namespace

SceneLoader::SceneLoader(Assets& assets, Canvas& canvas) : assets(assets), canvas(canvas) {}

Task<std::shared_ptr<Scene>> SceneLoader::Load(QString name, Scope* above, Place place) {
    const auto scene = std::make_shared<Scene>(name, above);
    auto making = assets.MakeLater("scene", name + ".scene", [&scene](QQuickItem& item) { BringToLife(*scene, item); });
    Assets::Made made = co_await making;
    if (!made) co_return nullptr;

    QQuickItem& item = *made;
    scene->Own(std::move(made));
    place == Place::AboveAll ? canvas.AddAppScene(item) : canvas.AddScene(item);
    if (Start(*scene) || place == Place::AboveAll) co_return scene;
    Unload(scene);
    co_return nullptr;
}

/// What stands on an application that fails to start doesn't start.
bool SceneLoader::Start(Scene& scene) {
    try {
        for (ModuleApplication* application : ApplicationsOf(scene.Item())) application->Resolve();
        return true;
    } catch (const std::exception& error) {
        LogEscaped(("the start of the scene " + scene.Name()).toUtf8().constData(), &error);
        return false;
    }
}

void SceneLoader::BringToLife(Scene& scene, QQuickItem& item) {
    scene.SetItem(item);
    const auto applications = ApplicationsOf(item);
    for (ModuleApplication* application : applications) application->HookInto(scene);
    for (ModuleApplication* application : applications) application->Bind();
    InjectInto(item, scene.GetScope());
}

void SceneLoader::Unload(std::shared_ptr<Scene> scene) {
    canvas.Loop().CutShort();
    // Its scope must end before its objects do.
    assets.SetHeld(true);
    canvas.Loop().AtDeletion([this, scene] {
        End(*scene);
        assets.SetHeld(false);
    });
    Node::Of(scene->Item()).Destroy();
}

void SceneLoader::End(Scene& scene) {
    for (ModuleApplication* application : ApplicationsOf(scene.Item()))
        Guarded("stop", [&] { application->StopApplication(); });
    scene.EndScope();
}

}  // namespace Tessaryn
