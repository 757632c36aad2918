#pragma once
#include "engine/audio/AudioClips.h"
#include "engine/audio/AudioSource.h"
#include "engine/canvas/Behaviour.h"
#include "engine/entities/EntityDatabase.h"

namespace Tessaryn {

struct AudioMixerGroup;

/// Background music as an entity; `MusicViewResolver` plays it.
struct MusicComponent {
    QString Name;
    bool IsMp3 = false;  ///< "Name.mp3", else "Name.wav"
};

/// The mixer's volumes on this device, and sounds for screens that have none of their own. The game's own music and
/// sounds belong to `Components::AudioManager`; both can be heard together.
///
/// Its sounds come from an object whose parts say what they play:
///
///     Item { objectName: "BackgroundMusic"; AudioSource { loop: true } }
///     Item { objectName: "UIOpenEffect"; AudioSource { sound: "PageTurn" } }
///     Item { objectName: "UICloseEffect"; … } Item { objectName: "ButtonClickEffect"; … } Item { objectName:
///     "CommonEffect"; … }
///
/// While it is given none it is silent.
class AudioManager {
public:
    AudioManager(EntityDatabase& database, AudioClips& clips) : entities(database.GetCollection(0)), clips(clips) {}
    QPointer<Node> AudioRoot;

    /// The volumes of the mixer's groups as they were left. Part of the app's start.
    void StartUp();

    /// In decibels: 0 is full, -80 and less is off. Heard at once, and kept on this device.
    void SetMusicVolume(float decibels);
    void SetSoundEffectVolume(float decibels);
    void SetVoiceVolume(float decibels);
    bool IsMusicOn() const;
    bool IsSoundEffectOn() const;
    bool IsVoiceOn() const;

    /// In place of what played before.
    void PlayBackgroundMusic(const QString& name, bool isMp3 = false);
    void StopBackgroundMusic();
    void PlayUIOpen();
    void PlayUIClose();
    void PlayButtonClick();
    void PlayClip(const QString& address);

private:
    AudioSource* SourceOf(const char* part) const;
    void Play(AudioSource* source, const QString& address);

    EntityCollection& entities;
    AudioClips& clips;
    int music = 0;  // the entity's number
};

/// Lets the button of its object be heard.
class ButtonSound : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void Inject(AudioManager& manager) { audio = &manager; }

protected:
    void Started() override;

private:
    AudioManager* audio = nullptr;
    Subscription click;
};

}  // namespace Tessaryn
