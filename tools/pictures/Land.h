#pragma once
#include <QPainterPath>

#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// Outlines that grow from a few numbers and a seed: ranges of hills, woods, grass, walls. The same numbers always give
/// the same land. `content/pictures/README.md` tells them all.
/// An empty path when the layer has none of them.
QPainterPath LandOutline(const Value& layer);

}  // namespace Tessaryn::Painting
