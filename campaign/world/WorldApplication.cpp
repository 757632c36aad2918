#include "campaign/world/WorldApplication.h"

#include "campaign/calendar/CalendarViewModel.h"
#include "campaign/camp/CampClasses.h"
#include "campaign/events/RandomEventUIViewModel.h"
#include "campaign/map/MapUIViewModel.h"
#include "campaign/world/WorldScene.h"
#include "engine/assets/AddressableAssetPool.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::World {

namespace {

/// In the order in which the systems start. Rooms of the campaign add their own lists.
using WorldClasses = Joined<ClassList<Services::RandomEventDisposeService, Systems::WorldScene, UI::MapUIViewModel,
                                      UI::CalendarViewModel, UI::RandomEventUIViewModel>,
                            CampClasses>;

}  // namespace

WorldApplication::WorldApplication()
    : ModuleApplication(AreaClasses::Of<WorldClasses>(), ScopeOfKind<WorldLifetimeScope>()) {}

void WorldApplication::Resolve() {
    // First of all: what its screens take is in the making when they come.
    GetScope().Get<AddressableAssetPool>().Initialize(GetScene().RootObject(QStringLiteral("PoolMount")));
    ModuleApplication::Resolve();
}

void WorldApplication::ApplicationStarted() {
    auto& uiManager = GetScope().Get<UIManager>();
    // The status bar keeps its way out.
    uiManager.ShowUIWithUIStack(QStringLiteral("StatusUI"), UIManager::PermanentTop, nullptr, nullptr, {true});
    uiManager.ShowUIWithUIStack(QStringLiteral("MapUI"), UIManager::StackUI);
}

}  // namespace Tessaryn::Oathvane::Game::World
