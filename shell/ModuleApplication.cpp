#include "shell/ModuleApplication.h"

#include "engine/canvas/pictures/Glass.h"
#include "shell/Modules.h"
#include "shell/SceneLoader.h"
#include "shell/SceneManager.h"
#include "shell/audio/FrameworkAudio.h"
#include "shell/screens/FullScreens.h"
#include "shell/screens/ScreenSets.h"
#include "shell/screens/WaitingScreen.h"

namespace Tessaryn {

namespace {

/// A class that isn't where its area looks for it is in the wrong list, or in the wrong namespace. What the shell
/// itself brings may stand in any list.
void CheckNamespace(const QString& name, const QString& area, const QStringList& layers) {
    if (name.lastIndexOf(QLatin1String("::")) == name.indexOf(QLatin1String("::"))) return;
    for (const QString& layer : layers)
        if (name.contains(area + layer)) return;
    throw Fault(QStringLiteral("%1 can't be bound here: it is not in %2%3").arg(name, area, layers.join(u'|')));
}

}  // namespace

ModuleApplication::ModuleApplication(AreaClasses classes, ScopeKind kind) : classes(std::move(classes)), kind(kind) {}

void ModuleApplication::HookInto(Scene& into) {
    int found = 0;
    for (Node* object : into.RootObjects())
        for (const QObject* part : object->Item().children())
            if (kind.type->cast(part)) ++found;
    if (found == 0)
        throw Fault(
            QStringLiteral("Cannot find %1, please make sure one is on the scene").arg(QLatin1String(kind.called)));
    if (found > 1) throw Fault(QStringLiteral("the scene \"%1\" has more than one scope").arg(into.Name()));
    scene = &into;
}

void ModuleApplication::Bind() {
    const QString type = QString::fromLatin1(metaObject()->className());
    const QString area = type.left(type.lastIndexOf(QLatin1String("::")));
    for (const QString& service : classes.Services) CheckNamespace(service, area, {"::Services"});
    for (const QString& system : classes.SystemClasses)
        CheckNamespace(system, area, {"::Systems", "::ViewResolvers", "::Scenes", "::UI"});
    classes.BindIn(GetScope());
}

void ModuleApplication::Resolve() {
    // What covers the whole app shows no world of its own.
    if (kind.type != &ApplicationLifetimeScope::staticMetaObject) GetScene().RootObject(SceneMounts::MainCameraName);
    GetScope().Get<SceneMounts>().UseScene(GetScene());
    started = classes.Systems(GetScope());
    GetScope().Get<SystemExecutor>().AddSystems(started);
    ApplicationStarted();
}

void ModuleApplication::StopApplication() {
    if (started.empty()) return;
    auto& executor = GetScope().Get<SystemExecutor>();
    for (ISystem* system : std::exchange(started, {})) Guarded("stop", [&] { executor.RemoveSystem(*system); });
}

FrameworkApplication::FrameworkApplication() : ModuleApplication({}) {}

void FrameworkApplication::Bind() {
    Scope& scope = GetScope();
    scope.Bind<EventBus>();
    scope.Bind<EntityDatabase>();
    scope.Bind<SystemExecutor>();
    scope.Bind<SceneManager>();
    scope.Bind<AudioManager>();
    scope.Bind<ScreenEntities>();
    scope.Bind<SceneMounts>();
    scope.Bind<UIManager>();
    scope.Bind<ScreenShotService>();
    scope.Bind<ScreenSets>();
    scope.Bind<Popups>();
    scope.Bind<FullScreens>();
    scope.Bind<WaitingScreen>();
    NetworkModule::Setup(scope);
    ResourceLoaderModule::Setup(scope);
    scope.Get<EntityDatabase>().CreateCollection(0);  // scenes and screens
}

void FrameworkApplication::Resolve() {
    auto& uiManager = GetScope().Get<UIManager>();
    GetScope().Get<SceneManager>().uiManager = &uiManager;
    auto& mounts = GetScope().Get<SceneMounts>();
    mounts.UseScene(GetScene());
    mounts.ProjectCanvas = &GetScene().RootObject(SceneMounts::UIRoot);
    const QString loading = QStringLiteral("LoadingImg");
    for (const auto& part : mounts.ProjectCanvas->Get(loading).Behaviours())
        if (auto* screen = dynamic_cast<LoadingInterface*>(part.data())) uiManager.loadingInter = screen;
    if (!uiManager.loadingInter) throw Fault(QStringLiteral("there is no loading screen at \"%1\"").arg(loading));
    GetScope().Get<AudioManager>().StartUp();
}

void FrameworkApplication::StopApplication() {
    for (const auto& scene : GetScope().Get<SceneManager>().LoadedScenes()) SceneLoader::End(*scene);
}

}  // namespace Tessaryn
