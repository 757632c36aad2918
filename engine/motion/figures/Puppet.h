#pragma once
#include <QRectF>
#include <vector>

#include "engine/motion/figures/Pose.h"

class QCborArray;

namespace Tessaryn {

/// One piece of a figure that is cut into pieces. Places are those of the figure at rest.
struct Piece {
    enum class Kind {
        Rigid,
        Limb,     ///< bends in its middle
        Leg,      ///< bends so that its tip stays where it stands: on the ground, or on the piece that it holds
        Soft,     ///< bends all along
        Cord,     ///< as long as it must be to end on the piece that it holds
        Hanging,  ///< always hangs down
        Skirt,    ///< its hem stays on the ground
    };
    Kind kind = Kind::Rigid;
    int bone = -1;  ///< which one moves it, if any
    int on = -1;    ///< the piece that it hangs on
    int holds = -1;
    QPointF joint, middle, tip;
    double loose = 0;  ///< how far it trails behind when what it hangs on moves
    QRectF cell;       ///< its part of the figure's box
    QRectF picture;    ///< the same on the sprite, from 0 to 1
};

/// A figure cut into pieces, which are drawn side by side on its sprite. The measure is a box of 512 whose ground lies
/// at its foot.
class Puppet {
public:
    static constexpr double Box = 512;

    struct Corner {
        QPointF at;
        float u, v;  ///< on the sprite, from 0 to 1
    };

    /// Pieces from back to front, as the build writes them. `size` is 1 but for those who stand taller than others.
    explicit Puppet(const QCborArray& written, double size = 1);

    /// Three corners for each triangle, back to front. `before` is the pose of a moment ago: what is loose is still
    /// there.
    std::vector<Corner> Triangles(const Pose& pose, const Pose& before) const;
    /// What strikes: from its middle to its tip.
    std::pair<QPointF, QPointF> Edge(const Pose& pose) const;

    /// Where a bone ends: the point of a sword, the crown of a head, a hand. The body is meant by its middle.
    QPointF Place(int piece, const Pose& pose) const;

    double Size() const { return size; }
    const std::vector<Piece>& Pieces() const { return pieces; }
    /// The pieces so that each comes after what it hangs on and what it holds.
    const std::vector<int>& FromTheRoot() const { return fromTheRoot; }
    /// -1 when the figure has no such piece.
    int Find(Bone bone) const;

private:
    bool HangsOn(int piece, int other) const;
    /// Back to front: raised arms may lie behind the head.
    std::vector<int> Layers(const Pose& pose) const;

    double size;
    std::vector<Piece> pieces;
    std::vector<int> fromTheRoot;
};

}  // namespace Tessaryn
