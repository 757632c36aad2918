#pragma once
#include <string>
#include <vector>

/// A music or sound as the game will play it: decoded from its file.
struct Recording {
    explicit Recording(const std::string& file);

    std::size_t Length() const { return samples.size() / 2; }
    double Seconds() const { return double(Length()) / rate; }
    float At(std::size_t sample, int side) const { return samples[2 * sample + side]; }

    /// Of the whole, in LUFS.
    double Loudness() const;
    /// Of the loudest 0.4 s.
    double LoudestMoment() const;
    /// 1 is full.
    double Peak() const;

    int rate = 0;
    std::vector<float> samples;  // left and right by turns
    std::size_t loopStart = 0;
    std::size_t loopLength = 0;  // 0 for what doesn't repeat
};
