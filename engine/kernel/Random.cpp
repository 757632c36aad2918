#include "engine/kernel/Random.h"

namespace Tessaryn {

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

float RandomSource::Unit() {
    return static_cast<float>(Next() >> 8) / static_cast<float>((1 << 24) - 1);
}

RandomSource& GeneralRandom() {
    static RandomSource source;
    return source;
}

}  // namespace Tessaryn
