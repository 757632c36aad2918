#include "engine/audio/AudioClip.h"

#include <SDL_mixer.h>

#include "engine/audio/Mixer.h"

namespace Tessaryn {

AudioClipRef AudioClip::Read(const QString& name, QByteArray file, Kind kind) {
    Mixer::Open();
    const std::shared_ptr<AudioClip> clip(new AudioClip);
    clip->name = name;
    clip->file = std::move(file);
    const auto bytes = [&] { return SDL_RWFromConstMem(clip->file.constData(), int(clip->file.size())); };

    clip->music = Mix_LoadMUS_RW(bytes(), 1);
    if (!clip->music) return nullptr;
    clip->seconds = Mix_MusicDuration(clip->music);
    if (kind == Kind::Music) return clip;

    Mix_FreeMusic(std::exchange(clip->music, nullptr));
    clip->sound = Mix_LoadWAV_RW(bytes(), 1);
    clip->file.clear();
    return clip->sound ? clip : nullptr;
}

AudioClip::~AudioClip() {
    if (!Mixer::IsOpen()) return;
    if (music) Mix_FreeMusic(music);
    if (sound) Mix_FreeChunk(sound);
}

}  // namespace Tessaryn
