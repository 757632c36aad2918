#pragma once
#include <QPainterPath>
#include <vector>

namespace Tessaryn::Painting {

/// A line whose thickness changes from joint to joint: x, y, width, and again. Arms, legs, ropes, poles.
/// Throws a Fault for less than two joints.
QPainterPath Limb(const std::vector<double>& joints);

}  // namespace Tessaryn::Painting
