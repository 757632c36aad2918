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
    std::uint32_t Next();
    std::uint64_t state = 0;
};

/// The one source for everything that no run has to repeat: music, loading tips, places of flying numbers.
/// What a run's seed decides draws from the run's own streams instead. A rehearsal seeds it.
RandomSource& GeneralRandom();

}  // namespace Tessaryn
