#include "engine/audio/AudioSource.h"

#include <SDL_mixer.h>

#include <future>

#include "engine/audio/Mixer.h"
#include "engine/audio/MixerGroup.h"

namespace Tessaryn {

namespace {

float listenerVolume = 1;
bool listenerPaused = false;
bool listenerAway = false;

std::vector<AudioSource*>& Sources() {
    static std::vector<AudioSource*> sources;
    return sources;
}

}  // namespace

AudioSource::AudioSource(QObject* parent) : QObject(parent) {
    Sources().push_back(this);
}

AudioSource::~AudioSource() {
    Stop();
    if (channel >= 0) Mixer::Open().ReturnChannel(channel);
    std::erase(Sources(), this);
}

void AudioSource::SetClip(AudioClipRef next) {
    Stop();
    clip = std::move(next);
}

void AudioSource::Play() {
    if (!clip || IsPlaying()) return;
    auto& mixer = Mixer::Open();
    const bool goesOn = std::exchange(paused, false) && (clip->sound || mixer.musicSource == this);
    if (clip->music) mixer.musicSource = this;
    if (clip->sound && channel < 0) channel = mixer.TakeChannel();
    Fit();  // the volume before the first sample
    if (goesOn) return;
    if (clip->music)
        Mix_PlayMusic(clip->music, loop ? -1 : 1);
    else
        Mix_PlayChannel(channel, clip->sound, loop ? -1 : 0);
    Fit();  // and the pause, which counts for what plays only
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    paused = true;
    Fit();
}

void AudioSource::Stop() {
    paused = false;
    if (!clip) return;
    if (clip->sound) {
        if (channel >= 0) Mix_HaltChannel(channel);
    } else if (auto& mixer = Mixer::Open(); mixer.musicSource == this) {
        Mix_HaltMusic();
        mixer.musicSource = nullptr;
    }
}

bool AudioSource::IsPlaying() const {
    if (!clip || paused) return false;
    if (clip->sound) return channel >= 0 && Mix_Playing(channel);
    return Mixer::Open().musicSource == this && Mix_PlayingMusic();
}

void AudioSource::SetVolume(float next) {
    volume = next;
    Fit();
}

void AudioSource::SetOutput(const AudioMixerGroup* group) {
    output = group;
    Fit();
}

void AudioSource::IgnoreListener(bool on) {
    ignoresListener = on;
    Fit();
}

/// Makes what is heard follow the settings.
void AudioSource::Fit() {
    if (!clip) return;
    const float heard = volume * (output ? output->Gain() : 1) * (ignoresListener ? 1 : listenerVolume);
    const int level = int(std::clamp(heard, 0.0F, 1.0F) * MIX_MAX_VOLUME + 0.5F);
    const bool still = paused || listenerAway || (listenerPaused && !ignoresListener);
    if (clip->sound && channel >= 0) {
        Mix_Volume(channel, level);
        still ? Mix_Pause(channel) : Mix_Resume(channel);
    } else if (clip->music && Mixer::Open().musicSource == this) {
        Mix_VolumeMusic(level);
        still ? Mix_PauseMusic() : Mix_ResumeMusic();
    }
}

float AudioListener::Volume() {
    return listenerVolume;
}

void AudioListener::SetVolume(float volume) {
    listenerVolume = volume;
    FitAll();
}

bool AudioListener::IsPaused() {
    return listenerPaused;
}

void AudioListener::SetPaused(bool on) {
    listenerPaused = on;
    FitAll();
}

void AudioListener::SetAway(bool on) {
    listenerAway = on;
    FitAll();
}

void AudioListener::FitAll() {
    for (auto* source : Sources()) source->Fit();
}

void AudioListener::Prepare() {
    static const auto opened = std::async(std::launch::async, [] { Mixer::Open(); });
}

}  // namespace Tessaryn
