#include "shell/audio/AudioManager.h"

#include "run/save/SaveLoadService.h"
#include "tables/BG_Settings.h"
#include "tables/BG_SystemData.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

namespace {

constexpr double StartUpSeconds = 0.5;

BG_Settings& Settings() {
    const auto settings = BG_SystemData::GetEntity(0).f_Settings();
    if (settings.isEmpty()) throw Fault(QStringLiteral("the profile has no settings"));
    return *settings.first();
}

}  // namespace

void AudioSourceInfo::Init(const QString& clipName, AudioSource& source, bool loop, bool additivity, bool affectMusic) {
    ClipName = clipName;
    Audio = &source;
    Loop = loop;
    Additivity = additivity;
    AffectMusic = affectMusic;
    IsPlaying = true;
}

void AudioSourceInfo::Release() {
    ClipName = QStringLiteral("");
    IsPlaying = false;
    if (Audio) Audio->SetClip(nullptr);
    Loop = Additivity = AffectMusic = false;
}

AudioManager* AudioManager::instance = nullptr;

AudioManager::AudioManager(QObject* parent) : Behaviour(parent) {}

AudioManager::~AudioManager() {
    if (instance == this) instance = nullptr;
}

void AudioManager::Inject(Services::SaveLoadService& service, AudioClips& source) {
    saveLoadService = &service;
    clips = &source;
}

AudioManager& AudioManager::Instance() {
    if (!instance) throw Fault(QStringLiteral("there is no audio manager: the scene \"Project\" holds it"));
    return *instance;
}

void AudioManager::Created() {
    instance = this;
    AudioListener::Prepare();
    SettingMuste(true);
    // By then the profile has been loaded.
    startUp = Loop().After(StartUpSeconds, [this] {
        SetMusicVolume(Settings().f_MusicVolume());
        SetSoundVolume(Settings().f_SoundVolume());
    });
}

// ---- music

void AudioManager::PlayMusic(const QString& address) {
    const QString name = AudioClips::NameOf(address);
    if (name == currentMusicName) return;
    const auto ready = readyMusicClips.find(name);
    if (ready != readyMusicClips.end()) return SwitchMusic(name, ready->second);

    readyMusicClips[name] = nullptr;
    clips->Load(address, AudioClip::Kind::Music, [self = QPointer(this), name](const AudioClips::Answer& answer) {
        if (self && answer) self->MusicLoaded(name, *answer);
    });
}

void AudioManager::MusicLoaded(const QString& name, const AudioClipRef& clip) {
    if (!clip) return LogError(QStringLiteral("There are not music in ") + name);
    if (!currentMusic) {
        currentMusic = &MakeSource("MusicGB");
        currentMusic->SetLoop(true);
        currentMusic->IgnoreListener(true);
    }
    readyMusicClips[clip->Name()] = clip;
    SwitchMusic(clip->Name(), clip);
}

void AudioManager::SwitchMusic(const QString& name, const AudioClipRef& clip) {
    currentMusicName = name;
    if (!currentMusic) return;
    currentMusic->SetClip(clip);
    currentMusic->SetVolume(musicV);
    if (isMusic) currentMusic->Play();
}

void AudioManager::SetIsMusic(bool on) {
    isMusic = on;
    on ? ReplayActiveMusic() : PuaseActiveMusic();
}

void AudioManager::PuaseActiveMusic() {
    if (currentMusic) currentMusic->Pause();
}

void AudioManager::ReplayActiveMusic() {
    if (currentMusic) currentMusic->Play();
}

// ---- sounds

void AudioManager::PlaySound(const QString& address, bool affectMusic, bool loop, bool additivity) {
    if (!isVolume) return;
    const QString name = AudioClips::NameOf(address);
    const Entry entry = ChooseEntry(name, additivity);
    entry->ClipName = name;
    entry->Loop = loop;
    entry->Additivity = additivity;
    entry->AffectMusic = affectMusic;
    entry->Audio->SetLoop(loop);
    entry->Audio->Stop();  // the last samples of what it played before may still be on their way

    const auto ready = readySoundClips.find(name);
    if (ready != readySoundClips.end()) {
        entry->Audio->SetClip(ready->second);
        return Start(entry);
    }
    readySoundClips[name] = nullptr;
    entry->IsPlaying = true;
    clips->Load(address, AudioClip::Kind::Sound, [self = QPointer(this), name](const AudioClips::Answer& answer) {
        if (self && answer && *answer) self->SoundLoaded(name, *answer);
    });
}

/// Only one of those who wait for the clip is started.
void AudioManager::SoundLoaded(const QString& name, const AudioClipRef& clip) {
    const auto recorded = readySoundClips.find(clip->Name());
    if (recorded != readySoundClips.end()) recorded->second = clip;
    for (const Entry& entry : BusyEntries(name)) {
        if (entry->Audio->IsPlaying()) continue;
        entry->Audio->SetClip(clip);
        return Start(entry);
    }
}

