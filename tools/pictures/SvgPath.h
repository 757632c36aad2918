#pragma once
#include <QPainterPath>
#include <QString>

namespace Tessaryn::Painting {

/// The shape that an SVG path text ("M 4 6 Q 42 12 80 6 Z") describes. Throws a Fault for a text that isn't one.
QPainterPath ReadSvgPath(const QString& text);

}  // namespace Tessaryn::Painting
