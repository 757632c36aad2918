#pragma once
#include <QColor>
#include <QImage>

namespace Tessaryn::Painting {

/// The picture out of focus; `deviation` in pixels. It keeps its size: leave room at its edges.
QImage Blurred(const QImage& picture, double deviation);

/// The picture's outline as soft light (or shadow) of one colour. The higher the spread (0 to 1), the harder its edge.
QImage Halo(const QImage& picture, QColor colour, double deviation, double spread);

}  // namespace Tessaryn::Painting
