#pragma once
#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// A sound of the battle, by its name.
inline void PlaySound(const char* name) {
    using Project::Components::AudioManager;
    if (AudioManager::IsThere()) AudioManager::Instance().PlaySound(QLatin1String(name));
}

/// A sound that is heard in rows: its takes alternate, since one that begins anew cuts itself off.
class AlternatingSound {
public:
    AlternatingSound(const char* name, int takes) : name(QLatin1String(name)), takes(takes) {}
    void Play() {
        last = last % takes + 1;
        PlaySound(qPrintable(name + QString::number(last)));
    }

private:
    QString name;
    int takes;
    int last = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
