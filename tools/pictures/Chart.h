#pragma once
#include <QPainter>

#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// Paints an old chart by hand, as it were: paper, hills, woods, rivers, roads, a coast, two realms washed over the
/// land, and the light of the lanterns that burn where people live. `content/pictures/chart.yaml` has the land.
void DrawChart(QPainter& painter, const Value& chart, QSize size);

}  // namespace Tessaryn::Painting
