#include <gtest/gtest.h>
#include <yaml-cpp/yaml.h>

#include <cmath>
#include <filesystem>
#include <map>

#include "tests/sounds/Recording.h"

namespace {

std::map<std::string, Recording> AllMusic() {
    std::map<std::string, Recording> music;
    for (const auto& file : std::filesystem::directory_iterator(DATA "/music"))
        if (file.path().extension() == ".ogg") music.emplace(file.path().stem(), file.path().string());
    return music;
}

/// How far the sound bends at this sample: what an ear hears as a click when it is far more than around it.
double Bend(const Recording& music, std::size_t before, std::size_t at, std::size_t after, int side) {
    return std::abs(double(music.At(before, side)) - 2.0 * music.At(at, side) + music.At(after, side));
}

}  // namespace

TEST(Music, IsLongEquallyLoudAndRepeatsWithoutASeam) {
    const auto music = AllMusic();
    ASSERT_EQ(music.size(), 5U);
    double softest = 0, loudest = -HUGE_VAL;
    for (const auto& [name, piece] : music) {
        SCOPED_TRACE(name);
        const double loudness = piece.Loudness();
        softest = std::min(softest, loudness);
        loudest = std::max(loudest, loudness);
        EXPECT_LT(piece.Peak(), 0.95);
        EXPECT_GE(double(piece.loopLength) / piece.rate, 120);

        // The player of the file jumps from the end of the loop to its start. There the wave must go on as it does
        // everywhere else: as high, as steep, and without a step that the bars around it don't have.
        const std::size_t start = piece.loopStart;
        const std::size_t end = start + piece.loopLength;
        ASSERT_LT(end, piece.Length());
        const std::size_t around = std::size_t(piece.rate / 20);
        for (int side : {0, 1}) {
            double usual = 0;
            for (std::size_t i = start; i < start + around; ++i)
                usual = std::max(usual, Bend(piece, i - 1, i, i + 1, side));
            EXPECT_LE(Bend(piece, end - 2, end - 1, start, side), usual);
            EXPECT_LE(Bend(piece, end - 1, start, start + 1, side), usual);
            EXPECT_NEAR(piece.At(end, side), piece.At(start, side), 0.01);
        }
        std::printf("%-16s %6.1f s %6.1f LUFS, peak %.2f\n", name.c_str(), piece.Seconds(), loudness, piece.Peak());
    }
    EXPECT_LT(loudest - softest, 1);
}

TEST(Sounds, OfAFamilyAreEquallyLoudAndNeverClip) {
    for (const auto& file : std::filesystem::directory_iterator(SOURCE "/content/sounds")) {
        if (file.path().extension() != ".yaml") continue;
        SCOPED_TRACE(file.path().stem());
        double softest = 0, loudest = -HUGE_VAL;
        for (const auto& entry : YAML::LoadFile(file.path())["sounds"]) {
            auto name = entry.first.as<std::string>();
            if (const auto takes = name.find('{'); takes != std::string::npos)
                name.replace(takes, std::string::npos, "1");
            const Recording sound(DATA "/sounds/" + name.substr(0, name.find('.')) + ".ogg");
            EXPECT_LT(sound.Peak(), 0.95) << name;
            EXPECT_LT(sound.Seconds(), 6) << name;
            softest = std::min(softest, sound.LoudestMoment());
            loudest = std::max(loudest, sound.LoudestMoment());
        }
        if (std::isinf(loudest)) continue;  // silence
        std::printf("%-12s %6.1f to %.1f LUFS\n", file.path().stem().c_str(), softest, loudest);
        EXPECT_LT(loudest - softest, 3);
    }
}
