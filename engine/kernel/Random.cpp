#include "engine/kernel/Random.h"

namespace Tessaryn {

namespace {

constexpr std::uint64_t step = 0x9E3779B97F4A7C15ull;

std::uint64_t Mix(std::uint64_t bits) {
    bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9ull;
    bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EBull;
    return bits ^ (bits >> 31);
}

}  // namespace

// The state moves by a fixed step, so neighbouring seeds must begin far apart: else one source repeats the
// numbers of the other a draw later.
void RandomSource::Seed(std::uint64_t seed) {
    state = Mix(seed + step);
}

RandomSource RandomSource::FromState(std::uint64_t state) {
    RandomSource source;
    source.state = state;
    return source;
}

inline std::uint32_t RandomSource::Next() {
    state += step;
    return static_cast<std::uint32_t>(Mix(state) >> 32);
}

int RandomSource::Range(int from, int to) {
    if (to <= from) return from;
    const auto width = static_cast<std::uint64_t>(static_cast<std::int64_t>(to) - from);
    return static_cast<int>(from + static_cast<std::int64_t>((static_cast<std::uint64_t>(Next()) * width) >> 32));
}

float RandomSource::Unit() {
    return static_cast<float>(Next() >> 8) / static_cast<float>((1 << 24) - 1);
}

RandomSource& GeneralRandom() {
    static RandomSource source;
    return source;
}

}  // namespace Tessaryn
