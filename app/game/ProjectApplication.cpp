#include "app/game/ProjectApplication.h"

#include <QQuickWindow>
#include <QScreen>

#include "app/game/InstalledStore.h"
#include "battle/rules/ProjectClasses.h"
#include "campaign/map/MapMarginSystem.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/audio/AudioClips.h"
#include "engine/canvas/CoordinateUtility.h"
#include "menus/MenuClasses.h"
#include "shell/Modules.h"
#include "shell/SceneSystems.h"
#include "shell/audio/MusicViewResolver.h"
#include "shell/resolvers/DefaultUIViewResolver.h"
#include "shell/resolvers/TopmostUIViewResolver.h"
#include "tables/BG_BasicData.h"
#include "tales/TaleClasses.h"

namespace Tessaryn::Oathvane::Game::Project {

namespace {

constexpr double LogoSeconds = 6;
constexpr int ShortRun = 5;  // a run of so few days is not worth a save at the end

/// In the order in which the systems start, which is the order in which they hear events. Each room names its own
/// classes; what shows the screens comes last.
using ProjectClasses = Joined<ClassList<SceneSystem, MusicViewResolver, SceneViewResolverSystem>, ProjectRules,
                              TaleClasses, ClassList<Systems::MapMarginSystem>, MenuScreens,
                              ClassList<DefaultUIViewResolver, PooledUIViewResolver, TopmostUIViewResolver>>;

}  // namespace

ProjectApplication::ProjectApplication() : ModuleApplication(AreaClasses::Of<ProjectClasses>()) {}

void ProjectApplication::Bind() {
    Scope& scope = GetScope();
    GameModule::Setup(scope);
    scope.Bind<AudioClips>();
    scope.Bind<InstalledStore>();
    scope.BindAs<StorePlatform, InstalledStore>();
    scope.Bind<StoreSettingsOfBuild>();
    scope.BindAs<StoreSettings, StoreSettingsOfBuild>();
    scope.BindAs<Services::LessonState, Services::TeachingService>();
    scope.BindAs<Services::RelicTotals, Services::HolyRelicDataService>();
    ModuleApplication::Bind();

    // No thing is kept there, but services ask for it.
    scope.Get<EntityDatabase>().CreateCollection(1);
}

void ProjectApplication::ApplicationStarted() {
    Scope& scope = GetScope();
    const QScreen& screen = *Canvas::Current().Window().screen();
    CoordinateUtility::SetScreenWidthAndHeight((QSizeF(screen.size()) * screen.devicePixelRatio()).toSize());
    auto& sceneManager = scope.Get<SceneManager>();
    sceneManager.AddScene(QStringLiteral("LogoScene"));
    disposables += Loop().After(LogoSeconds, [this, &scope, &sceneManager] {
        sceneManager.RemoveScene(QStringLiteral("LogoScene"));
        scope.Get<UIManager>().PressinSceneStack(
            QStringLiteral("Login"), true, [&scope] { scope.Get<Services::SaveLoadService>().TellPlayerFromNowOn(); });
        scope.Get<AddressableAssetPool>().Initialize(GetScene().RootObject(QStringLiteral("PoolMount")));
    });
    scope.Get<Services::SaveLoadService>().Load();
}

void ProjectApplication::StopApplication() {
    Guarded("the save at the end", [this] { SaveRun(GetScope()); });
    disposables.Empty();
    ModuleApplication::StopApplication();
}

void ProjectApplication::SaveRun(Scope& scope) {
    auto& saves = scope.Get<Services::SaveLoadService>();
    const BG_Player* run = BG_Player::FindEntity();
    const auto basics = run ? run->f_BasicData() : QList<BG_BasicData*>();
    if (!basics.isEmpty() && basics.first()->f_Date() > ShortRun) saves.Save();
    saves.Finish();
}

}  // namespace Tessaryn::Oathvane::Game::Project
