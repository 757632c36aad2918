#pragma once
#include <QPainter>
#include <functional>

#include "tools/pictures/Palette.h"
#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// Draws an ordinary layer, as recipes of all pictures have them.
using LayerDrawer = std::function<void(QPainter&, const Value& layer)>;

/// Paints a small scene: silhouettes become bodies that stand in the air of the scene and take light from its lamps;
/// between them lie mist, smoke, rain, embers and the marks of movement. `content/pictures/README.md` tells them all.
/// The same recipe always gives the same scene.
void DrawScene(QPainter& painter, const Value& scene, QRectF area, const Palette& tones, const LayerDrawer& draw);

}  // namespace Tessaryn::Painting
