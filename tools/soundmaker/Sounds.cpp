/*
 * Builds one sound by mixing the layers of a recipe into a single wave. MakeSound goes through the
 * list in order: a Layer makes its wave with the Band or by arithmetic, shapes it in Finish and
 * adds it with Mix, while silence and room work on what has been mixed so far. One Chance, seeded
 * by the take, runs through the whole recipe, so a take can be repeated, and a draw that is added
 * or moved changes what comes after it.
 */
#include "tools/soundmaker/Sounds.h"

#include <cmath>
#include <random>
#include <stdexcept>

namespace {

/// A value that may slide from one number to another while a layer sounds.
struct Slide {
    double from;
    double to;

    // Equal times cover equal intervals, as ears expect of a pitch: from 200 to 800 it is 400
    // halfway. Neither end may be 0.
    double At(double place) const { return from * std::pow(to / from, place); }
    Slide operator*(double factor) const { return {from * factor, to * factor}; }
};

Slide SlideOf(const YAML::Node& node, double otherwise) {
    if (!node) return {otherwise, otherwise};
    if (node.IsSequence()) return {node[0].as<double>(), node[1].as<double>()};
    return {node.as<double>(), node.as<double>()};
}

class Chance {
public:
    explicit Chance(unsigned seed) : random(seed) { random.discard(20); }
    // A draw is spent even where both bounds are equal, so a spread of 0 in a recipe doesn't shift
    // the later draws.
    double Between(double from, double to) { return from + (to - from) * double(random()) / 4294967296.0; }

private:
    std::mt19937 random;
};

/// Lets through what lies between two pitches, falling by 24 dB an octave.
class Band24 {
public:
    // Two stages cut below low and two above high, each by 12 dB an octave. They remember what
    // went through, so each side of a wave needs its own filter.
    float Next(float in, double low, double high) {
        for (int i = 0; i < 2; ++i) in = float(stages[i].Next(in, low, false));
        for (int i = 2; i < 4; ++i) in = float(stages[i].Next(in, high, true));
        return in;
    }

private:
    struct Stage {
        double a = 0;
        double b = 0;
        double Next(double in, double pitch, bool keepsLow) {
            // At these limits the stage steps aside, which makes 20 and 20000 mean no filter.
            if (keepsLow ? pitch >= 20000 : pitch <= 20) return in;
            // The tangent grows without bound towards half the sample rate, 22050 Hz, hence the
            // cap.
            const double g = std::tan(M_PI * std::min(pitch, 20000.0) / Wave::Rate);
            constexpr double damping = 1.414;
            // Solved for the present sample, with a and b as the memory of two integrators. band
            // and low must be taken from the old values before these are renewed.
            const double high = (in - (damping + g) * a - b) / (1 + g * (g + damping));
            const double band = g * high + a;
            a = g * high + band;
            const double low = g * band + b;
            b = g * band + low;
            return keepsLow ? low : high;
        }
    };
    Stage stages[4];
};

double Shape(const std::string& shape, double turn) {
    // floor rather than a cast, as modulation can push turn below 0: -0.25 becomes 0.75.
    const double place = turn - std::floor(turn);
    if (shape == "triangle") return 1 - 4 * std::abs(place - 0.5);
    if (shape == "saw") return 2 * place - 1;
    if (shape == "square") return place < 0.5 ? 1 : -1;
    return std::sin(2 * M_PI * place);
}

int KeyOf(const std::string& note) {
    // The place of a letter is its distance from C in semitones, with blanks for the black keys:
    // A4 is 12 * (4 + 1) + 9 = 69, and C#4 is 61.
    const std::string names = "C D EF G A B";
    const auto step = names.find(note.at(0));
    if (step == std::string::npos) throw std::runtime_error("no note " + note);
    const int sharp = note.at(1) == '#' ? 1 : 0;
    return 12 * (std::stoi(note.substr(1 + sharp)) + 1) + int(step) + sharp;
}

class Layer {
public:
    Layer(const YAML::Node& recipe, Chance& chance) : recipe(recipe), chance(chance) {
        // Length strays by up to 6% and tuning by up to half a semitone, once for the layer: its
        // copies share both.
        seconds = Number("for", 0.3) * chance.Between(0.94, 1.06);
        tune = std::pow(2, chance.Between(-1, 1) * 0.5 / 12);
    }

