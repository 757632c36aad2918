#pragma once
#include <QPointF>
#include <utility>
#include <vector>

#include "engine/motion/Pose.h"

namespace Tessaryn {

/// What a figure consists of, and where its poses take it. The measure is a box of 512 whose ground lies at its foot.
class FigureBody {
public:
    static constexpr double Box = 512;

    struct Corner {
        QPointF at;
        float u, v;  ///< on the figure's sprite, from 0 to 1
    };

    virtual ~FigureBody() = default;
    /// Three corners for each triangle, back to front. `before` is the pose of a moment ago: what is loose is still
    /// there.
    virtual std::vector<Corner> Triangles(const Pose& pose, const Pose& before) const = 0;
    /// What strikes: from its middle to its tip.
    virtual std::pair<QPointF, QPointF> Edge(const Pose& pose) const = 0;

protected:
    /// Two triangles for each square of a mesh whose points stand line by line.
    static void AddMesh(std::vector<Corner>& corners, const std::vector<Corner>& points, int columns, int rows) {
        for (int row = 0; row < rows; ++row) {
            for (int column = 0; column < columns; ++column) {
                const auto a = std::size_t(row * (columns + 1) + column), b = a + std::size_t(columns) + 1;
                for (const std::size_t corner : {a, a + 1, b, b, a + 1, b + 1}) corners.push_back(points[corner]);
            }
        }
    }
};

}  // namespace Tessaryn
