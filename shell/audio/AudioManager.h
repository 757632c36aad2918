#pragma once
#include <map>
#include <memory>
#include <vector>

#include "engine/audio/AudioClips.h"
#include "engine/audio/AudioSource.h"
#include "engine/canvas/Behaviour.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
class SaveLoadService;
}

namespace Tessaryn::Oathvane::Game::Project::Components {

/// Addresses of what code itself plays.
struct AudioConst {
    struct MusicConst {
        static constexpr auto MainSceneMusic = "MainSceneMusic";
        static constexpr auto WorldSceneMusic1 = "BigMap1";
        static constexpr auto WorldSceneMusic2 = "BigMap2";
        static constexpr auto CampMusic = "CampMusic";
        static constexpr auto BattleMusic1 = "BattleMusic";
        static constexpr auto BattleMusic2 = "BattleMusic";
    };
    struct SoundConst {
        static constexpr auto DefaultButton = "DefaultBtnSound";
        static constexpr auto Silence = "SpaceAudio.wav";
        static constexpr auto AchieveFlags = "AchieveFlags.mp3";  // nobody plays it
    };
};

/// One place in the pool of sounds.
struct AudioSourceInfo {
    QString ClipName;
    bool IsPlaying = false;  ///< taken; not the same as being heard
    QPointer<AudioSource> Audio;
    bool Loop = false;
    bool Additivity = false;
    bool AffectMusic = false;

    void Init(const QString& clipName, AudioSource& source, bool loop, bool additivity, bool affectMusic);
    void Release();
};

/// The game's music and sounds: one piece of music at a time, any number of short sounds, each asked for by its
/// address. It sits in the scene "Project" and lives as long as the app.
///
/// Its two volumes belong to the profile: every change saves the game. They are 0 for the first half second, until
/// the profile has been read.
class AudioManager : public Behaviour {
    Q_OBJECT

public:
    explicit AudioManager(QObject* parent = nullptr);
    ~AudioManager() override;
    void Inject(Services::SaveLoadService& saveLoadService, AudioClips& clips);

    static AudioManager& Instance();
    /// False in scenes that are shown by themselves, outside the running game.
    static bool IsThere() { return instance; }

    /// Does nothing for the music that is current, even while it is paused. Another one takes its place at once.
    void PlayMusic(const QString& address);
    /// A sound that plays already is cut off and starts anew, unless `additivity` is set: then both are heard.
    /// `affectMusic` pauses the music for as long as the sound lasts.
    void PlaySound(const QString& address, bool affectMusic = false, bool loop = false, bool additivity = false);
    void StopSound(const QString& address);
    bool IsSoundPlaying(const QString& address) const;

    /// Whether music may play: false pauses it, true lets it play on.
    bool IsMusic() const { return isMusic; }
    void SetIsMusic(bool on);
    /// Whether sounds may play.
    bool IsVolume() const { return isVolume; }
    void SetIsVolume(bool on);
    void SettingMuste(bool isNotMute);

    /// 0 is silent, 1 is full. A change is heard at once and saved.
    float MusicVolume() const { return musicV; }
    void SetMusicVolume(float volume);
    /// Counts for the sounds that start from now on.
    float SoundVolume() const { return soundV; }
    void SetSoundVolume(float volume);

    void PuaseActiveMusic();
    void ReplayActiveMusic();
    void StopAllEffectSound();
    void StopSoundCoroutine();
    void MuteAllVolum();
    void ResetAllVolum();
    void PauseAllLoopSound();
    void ReplayAllLoopSound();
    void StopAllLoopSound();
    /// Lets go of every clip.
    void UnLoad();

protected:
    void Created() override;

private:
    using Entry = std::shared_ptr<AudioSourceInfo>;

    void SwitchMusic(const QString& name, const AudioClipRef& clip);
    void MusicLoaded(const QString& name, const AudioClipRef& clip);
    void SoundLoaded(const QString& name, const AudioClipRef& clip);
    Entry ChooseEntry(const QString& name, bool additivity);
    void Start(const Entry& entry);
    void SoundEnded(AudioSourceInfo& entry);
    std::vector<Entry> BusyEntries(const QString& name) const;
    AudioSource& MakeSource(const char* name);
    template <class Write>
    void Store(Write write);

    static AudioManager* instance;

    Services::SaveLoadService* saveLoadService = nullptr;
    AudioClips* clips = nullptr;

    QString currentMusicName = QStringLiteral("");
    QPointer<AudioSource> currentMusic;
    // None while a clip loads, and for ever after that has failed.
    std::map<QString, AudioClipRef> readyMusicClips;
    std::map<QString, AudioClipRef> readySoundClips;
    std::vector<Entry> audioInfoList;
    std::map<QString, Entry> loopAudioInfoDic;

    std::map<int, Subscription> endings;  // of sounds, by the order of their starts
    int soundCorotine = 0;                // the ending of the sound started last
    int nextEnding = 1;
    Subscription startUp;

    bool isMusic = false;
    bool isVolume = false;
    float musicV = 0;
    float soundV = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