    void AddTo(Wave& wave, const Band& band) {
        const int times = int(Number("times", 1));
        const double vary = Number("vary", times > 1 ? 3 : 0);
        for (int i = 0; i < times; ++i) {
            double at = Number("at", 0);
            if (times > 1) at += recipe["step"] ? i * Number("step", 0) : chance.Between(0, Number("over", 0.3));
            const double pitch = tune * std::pow(2, chance.Between(-vary, vary) / 12);
            // In decibels. Repeated copies lie up to 6 dB below full and then change by their
            // number; a single one strays by 0.7 at most.
            const double fade = times > 1 ? chance.Between(-6, 0) + i * Number("fade", 0) : chance.Between(-0.7, 0.7);
            const double spread = Number("spread", times > 1 ? 0.5 : 0);
            const double side = std::clamp(Number("pan", 0) + chance.Between(-spread, spread), -1.0, 1.0);
            const double gain = std::pow(10, (Number("gain", 0) + fade) / 20);
            // Made afresh for each copy, so that noise and modes differ between them.
            Mix(wave, Make(band, pitch), at, gain, side);
        }
    }

private:
    double Number(const char* key, double otherwise) const {
        return recipe[key] ? recipe[key].as<double>() : otherwise;
    }
    std::string Word(const char* key, const char* otherwise) const { return recipe[key].as<std::string>(otherwise); }

    // The pitch doesn't reach played notes; for them it only moves the edges of the filter in
    // Finish.
    Wave Make(const Band& band, double pitch) {
        const auto kind = Word("make", "");
        Wave made;
        if (kind == "play")
            made = Play(band);
        else if (kind == "tone" || kind == "noise" || kind == "ring")
            made = Synthesize(kind, pitch);
        else
            throw std::runtime_error("there is no layer '" + kind + "'");
        Finish(made, pitch);
        return made;
    }

    Wave Play(const Band& band) const {
        std::vector<Cue> cues;
        // Without a program the notes are key numbers of drums, with one they are names such as
        // C#4.
        const bool drums = !recipe["program"];
        const int channel = drums ? 9 : 0;
        if (!drums) cues.push_back({0, Cue::Program, 0, recipe["program"].as<int>()});
        double at = 0.001;
        const double step = Number("step", 0);
        for (const auto& note : recipe["notes"]) {
            const int key = drums ? note.as<int>() : KeyOf(note.as<std::string>());
            cues.push_back({at, Cue::NoteOn, channel, key, int(Number("strength", 100))});
            cues.push_back({at + seconds * 0.7, Cue::NoteOff, channel, key});
            at += step;
        }
        // at has already moved one step past the last note. Three notes with a step of 0.2 and
        // seconds of 1 leave it at 0.601, which gives 1.901 s and time to die away.
        Wave wave = band.Play(std::move(cues), at + seconds * 1.3, false);
        wave.Brighten();
        return wave;
    }

    Wave Synthesize(const std::string& kind, double pitch) {
        Wave wave(seconds * 1.2);
        const Slide tone = SlideOf(recipe["pitch"], 440) * pitch;
        const auto shape = Word("shape", "sine");
        const double ratio = recipe["fm"] ? recipe["fm"][0].as<double>() : 0;
        const double depth = recipe["fm"] ? recipe["fm"][1].as<double>() : 0;
        const double wobbles = recipe["wobble"] ? recipe["wobble"][0].as<double>() : 0;
        const double wobble = recipe["wobble"] ? recipe["wobble"][1].as<double>() : 0;
        std::vector<std::array<double, 4>> modes;  // ratio, loudness, seconds, turn
        for (const auto& mode : recipe["modes"])
            // Struck things ring in pairs that lie a hair apart, and their high tones die first.
            for (double apart : {0.9985, 1.0015})
                modes.push_back({mode.as<double>() * apart * chance.Between(0.995, 1.005),
                                 0.5 / std::sqrt(mode.as<double>()), seconds / std::pow(mode.as<double>(), 0.55),
                                 chance.Between(0, 1)});
        // Turns are summed sample by sample: with a sliding pitch, hertz * time would give a wrong
        // tone.
        double turn = 0, modulator = 0;
        for (std::size_t i = 0; i < wave.Length(); ++i) {
            const double time = double(i) / Wave::Rate;
            const double hertz =
                tone.At(std::min(1.0, time / seconds)) * std::pow(2, wobble / 12 * std::sin(2 * M_PI * wobbles * time));
            turn += hertz / Wave::Rate;
            modulator += ratio * hertz / Wave::Rate;
            double sample = 0;
            if (kind == "noise") {
                // Each side gets noise of its own, which makes it wide.
                for (int side : {0, 1}) wave[side][i] = float(chance.Between(-1, 1));
                continue;
            }
            if (kind == "tone") {
                // depth is in radians and becomes turns here. It falls to e^-3, about 5%, by the
                // end of seconds, so the tone grows plainer as it sounds.
                const double bent = depth * std::exp(-3 * time / seconds) * std::sin(2 * M_PI * modulator) / (2 * M_PI);
                sample = Shape(shape, turn + bent);
            }
            for (auto& [share, loud, length, phase] : modes) {
                phase += share * hertz / Wave::Rate;
                // Tones above 22050 Hz would fold back as false lower ones, so the high ones are
                // left out. A mode falls to a thousandth after its length, as e^-6.9 is 0.001.
                if (share * hertz < 18000) sample += loud * std::exp(-6.9 * time / length) * std::sin(2 * M_PI * phase);
            }
            wave[0][i] = wave[1][i] = float(sample);
        }
        return wave;
    }

