/*
 * Reads a MIDI file into notes and settings timed in seconds, then turns them into the cues of a
 * human-sounding performance. The constructor walks the tracks one after another and converts
 * ticks to seconds as it meets them, so a tempo has to be read before the events it governs. It
 * leaves the notes sorted by start, which Perform needs to find chords. Perform works on copies,
 * draws its deviations from one fixed seed and hands its cues back unsorted.
 */
#include "tools/soundmaker/Score.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <iterator>
#include <map>
#include <random>
#include <stdexcept>

namespace {

constexpr int Drums = 9;

/// Walks through the bytes of a MIDI file.
struct Reader {
    const std::vector<unsigned char>& bytes;
    std::size_t at = 0;

    // Throws std::out_of_range past the last byte, so reading a cut-off file ends here.
    int Byte() { return bytes.at(at++); }
    std::uint32_t Number(int length) {
        std::uint32_t number = 0;
        while (length--) number = number << 8 | std::uint32_t(Byte());
        return number;
    }
    // Seven bits a byte, the highest first; a set top bit says that another byte follows. 81 48
    // gives 1 << 7 | 72 = 200.
    std::uint32_t Varying() {
        std::uint32_t number = 0;
        for (int byte = 0x80; byte & 0x80;) number = number << 7 | std::uint32_t((byte = Byte()) & 0x7f);
        return number;
    }
};

/// Where a tempo begins, in ticks and in seconds.
struct Tempo {
    double seconds;
    double secondsPerTick;
};

/// Instruments whose players have breath or a bow, and can shape a note while it sounds.
bool Sings(int program) {
    return (program >= 40 && program <= 44) || (program >= 48 && program <= 79);
}

}  // namespace

Score::Score(const std::string& midiFile) {
    std::ifstream file(midiFile, std::ios::binary);
    const std::vector<unsigned char> bytes{std::istreambuf_iterator<char>(file), {}};
    Reader reader{bytes};
    if (reader.Number(4) != 0x4d546864) throw std::runtime_error(midiFile + " is no MIDI file");
    reader.at += 6;
    const auto tracks = reader.Number(2);
    const double ticksPerQuarter = reader.Number(2);

    // Until the file says otherwise, a quarter lasts half a second. This entry at tick 0 also
    // makes sure that secondsAt finds a tempo for whatever tick it is given.
    std::map<std::uint32_t, Tempo> tempos{{0, {0, 0.5 / ticksPerQuarter}}};
    const auto secondsAt = [&](std::uint32_t tick) {
        const auto& [from, tempo] = *std::prev(tempos.upper_bound(tick));
        return tempo.seconds + (tick - from) * tempo.secondsPerTick;
    };
    std::uint32_t last = 0;
    std::uint32_t bar = std::uint32_t(4 * ticksPerQuarter);

    // The first track holds the tempos: the others are timed by it.
    for (std::uint32_t track = 0; track < tracks; ++track) {
        reader.at += 4;
        const std::size_t end = reader.Number(4) + reader.at;
        std::map<std::pair<int, int>, std::vector<Note>> sounding;
        std::uint32_t tick = 0;
        int status = 0;
        while (reader.at < end) {
            tick += reader.Varying();
            // A byte without the top bit is already data: the event then repeats the status of the
            // one before.
            if (bytes.at(reader.at) & 0x80) status = reader.Byte();
            const double now = secondsAt(tick);
            const int channel = status & 0x0f;
            if (status == 0xff) {
                const int kind = reader.Byte();
                const auto length = reader.Varying();
                const auto next = reader.at + length;
                // The new tempo begins at the second that the old one had reached, so time doesn't
                // jump. 600000 microseconds a quarter with 480 ticks make 0.00125 s a tick.
                if (kind == 0x51) tempos[tick] = {now, reader.Number(3) / 1e6 / ticksPerQuarter};
                if (kind == 0x58) {
                    const int beats = reader.Byte();
                    // The second byte is a power of two: 6/8 comes as 6 and 3, which makes 6 * 4 *
                    // 480 / 8 = 1440 ticks.
                    bar = std::uint32_t(beats * 4 * ticksPerQuarter / (1 << reader.Byte()));
                }
                reader.at = next;
                continue;
            }
            const int first = reader.Byte();
            // 0xc0 and 0xd0 have a single data byte; reading a second would shift what follows.
            const int second = (status & 0xe0) == 0xc0 ? 0 : reader.Byte();
            auto& open = sounding[{channel, first}];
            switch (status & 0xf0) {
                case 0x90:
                    if (second > 0) {
                        open.push_back({now, now, channel, first, second});
                        break;
                    }
                    // A note that begins with velocity 0 is the end of one.
                    [[fallthrough]];
                case 0x80:
                    if (open.empty()) break;
                    // If one pitch sounds twice in a channel, the note that began first ends
                    // first.
                    open.front().end = now;
                    notes.push_back(open.front());
                    open.erase(open.begin());
                    last = std::max(last, tick);
                    break;
                case 0xb0:
                    settings.push_back({now, Cue::Control, channel, first, second});
                    break;
                case 0xc0:
                    settings.push_back({now, Cue::Program, channel, first});
                    break;
                case 0xe0:
                    settings.push_back({now, Cue::Bend, channel, 0, second << 7 | first});
                    break;
                default:
                    break;
            }
        }
        reader.at = end;
    }
    // Rounded up to a full bar: with bars of 1920 ticks, 5000 becomes 5760 while 3840 stays.
    seconds = secondsAt((last + bar - 1) / bar * bar);
    std::stable_sort(notes.begin(), notes.end(), [](const Note& a, const Note& b) { return a.start < b.start; });
}