/// A sound takes the place that it had before; if that is still busy, it is cut off there and starts in another one.
AudioManager::Entry AudioManager::ChooseEntry(const QString& name, bool additivity) {
    Entry chosen;
    bool isKnown = false;
    if (!additivity)
        for (const Entry& entry : audioInfoList) {
            if (entry->ClipName != name || !entry->Audio) continue;
            isKnown = true;
            if (!entry->IsPlaying) {
                chosen = entry;
            } else {
                entry->Audio->Stop();
                entry->IsPlaying = false;
            }
        }
    if (!isKnown)
        for (const Entry& entry : audioInfoList)
            if (!chosen && entry->Audio && !entry->IsPlaying) chosen = entry;
    if (chosen) return chosen;

    auto& source = MakeSource("Sound");
    audioInfoList.push_back(std::make_shared<AudioSourceInfo>());
    audioInfoList.back()->Audio = &source;
    audioInfoList.back()->IsPlaying = true;
    return audioInfoList.back();
}

void AudioManager::Start(const Entry& entry) {
    entry->IsPlaying = true;
    entry->Audio->SetVolume(soundV);
    entry->Audio->Play();
    soundCorotine = nextEnding++;
    if (const auto& clip = entry->Audio->Clip())
        endings[soundCorotine] = Loop().After(clip->Seconds(), [this, entry, ending = soundCorotine] {
            const auto ended = endings.extract(ending);
            SoundEnded(*entry);
        });
    if (entry->AffectMusic) PuaseActiveMusic();
    if (entry->Loop) loopAudioInfoDic.emplace(entry->ClipName, entry);
}

void AudioManager::SoundEnded(AudioSourceInfo& entry) {
    const bool goesOn = entry.IsPlaying && entry.Audio && entry.Audio->Loops();
    entry.IsPlaying = false;
    // Only others of its name keep the music waiting: under a sound that repeats it comes back after the first time.
    if (entry.AffectMusic && BusyEntries(entry.ClipName).empty()) ReplayActiveMusic();
    entry.IsPlaying = goesOn;
}

std::vector<AudioManager::Entry> AudioManager::BusyEntries(const QString& name) const {
    std::vector<Entry> busy;
    for (const Entry& entry : audioInfoList)
        if (entry->ClipName == name && entry->Audio && entry->IsPlaying) busy.push_back(entry);
    return busy;
}

void AudioManager::StopSound(const QString& address) {
    const QString name = AudioClips::NameOf(address);
    const auto busy = BusyEntries(name);
    if (busy.empty()) return;
    for (const Entry& entry : busy) {
        entry->Audio->Stop();
        entry->IsPlaying = false;
    }
    if (busy.front()->AffectMusic) {
        StopSoundCoroutine();
        ReplayActiveMusic();
    }
    loopAudioInfoDic.erase(name);
}

bool AudioManager::IsSoundPlaying(const QString& address) const {
    return !BusyEntries(AudioClips::NameOf(address)).empty();
}

void AudioManager::StopAllEffectSound() {
    for (const Entry& entry : audioInfoList) {
        if (entry->Audio) entry->Audio->Stop();
        entry->IsPlaying = false;
    }
}

void AudioManager::StopSoundCoroutine() {
    endings.erase(soundCorotine);
}

void AudioManager::PauseAllLoopSound() {
    for (const auto& [name, entry] : loopAudioInfoDic)
        if (entry->Audio) entry->Audio->Pause();
}

void AudioManager::ReplayAllLoopSound() {
    for (const auto& [name, entry] : loopAudioInfoDic)
        if (entry->Audio) entry->Audio->Play();
}

void AudioManager::StopAllLoopSound() {
    const auto looping = loopAudioInfoDic;
    for (const auto& [name, entry] : looping) StopSound(name);
}

// ---- volumes

void AudioManager::SettingMuste(bool isNotMute) {
    SetIsVolume(isNotMute);
    SetIsMusic(isNotMute);
}

void AudioManager::SetIsVolume(bool on) {
    isVolume = on;
    AudioListener::SetVolume(on ? 1 : 0);
}

void AudioManager::MuteAllVolum() {
    AudioListener::SetVolume(0);
    if (currentMusic) currentMusic->SetVolume(0);
}

void AudioManager::ResetAllVolum() {
    AudioListener::SetVolume(1);
    if (currentMusic) currentMusic->SetVolume(1);
}

void AudioManager::SetMusicVolume(float volume) {
    musicV = volume;
    if (currentMusic) currentMusic->SetVolume(volume);
    Store([volume](BG_Settings& settings) { settings.f_MusicVolume(volume); });
}

void AudioManager::SetSoundVolume(float volume) {
    soundV = volume;
    Store([volume](BG_Settings& settings) { settings.f_SoundVolume(volume); });
}

/// A volume that can't be kept still counts until the app ends.
template <class Write>
void AudioManager::Store(Write write) {
    try {
        write(Settings());
        saveLoadService->Save();
    } catch (const std::exception&) {
    }
}

// ----

AudioSource& AudioManager::MakeSource(const char* name) {
    auto* source = new AudioSource(this);
    source->setObjectName(QLatin1String(name));
    return *source;
}

void AudioManager::UnLoad() {
    if (currentMusic) currentMusic->SetClip(nullptr);
    for (const Entry& entry : audioInfoList) entry->Release();
    audioInfoList.clear();
    for (const auto& [name, entry] : loopAudioInfoDic) entry->Release();
    loopAudioInfoDic.clear();
    readyMusicClips.clear();
    readySoundClips.clear();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
