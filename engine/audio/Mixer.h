#pragma once
#include <vector>

namespace Tessaryn {

class AudioSource;

/// The sound device and its channels; only for this room. Where there is no device it plays into nothing, at the
/// usual pace, so that the game behaves the same.
class Mixer {
public:
    static constexpr int Rate = 44100;

    /// Opens the device when first called.
    static Mixer& Open();
    static bool IsOpen();

    int TakeChannel();
    void ReturnChannel(int channel);

    AudioSource* musicSource = nullptr;

private:
    Mixer();
    ~Mixer();
    std::vector<int> freeChannels;
    int channels = 0;
};

}  // namespace Tessaryn
