/*
 * Turns a raw mix into a finished file by filtering, evening out, echo, limiting, measuring and
 * writing. The processing methods change the samples in place, and their filters start from
 * silence at each call. Gains that follow the loudness are the same for both sides, so a sound
 * doesn't wander between them. Measuring and writing leave the wave alone and pass on a copy with
 * the sides interleaved.
 */
#include "tools/soundmaker/Wave.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <memory>
#include <stdexcept>

namespace {

std::vector<float> Interleaved(const Wave& wave) {
    std::vector<float> samples(wave.Length() * 2);
    for (std::size_t i = 0; i < wave.Length(); ++i)
        for (int side : {0, 1}) samples[2 * i + side] = wave[side][i];
    return samples;
}

// ebur128_destroy wants the address of the pointer, hence the wrapper. mode must cover what is
// asked of the meter later.
auto Meter(unsigned mode) {
    const auto end = [](ebur128_state* state) { ebur128_destroy(&state); };
    return std::unique_ptr<ebur128_state, decltype(end)>(ebur128_init(2, Wave::Rate, mode), end);
}

/// One echo that feeds itself, darker at each return.
struct Comb {
    std::vector<float> line;
    float back;
    std::size_t at = 0;
    float dark = 0;

    // back lets the echo fall to a thousandth, 60 dB, after seconds. 1116 samples last 0.0253 s,
    // so with 1 s a round keeps 0.001^0.0253 = 0.84.
    Comb(std::size_t length, double seconds)
        : line(length), back(float(std::pow(0.001, double(length) / Wave::Rate / seconds))) {}
    float Next(float in) {
        const float out = line[at];
        // What goes back into the line follows the echo slowly, so high tones lose more in a round
        // than low ones.
        dark += 0.6F * (out - dark);
        line[at] = in + back * dark;
        at = (at + 1) % line.size();
        return out;
    }
};

/// Smears an echo without colouring it.
struct Diffuser {
    std::vector<float> line;
    std::size_t at = 0;

    explicit Diffuser(std::size_t length) : line(length) {}
    float Next(float in) {
        // The two factors of 0.5 have to match: then tones of any pitch pass with equal strength
        // and only their timing is smeared.
        const float out = line[at] - 0.5F * in;
        line[at] = in + 0.5F * out;
        at = (at + 1) % line.size();
        return out;
    }
};

}  // namespace

void Wave::Amplify(double factor) {
    for (auto& side : sides)
        for (float& sample : side) sample *= float(factor);
}

void Wave::CutRumble() {
    const double keep = std::exp(-2 * M_PI * 30 / Rate);
    // One pass falls by 6 dB an octave, two by 12.
    for (int pass = 0; pass < 2; ++pass)
        for (auto& side : sides) {
            double last = 0, out = 0;
            for (float& sample : side) {
                out = keep * (out + sample - last);
                // Must keep the incoming sample before the next line overwrites it.
                last = sample;
                sample = float(out);
            }
        }
}

void Wave::Brighten() {
    // Each round adds a share of what lies above its pitch: far below 1800 Hz little changes, far
    // above 5000 Hz both shares count.
    for (const auto& [hertz, more] : {std::pair(1800.0, 0.5), std::pair(5000.0, 0.9)}) {
        const double follow = 1 - std::exp(-2 * M_PI * hertz / Rate);
        for (auto& side : sides) {
            double low = 0;
            for (float& sample : side) {
                low += follow * (sample - low);
                sample += float(more * (sample - low));
            }
        }
    }
}

void Wave::EvenOut(double share) {
    const std::size_t reach = std::min(SamplesOf(2), Length() / 2);
    // Running sums, so the power of a window is one subtraction however long it is. They are
    // complete before a sample changes, so the gains rest on the original.
    std::vector<double> power(Length() + 1);
    for (std::size_t i = 0; i < Length(); ++i)
        power[i + 1] = power[i] + double(sides[0][i]) * sides[0][i] + double(sides[1][i]) * sides[1][i];
    const double mean = power.back() / double(Length());
    for (std::size_t i = 0; i < Length(); ++i) {
        const std::size_t from = i > reach ? i - reach : 0;
        const std::size_t to = std::min(Length(), i + reach);
        const double around = (power[to] - power[from]) / double(to - from);
        // Halved because power goes with the square of the gain. With a share of 0.35, a passage
        // at a quarter of the mean power is raised by 4^0.175 = 1.27. The 1e-3 bounds the gain in
        // near silence.
        const double gain = std::pow(mean / std::max(around, mean * 1e-3), share / 2);
        for (auto& side : sides) side[i] *= float(gain);
    }
}

