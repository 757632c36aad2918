#include "tests/sounds/Recording.h"

#include <ebur128.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace {

auto Meter(const Recording& recording, int mode) {
    const auto end = [](ebur128_state* state) { ebur128_destroy(&state); };
    return std::unique_ptr<ebur128_state, decltype(end)>(ebur128_init(2, unsigned(recording.rate), mode), end);
}

}  // namespace

Recording::Recording(const std::string& file) {
    OggVorbis_File ogg;
    if (ov_fopen(file.c_str(), &ogg)) throw std::runtime_error("can't read " + file);
    rate = int(ov_info(&ogg, -1)->rate);
    float** sides = nullptr;
    int part = 0;
    for (long count; (count = ov_read_float(&ogg, &sides, 4096, &part)) > 0;)
        for (long i = 0; i < count; ++i)
            for (int side : {0, 1}) samples.push_back(sides[side][i]);
    const auto number = [&](const char* name) {
        const char* text = vorbis_comment_query(ov_comment(&ogg, -1), name, 0);
        return text ? std::stoul(text) : 0;
    };
    loopStart = number("LOOPSTART");
    loopLength = number("LOOPLENGTH");
    ov_clear(&ogg);
}

double Recording::Loudness() const {
    const auto meter = Meter(*this, EBUR128_MODE_I);
    ebur128_add_frames_float(meter.get(), samples.data(), Length());
    double loudness = 0;
    ebur128_loudness_global(meter.get(), &loudness);
    return loudness;
}

double Recording::LoudestMoment() const {
    const auto meter = Meter(*this, EBUR128_MODE_M);
    const std::size_t hop = std::size_t(rate / 100);
    auto padded = samples;
    padded.resize((Length() + std::size_t(rate) * 2 / 5) / hop * hop * 2);
    double loudest = -HUGE_VAL;
    for (std::size_t i = 0; i < padded.size(); i += 2 * hop) {
        ebur128_add_frames_float(meter.get(), &padded[i], hop);
        double now = 0;
        ebur128_loudness_momentary(meter.get(), &now);
        loudest = std::max(loudest, now);
    }
    return loudest;
}

double Recording::Peak() const {
    float peak = 0;
    for (float sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
}