    /// Gives it its beginning and end, its colour and its grit.
    void Finish(Wave& wave, double pitch) const {
        const double rise = Number("rise", 0.001);
        const double hold = Number("hold", 0);
        // Ringing modes and played notes die away by themselves.
        const bool decays = Word("make", "") == "tone" || Word("make", "") == "noise";
        const Slide low = SlideOf(recipe["low"], 20);
        const Slide high = SlideOf(recipe["high"], 20000);
        const double drive = Number("drive", 0);
        for (int side : {0, 1}) {
            Band24 filter;
            for (std::size_t i = 0; i < wave.Length(); ++i) {
                const double time = double(i) / Wave::Rate;
                const double place = std::min(1.0, time / seconds);
                double level = std::min(1.0, time / rise);
                // Falls by 60 dB between the end of hold and seconds. The 0.01 keeps the divisor
                // above 0 when rise and hold fill the whole length.
                if (decays)
                    level *= std::exp(-6.9 * std::max(0.0, time - rise - hold) / std::max(0.01, seconds - rise - hold));
                // The bare 20 and 20000 aren't multiplied by pitch, or a lower copy would switch
                // on a filter that the recipe didn't ask for.
                double sample = filter.Next(wave[side][i], low.from > 20 ? low.At(place) * pitch : 20,
                                            high.from < 20000 ? high.At(place) * pitch : 20000);
                // Divided by tanh(drive), so that 1 stays 1: with a drive of 3, 0.5 becomes 0.91.
                // The level comes after it, or the drive would flatten the decay.
                if (drive > 0) sample = std::tanh(sample * drive) / std::tanh(drive);
                wave[side][i] = float(sample * level);
            }
        }
    }

    static void Mix(Wave& wave, const Wave& layer, double at, double gain, double side) {
        const std::size_t from = Wave::SamplesOf(at);
        wave.Resize(std::max(wave.Length(), from + layer.Length()));
        // A quarter turn from left to right keeps the power of both sides together the same.
        // M_SQRT2 makes the middle 1 on each side; far right is 0 and 1.41.
        const double angle = (side + 1) * M_PI / 4;
        const double gains[] = {gain * std::cos(angle) * M_SQRT2, gain * std::sin(angle) * M_SQRT2};
        for (int one : {0, 1})
            for (std::size_t i = 0; i < layer.Length(); ++i) wave[one][from + i] += float(gains[one]) * layer[one][i];
    }

    // Borrowed, as is chance: both must outlive the layer.
    const YAML::Node& recipe;
    Chance& chance;
    double seconds;
    double tune;
};

}  // namespace

Wave MakeSound(const YAML::Node& recipe, const Band& band, int take) {
    Chance chance(1000U + unsigned(take));
    Wave wave;
    for (const YAML::Node& layer : recipe) {
        // Order counts: silence lengthens the wave at its end, though later layers still count
        // their time from the beginning, and a room echoes only what is already there.
        if (layer["make"].as<std::string>("") == "silence")
            wave.Resize(wave.Length() + Wave::SamplesOf(layer["for"].as<double>()));
        else if (layer["make"].as<std::string>("") == "room")
            wave.AddRoom(layer["amount"].as<double>(), layer["for"].as<double>());
        else
            Layer(layer, chance).AddTo(wave, band);
    }
    wave.CutRumble();
    return wave;
}
