#include "menus/main/MainSceneApplication.h"

#include "engine/assets/Assets.h"
#include "menus/journey/MainRoleSelectViewModel.h"
#include "menus/main/OpenGameViewModel.h"
#include "menus/talents/CultivateUIViewModel.h"
#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::Main {

using Project::Components::AudioConst;
using MainClasses = ClassList<UI::OpenGameViewModel, UI::MainRoleSelectViewModel, UI::CultivateUIViewModel>;

MainSceneApplication::MainSceneApplication()
    : ModuleApplication(AreaClasses::Of<MainClasses>(), ScopeOfKind<MainLifetimeScope>()) {}

void MainSceneApplication::ApplicationStarted() {
    GetScope().Get<UIManager>().ShowUIWithUIStack(QStringLiteral("OpenGameUI"), UIManager::StackUI);
    for (const char* next : {"CultivateUI.prefab", "MainRoleSelectUI.prefab"})
        GetScope().Get<Assets>().LookAhead(QStringLiteral("template"), QLatin1String(next));
    Project::Components::AudioManager::Instance().PlayMusic(AudioConst::MusicConst::MainSceneMusic);
}

}  // namespace Tessaryn::Oathvane::Game::Main
