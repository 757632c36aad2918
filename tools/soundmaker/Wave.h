#pragma once
#include <array>
#include <cstddef>
#include <string>
#include <vector>

/// Sound as numbers: two sides, 44100 samples a second, 1 is full.
class Wave {
public:
    static constexpr int Rate = 44100;

    explicit Wave(double seconds = 0) { Resize(SamplesOf(seconds)); }
    static std::size_t SamplesOf(double seconds) { return std::size_t(seconds * Rate + 0.5); }

    std::size_t Length() const { return sides[0].size(); }
    void Resize(std::size_t samples) {
        for (auto& side : sides) side.resize(samples);
    }
    std::vector<float>& operator[](int side) { return sides[side]; }
    const std::vector<float>& operator[](int side) const { return sides[side]; }

    void Amplify(double factor);
    /// Drops what is below 30 Hz: nobody hears it, and it takes the room of what is heard.
    void CutRumble();
    /// Opens the curtain before sampled instruments: the more, the higher the tone.
    void Brighten();
    /// Brings quiet passages nearer to loud ones, as slowly as a hand at a mixer would.
    void EvenOut(double share);
    /// Adds the echo of a room.
    void AddRoom(double amount, double seconds);
    /// Takes the silence off the end.
    void Trim();
    /// Holds every peak below the ceiling without a sound of its own.
    void Limit(double ceiling);

    /// As ears measure it (EBU R 128, in LUFS): of the whole, or of the loudest 0.4 s.
    double Loudness() const;
    double LoudestMoment() const;

    /// Writes an Ogg file. A part that repeats is told to the player of the file.
    void Write(const std::string& file, double quality, std::size_t loopStart = 0, std::size_t loopLength = 0) const;

private:
    std::array<std::vector<float>, 2> sides;
};