std::vector<Cue> Score::Perform() const {
    std::mt19937 random(7);
    // Not std::normal_distribution: its numbers differ between libraries.
    const auto wander = [&](double width) {
        // Four even draws make a bell-like spread that stays within twice the width: 28 ms for
        // wander(0.014).
        double sum = 0;
        for (int i = 0; i < 4; ++i) sum += double(random()) / 4294967296.0 - 0.5;
        return sum * width;
    };
    std::array<std::vector<Note>, 16> players;
    for (const Note& note : notes) players[note.channel].push_back(note);

    std::vector<Cue> cues = settings;
    for (int channel = 0; channel < 16; ++channel) {
        auto& part = players[channel];
        const auto programAt = [&](double time) {
            int program = 0;
            for (const Cue& cue : settings)
                if (cue.kind == Cue::Program && cue.channel == channel && cue.seconds <= time) program = cue.number;
            return program;
        };
        for (std::size_t i = 0; i < part.size();) {
            const double written = part[i].start;
            // Notes that start within 2 ms of the first are one chord. The first fits by itself,
            // so the loop moves on.
            std::size_t next = i;
            double end = 0;
            for (; next < part.size() && part[next].start - written < 0.002; ++next)
                end = std::max(end, part[next].end);
            const bool sings = channel != Drums && Sings(programAt(written));
            // After the last chord, infinity keeps its notes from being tied and leaves its length
            // alone.
            const double following = next < part.size() ? part[next].start : HUGE_VAL;

            // The chord shares this delay, and its notes stray by up to 12 ms more, so they stay
            // together.
            const double late = wander(channel == Drums ? 0.006 : 0.014);
            for (std::size_t one = i; one < next; ++one) {
                Note& note = part[one];
                note.start = std::max(0.0, written + late + wander(0.006));
                // The softest bars must still be heard over a game, and the loudest leave room for it. Cymbals may
                // whisper.
                const double evened = channel == Drums ? note.velocity : 92 + 0.65 * (note.velocity - 92);
                // Except for drums, velocity 40 is evened to 92 - 0.65 * 52 = 58.2. It may not
                // fall to 0, which would mean the end of a note.
                note.velocity = std::clamp(int(std::lround(evened + wander(10))), 1, 127);
                // A note that runs into the next one is tied to it, unless that has the same pitch.
                if (sings && following - note.end < 0.03) note.end += 0.05;
                // Later chords haven't been moved yet, so these are written starts: the same pitch
                // at 2.0 s cuts this note to 1.98.
                for (std::size_t later = next; later < part.size() && part[later].start < note.end + 0.03; ++later)
                    if (part[later].key == note.key) note.end = std::min(note.end, part[later].start - 0.02);
                // Comes after the cut, so that the end stays behind the start.
                note.end = std::max(note.end, note.start + 0.03);
                cues.push_back({note.start, Cue::NoteOn, channel, note.key, note.velocity});
                cues.push_back({note.end, Cue::NoteOff, channel, note.key});
            }
            const double length = std::min(end, following) - written;
            if (sings) {
                // Notes up to 0.3 s don't swell, those from 1.5 s swell fully; 0.9 s gives 0.5.
                const double depth = std::clamp((length - 0.3) / 1.2, 0.0, 1.0);
                for (double at = 0; at < std::max(length, 0.05); at += 0.05) {
                    const double place = at / std::max(length, 0.05);
                    const double swell = std::sin(M_PI * std::pow(place, 0.8));
                    // Short notes stay at 108. Long ones go from 96 to 114 and back, with the top
                    // at about 42% of the way, as 0.42 to the power of 0.8 is 0.5.
                    cues.push_back({written + at, Cue::Control, channel, 11, int(108 + depth * (18 * swell - 12))});
                    const double tremble = std::clamp((at - 0.45) / 0.6, 0.0, 1.0);
                    // Begins after 0.45 s and is full at 1.05 s; the next chord starts again from
                    // 0.
                    cues.push_back({written + at, Cue::Control, channel, 1, int(22 * tremble)});
                }
            }
            i = next;
        }
    }
    return cues;
}
