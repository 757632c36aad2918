#include "shell/Register.h"

#include "engine/assets/EffectRecycler.h"
#include "engine/assets/PoolConfig.h"
#include "engine/audio/MixerGroup.h"
#include "engine/canvas/Register.h"
#include "run/save/SaveLoadService.h"
#include "shell/AnimationSelfDestroy.h"
#include "shell/AnimatorMono.h"
#include "shell/LoadingGameobject.h"
#include "shell/ModuleApplication.h"
#include "shell/audio/AudioTrigger.h"
#include "shell/audio/FrameworkAudio.h"

namespace Tessaryn {

void RegisterShell() {
    [[maybe_unused]] static const bool known = [] {
        RegisterType<ApplicationLifetimeScope>("ApplicationLifetimeScope");
        RegisterType<LoginLifetimeScope>("LoginLifetimeScope");
        RegisterType<MainLifetimeScope>("MainLifetimeScope");
        RegisterType<WorldLifetimeScope>("WorldLifetimeScope");
        RegisterType<BattleLifetimeScope>("BattleLifetimeScope");
        RegisterType<FrameworkApplication>("FrameworkApplication");
        RegisterType<AnimationSelfDestroy>("AnimationSelfDestroy");
        RegisterType<AnimatorMono>("AnimatorMono");
        RegisterType<EffectRecycler>("EffectRecycler");
        RegisterType<Pool>("Pool");
        RegisterType<PoolConfig>("PoolConfig");
        RegisterType<LoadingGameobject>("LoadingGameobject");
        RegisterAudio();
        RegisterType<ButtonSound>("ButtonSound");
        RegisterType<Oathvane::Game::Project::Components::AudioManager>("AudioManager");
        RegisterType<Oathvane::Game::Project::Components::AudioTrigger>("AudioTrigger");
        RegisterType<Oathvane::Game::Project::Components::SoundStep>("SoundStep");
        return true;
    }();
}

}  // namespace Tessaryn
