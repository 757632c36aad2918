#pragma once
#include <QImage>
#include <vector>

namespace Tessaryn::Painting {

/// One number for each pixel: how much of it a shape covers.
using Plane = std::vector<float>;

/// What can be done to planes of one size.
struct Raster {
    int width, height;

    std::size_t Count() const { return std::size_t(width) * std::size_t(height); }
    std::size_t At(int x, int y) const { return std::size_t(y) * std::size_t(width) + std::size_t(x); }

    /// How much of each pixel is drawn.
    Plane ShapeOf(const QImage& picture) const;
    Plane Blurred(const Plane& from, double deviation) const;
    /// Gaps narrower than twice the reach are filled: the lines inside a silhouette, not the space between its legs.
    Plane Closed(const Plane& shape, double reach) const;
    /// The shape with a border so wide.
    Plane Grown(const Plane& shape, double reach) const;

private:
    /// How far each pixel is from the next one that is (or isn't) part of the shape.
    Plane DistancesTo(const Plane& shape, bool part) const;
};

}  // namespace Tessaryn::Painting
