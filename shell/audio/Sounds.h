#pragma once
#include "shell/audio/AudioManager.h"

/// Sounds that screens play from code. Outside the running game they are silent.
namespace Tessaryn::Oathvane::Game {

inline void PlaySound(const QString& name) {
    using Project::Components::AudioManager;
    if (AudioManager::IsThere()) AudioManager::Instance().PlaySound(name);
}
inline void PlayMusic(const char* name) {
    using Project::Components::AudioManager;
    if (AudioManager::IsThere()) AudioManager::Instance().PlayMusic(QLatin1String(name));
}

/// A sound that is heard in rows: its takes alternate, since one that begins anew cuts itself off.
class AlternatingSound {
public:
    AlternatingSound(const char* name, int takes) : name(QLatin1String(name)), takes(takes) {}
    void Play() {
        last = last % takes + 1;
        PlaySound(name + QString::number(last));
    }

private:
    QString name;
    int takes;
    int last = 0;
};

}  // namespace Tessaryn::Oathvane::Game
