#include "menus/login/LoginApplication.h"

#include "menus/login/LoginScene.h"
#include "menus/login/LoginUIViewModel.h"
#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::Login {

using Project::Components::AudioConst;
using LoginClasses = ClassList<Systems::LoginScene, UI::LoginUIViewModel>;

LoginApplication::LoginApplication()
    : ModuleApplication(AreaClasses::Of<LoginClasses>(), ScopeOfKind<LoginLifetimeScope>()) {}

void LoginApplication::ApplicationStarted() {
    Project::Components::AudioManager::Instance().PlayMusic(AudioConst::MusicConst::MainSceneMusic);
}

}  // namespace Tessaryn::Oathvane::Game::Login
