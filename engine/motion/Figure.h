#pragma once
#include <QPointF>
#include <array>
#include <vector>

#include "engine/motion/Clip.h"
#include "engine/motion/Keys.h"

class QCborMap;

namespace Tessaryn {

/// The parts of a silhouette that move: what stands on the ground, the trunk, the head, the hand that strikes, and
/// whatever balances it: a shield arm, a tail, a cloak.
enum class Bone { Base, Body, Head, Hand, Off, Count };
constexpr std::size_t BoneCount = std::size_t(Bone::Count);

/// How one bone is held, seen from rest. Forward is where the figure looks; the measure is a figure 512 high.
struct BonePose {
    float turn = 0;  ///< degrees, forward
    float x = 0;     ///< forward
    float y = 0;     ///< up
    float wide = 1;
    float tall = 1;
};

/// How a whole figure is held in one moment.
struct Pose {
    std::array<BonePose, BoneCount> bones;
    float alpha = 1;
    float flash = 0;  ///< 1 is a figure of pure light: struck, or full of power
    float trail = 0;  ///< how strong the streak behind the hand is

    static Pose Between(const Pose& a, const Pose& b, float share);
};

/// One figure: its picture and where its bones lie in it.
struct Figure {
    struct Segment {
        QPointF from;  ///< the joint around which it turns
        QPointF to;
    };
    QString sprite;
    std::array<Segment, BoneCount> bones;
};

/// A clip whose frames are poses. Many figures share the movements of their kind; a wolf, a spectre and a giant don't.
class PoseClip : public Clip {
public:
    PoseClip(QString name, std::shared_ptr<const Figure> figure, double frameRate, int frameCount,
             std::vector<Key<Pose>> keys);

    ClipView* MakeView() const override;
    const std::shared_ptr<const Figure>& Who() const { return figure; }
    Pose At(double frame) const { return ValueAt(keys, frame); }

private:
    std::shared_ptr<const Figure> figure;
    std::vector<Key<Pose>> keys;
};

/// Shows a figure, bent like a paper puppet without a seam. Its feet stand on the lower edge of the item.
class FigureView : public ClipView {
    Q_OBJECT

public:
    explicit FigureView(std::shared_ptr<const Figure> figure);
    bool CanShow(const Clip& clip) const override;
    void Show(const Clip& clip, double frame) override;
    void Clear() override;
    void SetMirrored(bool on) override;
    /// "_Brightness", "_Saturation", "_Alpha".
    void SetValue(const QString& name, double value) override;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    struct Point {
        QPointF rest;
        std::array<float, BoneCount> weights;
    };
    void Measure();
    QPointF HandAt(const Pose& pose) const;

    std::shared_ptr<const Figure> figure;
    SpriteRef sprite;
    SpriteRef streak;
    std::vector<Point> mesh;
    Pose pose;
    std::vector<QPointF> path;  ///< where the hand has been, newest first
    bool shown = false;
    bool mirrored = false;
    float brightness = 1;
    float saturation = 1;
    float alpha = 1;
};

/// The clips that the build has written, named by their addresses without ".asset"; see `ClipLibrary`.
std::vector<ClipRef> ReadFigures(const QCborMap& all);
}  // namespace Tessaryn
