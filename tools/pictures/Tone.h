#pragma once
#include <QColor>
#include <algorithm>
#include <cmath>

namespace Tessaryn::Painting {

/// A colour to reckon with. Its parts may leave the range from 0 to 1 on the way.
struct Tone {
    float r = 0, g = 0, b = 0;

    Tone() = default;
    Tone(float red, float green, float blue) : r(red), g(green), b(blue) {}
    Tone(const QColor& colour) : r(colour.redF()), g(colour.greenF()), b(colour.blueF()) {}

    QColor Colour(double alpha = 1) const {
        return QColor::fromRgbF(std::clamp(r, 0.f, 1.f), std::clamp(g, 0.f, 1.f), std::clamp(b, 0.f, 1.f),
                                float(std::clamp(alpha, 0.0, 1.0)));
    }
    /// Premultiplied.
    QRgb Pixel(float alpha) const {
        const float a = std::clamp(alpha, 0.f, 1.f) * 255;
        const auto part = [&](float c) { return int(std::clamp(c, 0.f, 1.f) * a + 0.5f); };
        return qRgba(part(r), part(g), part(b), int(a + 0.5f));
    }
};

inline Tone Mixed(Tone a, Tone b, float share) {
    return {std::lerp(a.r, b.r, share), std::lerp(a.g, b.g, share), std::lerp(a.b, b.b, share)};
}

}  // namespace Tessaryn::Painting
