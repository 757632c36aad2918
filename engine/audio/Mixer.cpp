#include "engine/audio/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <atomic>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

std::atomic<bool> isOpen = false;

bool OpenDevice() {
    // 1024 samples are 23 ms: late enough for a phone, early enough for a finger.
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(Mixer::Rate, AUDIO_S16SYS, 2, 1024) == 0;
}

}  // namespace

Mixer& Mixer::Open() {
    static Mixer mixer;
    return mixer;
}

bool Mixer::IsOpen() {
    return isOpen;
}

Mixer::Mixer() {
    // Ctrl-C ends the game, it is no event of the sound library.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_APP_NAME, "Oathvane");
    if (!OpenDevice()) {
        LogInfo(QStringLiteral("no sound device: %1").arg(QLatin1String(SDL_GetError())));
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);  // whatever the player has set
        if (!OpenDevice()) LogError(QStringLiteral("no sound: %1").arg(QLatin1String(SDL_GetError())));
    }
    Mix_AllocateChannels(0);
    // The device is opened on a thread that ends with it, and what went wrong there was kept for that thread.
    SDL_TLSCleanup();
    isOpen = true;
}

Mixer::~Mixer() {
    isOpen = false;
    Mix_CloseAudio();
    Mix_Quit();
    SDL_Quit();
}

int Mixer::TakeChannel() {
    if (freeChannels.empty()) {
        Mix_AllocateChannels(channels + 1);
        return channels++;
    }
    const int channel = freeChannels.back();
    freeChannels.pop_back();
    return channel;
}

void Mixer::ReturnChannel(int channel) {
    Mix_HaltChannel(channel);
    freeChannels.push_back(channel);
}

}  // namespace Tessaryn
