#include "shell/Platform.h"

#include "engine/audio/AudioClips.h"
#include "engine/motion/Register.h"
#include "engine/utility/ProcessState.h"
#include "shell/Register.h"

namespace Tessaryn {

Platform::Platform(QQuickWindow& window, const QString& dataFolder)
    : canvas(loop, window), tweens(loop), assets(canvas, engine, dataFolder), loader(assets, canvas) {
    ProcessState::BeginAnew();
    RegisterMotion();
    RegisterShell();
    engine.addImportPath(dataFolder + "/qml");
    scope.BindExisting(loop);
    scope.BindExisting(engine);
    scope.BindExisting(canvas);
    scope.BindExisting(tweens);
    scope.BindExisting(assets);
    scope.BindExisting(assets.List());
    scope.BindExisting(loader);
    scope.Bind<AudioClips>();
}

Platform::~Platform() {
    tasks.End();
    loop.FinishDeletion();  // a screen or scene may have gone since the last step
    project.reset();
}

void Platform::Start(const QString& scene) {
    tasks.Run(LoadProject(scene));
}

Task<> Platform::LoadProject(QString scene) {
    project = co_await loader.Load(scene, &scope, SceneLoader::Place::AboveAll);
}

void Platform::Stop() {
    if (!project) return;
    loop.FinishDeletion();
    SceneLoader::End(*project);
    project.reset();
}

Scope& Platform::AppScope() const {
    if (!project) throw Fault(QStringLiteral("the game isn't running"));
    return project->GetScope();
}

}  // namespace Tessaryn
