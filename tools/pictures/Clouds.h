#pragma once

namespace Tessaryn::Painting {

/// 0 up to `low`, 1 from `high` on, and a soft way between them.
float Smooth(float low, float high, float x);

/// What has no outline: from 0 to 1, and close to each other where the places are.
float Noise(float x, float y, int seed);
/// Noise with ever finer grain.
float Clouds(float x, float y, int seed);

}  // namespace Tessaryn::Painting
