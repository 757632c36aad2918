#pragma once
#include <cstdint>

namespace Tessaryn {

/// Random numbers from a seed, the same on every device. A copy goes on with the same numbers.
class RandomSource {
public:
    explicit RandomSource(std::uint64_t seed = 1) { Seed(seed); }
    void Seed(std::uint64_t seed);
    /// All that decides the numbers to come.
    std::uint64_t State() const { return state; }
    static RandomSource FromState(std::uint64_t state);

    /// Uniform in [from, to); `from` when the range is empty.
    int Range(int from, int to);
    /// One of a list. From an empty one nothing, without a draw.
    template <class List>
    typename List::value_type OneOf(const List& list) {
        return list.empty() ? typename List::value_type() : list[Range(0, int(list.size()))];
    }
    /// Uniform in [0, 1], both ends included.
    float Unit();

private:
    static constexpr std::uint64_t step = 0x9E3779B97F4A7C15ull;
    static std::uint64_t Mix(std::uint64_t bits) {
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9ull;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EBull;
        return bits ^ (bits >> 31);
    }
    std::uint32_t Next() {
        state += step;
        return static_cast<std::uint32_t>(Mix(state) >> 32);
    }
    std::uint64_t state = 0;
};

inline int RandomSource::Range(int from, int to) {
    if (to <= from) return from;
    const auto width = static_cast<std::uint64_t>(static_cast<std::int64_t>(to) - from);
    return static_cast<int>(from + static_cast<std::int64_t>((static_cast<std::uint64_t>(Next()) * width) >> 32));
}

/// The one source for everything that no run has to repeat: music, loading tips, places of flying numbers.
/// What a run's seed decides draws from the run's own streams instead. A rehearsal seeds it.
RandomSource& GeneralRandom();

}  // namespace Tessaryn
