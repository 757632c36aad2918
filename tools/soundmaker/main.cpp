#include <cmath>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <future>
#include <iostream>
#include <map>

#include "tools/soundmaker/Score.h"
#include "tools/soundmaker/Sounds.h"

namespace {

/// Plays the piece over its end once more and cuts a loop out of the middle, so that the echo of the last bar
/// lies over the first one when it returns, and a listener finds no seam.
void MakeMusic(const Band& band, const std::string& midiFile, const std::string& file, double loudness) {
    constexpr double lead = 10;    // by then nothing of what came before the beginning would still be heard
    constexpr double blend = 1;    // how long the two readings of the same bars flow into each other
    constexpr double spare = 0.3;  // the encoder looks ahead

    const Score score(midiFile);
    const std::size_t block = 64;
    const std::size_t length = Wave::SamplesOf(score.Seconds()) / block * block;
    const std::size_t start = Wave::SamplesOf(lead);
    const double again = double(length) / Wave::Rate;

    auto cues = score.Perform();
    const std::size_t once = cues.size();
    for (std::size_t i = 0; i < once; ++i) {
        Cue cue = cues[i];
        cue.seconds += again;
        if (cue.seconds < again + lead + spare + 1) cues.push_back(cue);
    }
    Wave wave = band.Play(std::move(cues), again + lead + spare, true);
    wave.CutRumble();
    wave.Brighten();
    wave.EvenOut(0.35);
    for (int pass = 0; pass < 2; ++pass) {
        wave.Amplify(std::pow(10, (loudness - wave.Loudness()) / 20));
        wave.Limit(0.75);
    }
    const std::size_t seam = start + length;
    const std::size_t overlap = Wave::SamplesOf(blend);
    for (int side : {0, 1}) {
        for (std::size_t i = 0; i < overlap; ++i) {
            const float share = float(i) / float(overlap);
            float& sample = wave[side][seam - overlap + i];
            sample = (1 - share) * sample + share * wave[side][start - overlap + i];
        }
        for (std::size_t i = seam; i < wave.Length(); ++i) wave[side][i] = wave[side][i - length];
    }
    wave.Write(file, 4, start, length);
    std::cout << file << ": " << again << " s, " << wave.Loudness() << " LUFS\n";
}

/// "Sword{1..3}" is three takes of one recipe: Sword1, Sword2 and Sword3.
std::vector<std::string> TakesOf(const std::string& name) {
    const auto brace = name.find('{');
    if (brace == std::string::npos) return {name};
    std::vector<std::string> takes;
    for (int take = 1; take <= name.at(brace + 4) - '0'; ++take)
        takes.push_back(name.substr(0, brace) + std::to_string(take));
    return takes;
}

void MakeFamily(const Band& band, const std::filesystem::path& recipes, const std::filesystem::path& data,
                std::string& list) {
    const YAML::Node family = YAML::LoadFile(recipes);
    const auto loudness = family["loudness"].as<double>();
    for (const auto& entry : family["sounds"]) {
        int take = 0;
        for (const std::string& address : TakesOf(entry.first.as<std::string>())) {
            const std::string file = "sounds/" + address.substr(0, address.find('.')) + ".ogg";
            try {
                Wave wave = MakeSound(entry.second, band, take++);
                if (wave.LoudestMoment() > -70) {
                    for (int pass = 0; pass < 3; ++pass) {
                        wave.Amplify(std::pow(10, (loudness - wave.LoudestMoment()) / 20));
                        wave.Limit(0.8);
                    }
                    wave.Trim();
                }
                wave.Write(data / file, 5);
            } catch (const std::exception& error) {
                throw std::runtime_error(recipes.string() + ", " + address + ": " + error.what());
            }
            list += address + "\tsound\t" + file + "\n";
        }
    }
}

/// All families at once; what they have made is listed for the game.
void MakeSounds(const Band& band, const std::filesystem::path& folder, const std::filesystem::path& data) {
    std::filesystem::create_directories(data / "sounds");
    std::filesystem::create_directories(data / "assets.d");
    std::map<std::filesystem::path, std::string> lists;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".yaml") lists[file.path()];
    std::vector<std::future<void>> families;
    for (auto& [recipes, list] : lists)
        families.push_back(std::async(std::launch::async, [&] { MakeFamily(band, recipes, data, list); }));
    for (auto& family : families) family.get();
    std::ofstream all(data / "assets.d/sounds.txt");
    for (const auto& [recipes, list] : lists) all << list;
}

}  // namespace

/// Makes the game's music from scores and its sounds from recipes:
///
///     soundmaker music SOUNDFONT SCORE.mid FILE.ogg LOUDNESS
///     soundmaker sounds SOUNDFONT RECIPES DATA
int main(int count, char** words) {
    try {
        if (count == 6 && !std::strcmp(words[1], "music"))
            MakeMusic(Band(words[2]), words[3], words[4], std::stod(words[5]));
        else if (count == 5 && !std::strcmp(words[1], "sounds"))
            MakeSounds(Band(words[2]), words[3], words[4]);
        else
            throw std::runtime_error("music SOUNDFONT SCORE FILE LOUDNESS, or sounds SOUNDFONT RECIPES DATA");
    } catch (const std::exception& error) {
        std::cerr << "soundmaker: " << error.what() << '\n';
        return 1;
    }
}
