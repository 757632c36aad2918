#include "tools/pictures/Clouds.h"

#include <QtGlobal>
#include <algorithm>
#include <cmath>

namespace Tessaryn::Painting {

namespace {

float Lattice(int x, int y, int seed) {
    quint32 h = quint32(x) * 374761393u + quint32(y) * 668265263u + quint32(seed) * 2246822519u;
    h = (h ^ (h >> 13)) * 1274126177u;
    return float((h ^ (h >> 16)) & 0xffff) / 65535.f;
}

}  // namespace

float Smooth(float low, float high, float x) {
    const float t = std::clamp((x - low) / (high - low), 0.f, 1.f);
    return t * t * (3 - 2 * t);
}

float Noise(float x, float y, int seed) {
    const float left = std::floor(x), top = std::floor(y);
    const float u = Smooth(0, 1, x - left), v = Smooth(0, 1, y - top);
    const int i = int(left), j = int(top);
    const float above = std::lerp(Lattice(i, j, seed), Lattice(i + 1, j, seed), u);
    const float below = std::lerp(Lattice(i, j + 1, seed), Lattice(i + 1, j + 1, seed), u);
    return std::lerp(above, below, v);
}

float Clouds(float x, float y, int seed) {
    float sum = 0, share = 0.5f;
    for (int octave = 0; octave < 4; ++octave, share /= 2) {
        sum += share * Noise(x, y, seed + octave);
        x = x * 2.03f + 7;
        y = y * 2.03f + 3;
    }
    return sum / 0.9375f;
}

}  // namespace Tessaryn::Painting
