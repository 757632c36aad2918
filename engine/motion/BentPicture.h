#pragma once
#include <array>

#include "engine/motion/FigureBody.h"

class QCborArray;
class QTransform;

namespace Tessaryn {

/// One picture that bends as a whole, like a paper puppet without a seam.
class BentPicture : public FigureBody {
public:
    /// `bones`: two points each, joint first.
    explicit BentPicture(const QCborArray& bones);
    std::vector<Corner> Triangles(const Pose& pose, const Pose& before) const override;
    std::pair<QPointF, QPointF> Edge(const Pose& pose) const override;

private:
    static constexpr std::array Moved{Bone::Base, Bone::Body, Bone::Head, Bone::Hand, Bone::Off};

    struct Segment {
        QPointF from;  ///< the joint around which it turns
        QPointF to;
    };
    struct Point {
        QPointF rest;
        std::array<double, Moved.size()> weights;
    };
    /// Where each bone takes the points that hang on it.
    std::array<QTransform, Moved.size()> Held(const Pose& pose) const;

    std::array<Segment, Moved.size()> bones;
    std::vector<Point> mesh;
};

}  // namespace Tessaryn
