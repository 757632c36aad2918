#include "tools/pictures/Raster.h"

#include <algorithm>
#include <cmath>

namespace Tessaryn::Painting {

namespace {

// Along the lines, turned on its side, so that two passes blur both ways.
Plane Means(const Plane& from, int width, int height, int reach) {
    Plane to(from.size());
    const float share = 1.f / float(2 * reach + 1);
    for (int y = 0; y < height; ++y) {
        const float* line = &from[std::size_t(y) * std::size_t(width)];
        const auto at = [&](int x) { return line[std::clamp(x, 0, width - 1)]; };
        float sum = 0;
        for (int x = -reach; x <= reach; ++x) sum += at(x);
        for (int x = 0; x < width; ++x) {
            to[std::size_t(x) * std::size_t(height) + std::size_t(y)] = sum * share;
            sum += at(x + reach + 1) - at(x - reach);
        }
    }
    return to;
}

constexpr float Far = 1e9f;

// Turns squares of distances along a line into those in the plane: at each place counts the lowest of the parabolas
// that stand on all others.
class Parabolas {
public:
    explicit Parabolas(std::size_t count) : line(count), tops(count), limits(count + 1) {}

    void Settle(float* squares, std::size_t step) {
        for (std::size_t i = 0; i < line.size(); ++i) line[i] = squares[i * step];
        std::size_t last = 0;
        tops[0] = 0;
        limits[0] = -Far;
        limits[1] = Far;
        for (std::size_t i = 1; i < line.size(); ++i) {
            float at = Cross(i, tops[last]);
            while (last > 0 && at <= limits[last]) at = Cross(i, tops[--last]);
            tops[++last] = i;
            limits[last] = at;
            limits[last + 1] = Far;
        }
        for (std::size_t i = 0, top = 0; i < line.size(); ++i) {
            while (limits[top + 1] < float(i)) ++top;
            const float away = float(i) - float(tops[top]);
            squares[i * step] = away * away + line[tops[top]];
        }
    }

private:
    float Cross(std::size_t a, std::size_t b) const {
        const float x = float(a), z = float(b);
        return ((line[a] + x * x) - (line[b] + z * z)) / (2 * (x - z));
    }

    std::vector<float> line;
    std::vector<std::size_t> tops;  // whose parabola is the lowest,
    std::vector<float> limits;      // and from where on
};

}  // namespace

Plane Raster::ShapeOf(const QImage& picture) const {
    Plane shape(Count());
    for (int y = 0; y < height; ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
        for (int x = 0; x < width; ++x) shape[At(x, y)] = float(qAlpha(line[x])) / 255;
    }
    return shape;
}

Plane Raster::Blurred(const Plane& from, double deviation) const {
    // Three means in a row come close to a bell curve.
    const int reach = std::max(1, int(std::lround(deviation)));
    Plane to = from;
    for (int pass = 0; pass < 3; ++pass) to = Means(Means(to, width, height, reach), height, width, reach);
    return to;
}

Plane Raster::Closed(const Plane& shape, double reach) const {
    Plane grown = DistancesTo(shape, true);
    for (float& away : grown) away = away <= float(reach) ? 1.f : 0.f;
    Plane closed = DistancesTo(grown, false);
    for (std::size_t i = 0; i < shape.size(); ++i)
        closed[i] = std::max(shape[i], std::clamp(closed[i] - float(reach) + 0.2f, 0.f, 1.f));
    return closed;
}

Plane Raster::Grown(const Plane& shape, double reach) const {
    Plane grown = DistancesTo(shape, true);
    for (float& away : grown) away = std::clamp(float(reach) + 0.5f - away, 0.f, 1.f);
    return Means(Means(grown, width, height, 1), height, width, 1);
}

Plane Raster::DistancesTo(const Plane& shape, bool part) const {
    Plane squares(shape.size());
    for (std::size_t i = 0; i < shape.size(); ++i) squares[i] = (shape[i] > 0.5f) == part ? 0 : Far;
    Parabolas rows{std::size_t(width)}, columns{std::size_t(height)};
    for (int y = 0; y < height; ++y) rows.Settle(&squares[At(0, y)], 1);
    for (int x = 0; x < width; ++x) columns.Settle(&squares[At(x, 0)], std::size_t(width));
    for (float& square : squares) square = std::sqrt(square);
    return squares;
}

}  // namespace Tessaryn::Painting
