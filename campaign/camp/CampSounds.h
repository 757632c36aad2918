#pragma once
#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// Lets a deed of the camp be heard, where the game is running.
inline void Hear(const char* sound) {
    using Project::Components::AudioManager;
    if (AudioManager::IsThere()) AudioManager::Instance().PlaySound(QLatin1String(sound));
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
