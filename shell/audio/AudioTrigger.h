#pragma once
#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// Gives a button its sound: `AudioTrigger { id: sound } Button { onClicked: sound.PlayBtnSound() }`.
class AudioTrigger : public QObject {
    Q_OBJECT

public:
    using QObject::QObject;
    Q_INVOKABLE void PlayBtnSound() {
        if (AudioManager::IsThere()) AudioManager::Instance().PlaySound(AudioConst::SoundConst::DefaultButton);
    }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
