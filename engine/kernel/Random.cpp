#include "engine/kernel/Random.h"

namespace Tessaryn {

void RandomSource::Seed(std::uint64_t seed) {
    state = seed * 0x9E3779B97F4A7C15ull + 0xD1B54A32D192ED03ull;
    Next();
}

std::uint32_t RandomSource::Next() {
    state += 0x9E3779B97F4A7C15ull;
    std::uint64_t mixed = state;
    mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9ull;
    mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBull;
    return static_cast<std::uint32_t>((mixed ^ (mixed >> 31)) >> 32);
}

int RandomSource::Range(int from, int to) {
    if (to <= from) return from;
    const auto width = static_cast<std::uint64_t>(static_cast<std::int64_t>(to) - from);
    return static_cast<int>(from + static_cast<std::int64_t>((static_cast<std::uint64_t>(Next()) * width) >> 32));
}

float RandomSource::Unit() { return static_cast<float>(Next() >> 8) / static_cast<float>((1 << 24) - 1); }

RandomSource& GeneralRandom() {
    static RandomSource source;
    return source;
}

}  // namespace Tessaryn
