#include "tools/soundmaker/Band.h"

#include <fluidsynth.h>

#include <algorithm>
#include <memory>
#include <mutex>
#include <stdexcept>

Wave Band::Play(std::vector<Cue> cues, double seconds, bool inHall) const {
    // All bands draw on one store of samples, which breaks when two of them come and go at once.
    static std::mutex stage;
    const std::lock_guard alone(stage);
    for (int level : {FLUID_WARN, FLUID_INFO, FLUID_DBG}) fluid_set_log_function(level, nullptr, nullptr);
    const std::unique_ptr<fluid_settings_t, void (*)(fluid_settings_t*)> settings(new_fluid_settings(),
                                                                                  delete_fluid_settings);
    fluid_settings_setnum(settings.get(), "synth.sample-rate", Wave::Rate);
    fluid_settings_setnum(settings.get(), "synth.gain", 0.4);
    fluid_settings_setint(settings.get(), "synth.polyphony", 600);
    fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
    fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
    fluid_settings_setint(settings.get(), "synth.reverb.active", inHall);
    fluid_settings_setnum(settings.get(), "synth.reverb.room-size", 0.75);
    fluid_settings_setnum(settings.get(), "synth.reverb.damp", 0.35);
    fluid_settings_setnum(settings.get(), "synth.reverb.width", 0.9);
    fluid_settings_setnum(settings.get(), "synth.reverb.level", 0.75);
    const std::unique_ptr<fluid_synth_t, void (*)(fluid_synth_t*)> synth(new_fluid_synth(settings.get()),
                                                                         delete_fluid_synth);
    if (fluid_synth_sfload(synth.get(), soundfont.c_str(), 1) == FLUID_FAILED)
        throw std::runtime_error("can't read " + soundfont);

    std::stable_sort(cues.begin(), cues.end(), [](const Cue& a, const Cue& b) {
        return a.seconds != b.seconds ? a.seconds < b.seconds : a.kind < b.kind;
    });
    Wave wave(seconds);
    auto cue = cues.begin();
    constexpr std::size_t block = 64;
    for (std::size_t at = 0; at < wave.Length(); at += block) {
        for (; cue != cues.end() && cue->seconds * Wave::Rate < double(at + block); ++cue) switch (cue->kind) {
                case Cue::NoteOn:
                    fluid_synth_noteon(synth.get(), cue->channel, cue->number, cue->value);
                    break;
                case Cue::NoteOff:
                    fluid_synth_noteoff(synth.get(), cue->channel, cue->number);
                    break;
                case Cue::Control:
                    fluid_synth_cc(synth.get(), cue->channel, cue->number, cue->value);
                    break;
                case Cue::Program:
                    fluid_synth_program_change(synth.get(), cue->channel, cue->number);
                    break;
                case Cue::Bend:
                    fluid_synth_pitch_bend(synth.get(), cue->channel, cue->value);
                    break;
            }
        const int count = int(std::min(block, wave.Length() - at));
        fluid_synth_write_float(synth.get(), count, &wave[0][at], 0, 1, &wave[1][at], 0, 1);
    }
    return wave;
}
