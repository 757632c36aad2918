#pragma once
#include <QImage>
#include <QPainterPath>
#include <vector>

#include "tools/pictures/Palette.h"
#include "tools/pictures/Raster.h"
#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// A shape as figures are drawn: an even dark contour, flat tones, one hard border between light and shadow. The light
/// comes from above, from the side to which they look.
struct Inked {
    struct Mark {
        QPainterPath shape;
        Value tone;
    };

    QPainterPath shape;
    Value tone;  ///< in the light and in shadow; where there is only one colour, it shines, and no shadow falls on it
    Value rim;   ///< of the thin edge of light
    std::vector<Mark> marks;
    QPainterPath cover;  ///< what throws a shadow on it
    double deep = 0;     ///< how much of the light doesn't reach it

    /// What it grows out of, so far from its joint: there it has no contour, and the light goes on.
    QPainterPath from;
    QPointF joint;
    double weld = 0;

    QImage Drawn(const QRectF& cell, const Palette& tones) const;

private:
    struct Canvas;
    QImage Coloured(const Canvas& canvas, const Palette& tones, bool isLit) const;
    Plane Root(const Canvas& canvas) const;
    Plane Shadow(const Canvas& canvas, const Plane& solid, const Plane& root) const;
};

}  // namespace Tessaryn::Painting
