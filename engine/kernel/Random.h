#pragma once
#include <cstdint>

namespace Tessaryn {

/// Numbers for everything that no run has to repeat: music, loading tips, places of flying numbers.
/// What a run's seed decides draws from the run's own streams instead.
class RandomSource {
public:
    explicit RandomSource(std::uint64_t seed = 1) { Seed(seed); }
    void Seed(std::uint64_t seed);

    /// Uniform in [from, to); `from` when the range is empty.
    int Range(int from, int to);
    /// Uniform in [0, 1], both ends included.
    float Unit();

private:
    std::uint32_t Next();
    std::uint64_t state = 0;
};

/// The one source that all of them share. A rehearsal seeds it.
RandomSource& GeneralRandom();

}  // namespace Tessaryn