void Wave::AddRoom(double amount, double seconds) {
    if (amount <= 0) return;
    // Lengthened first, so that the echo has silence to ring out in.
    Resize(Length() + SamplesOf(seconds));
    for (int side : {0, 1}) {
        // The lines of the second side are 23 samples longer, so the two echoes differ and sound
        // wide.
        std::vector<Comb> combs;
        for (int length : {1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617})
            combs.emplace_back(length + 23 * side, seconds);
        std::vector<Diffuser> diffusers;
        for (int length : {556, 441, 341, 225}) diffusers.emplace_back(length + 23 * side);
        for (float& sample : sides[side]) {
            float echo = 0;
            for (auto& comb : combs) echo += comb.Next(sample);
            for (auto& diffuser : diffusers) echo = diffuser.Next(echo);
            // 0.12 brings the sum of eight combs back to about the size of one.
            sample += float(amount) * 0.12F * echo;
        }
    }
}

void Wave::Trim() {
    std::size_t end = Length();
    while (end > 0 && std::abs(sides[0][end - 1]) < 0.0005 && std::abs(sides[1][end - 1]) < 0.0005) --end;
    Resize(end);
    // The last sample becomes 0, so the cut doesn't click. A silent wave has shrunk to nothing and
    // skips the fade.
    const std::size_t fade = std::min<std::size_t>(end, SamplesOf(0.01));
    for (auto& side : sides)
        for (std::size_t i = 0; i < fade; ++i) side[end - 1 - i] *= float(i) / float(fade);
}

void Wave::Limit(double ceiling) {
    // The gain that each peak needs, held for as long as the window, then smoothed over the same window: so it is
    // there in time and moves slowly.
    const std::size_t window = SamplesOf(0.008);
    const auto needed = [&](std::size_t i) {
        const double peak = i < Length() ? std::max(std::abs(sides[0][i]), std::abs(sides[1][i])) : 0.0;
        return peak > ceiling ? ceiling / peak : 1.0;
    };
    // Candidates for the least gain in the window, rising from front to back: a new gain drives
    // out those before it that aren't lower, so the front is the least.
    std::deque<std::pair<std::size_t, double>> least;
    std::vector<double> held(Length() + window, 1);
    for (std::size_t i = 0; i < held.size(); ++i) {
        const double gain = needed(i);
        while (!least.empty() && least.back().second >= gain) least.pop_back();
        least.emplace_back(i, gain);
        if (least.front().first + window < i) least.pop_front();
        held[i] = least.front().second;
    }
    double sum = 0;
    for (std::size_t i = 0; i < window; ++i) sum += held[i];
    for (std::size_t i = 0; i < Length(); ++i) {
        // The sum now covers held[i + 1] to held[i + window]. Each of these looked back as far as
        // i, so none is above the gain that sample i needs, and neither is their mean.
        sum += held[i + window] - held[i];
        for (auto& side : sides) side[i] *= float(std::min(1.0, sum / double(window)));
    }
}

double Wave::Loudness() const {
    const auto meter = Meter(EBUR128_MODE_I);
    ebur128_add_frames_float(meter.get(), Interleaved(*this).data(), Length());
    double loudness = 0;
    ebur128_loudness_global(meter.get(), &loudness);
    return loudness;
}

double Wave::LoudestMoment() const {
    const auto meter = Meter(EBUR128_MODE_M);
    auto samples = Interleaved(*this);
    const std::size_t hop = SamplesOf(0.01);
    // The added 0.4 s of silence let a shorter sound pass through the measuring window whole.
    // Rounding down to full hops loses only silence: 1000 samples become 42 * 441 = 18522.
    samples.resize((Length() + SamplesOf(0.4)) / hop * hop * 2);
    double loudest = -HUGE_VAL;
    for (std::size_t i = 0; i < samples.size(); i += 2 * hop) {
        ebur128_add_frames_float(meter.get(), &samples[i], hop);
        double now = 0;
        ebur128_loudness_momentary(meter.get(), &now);
        loudest = std::max(loudest, now);
    }
    return loudest;
}

void Wave::Write(const std::string& file, double quality, std::size_t loopStart, std::size_t loopLength) const {
    std::string command = "ffmpeg -loglevel error -f f32le -ar " + std::to_string(Rate) +
                          " -ac 2 -i - -fflags +bitexact" + " -flags:a +bitexact -c:a libvorbis -q:a " +
                          std::to_string(quality);
    if (loopLength)
        command +=
            " -metadata LOOPSTART=" + std::to_string(loopStart) + " -metadata LOOPLENGTH=" + std::to_string(loopLength);
    FILE* const pipe = popen((command + " -y '" + file + "'").c_str(), "w");
    const auto samples = Interleaved(*this);
    const bool isSent = pipe && fwrite(samples.data(), sizeof(float), samples.size(), pipe) == samples.size();
    // pclose stands before isSent, so that ffmpeg is waited for even when the sending failed.
    if (!pipe || pclose(pipe) != 0 || !isSent) throw std::runtime_error("can't write " + file);
}
