#pragma once
#include <memory>
#include <vector>

#include "engine/canvas/pictures/SpriteNode.h"
#include "engine/motion/clips/Clip.h"
#include "engine/motion/clips/Keys.h"
#include "engine/motion/figures/Puppet.h"

class QCborMap;

namespace Tessaryn {

struct Figure {
    QString sprite;
    Puppet body;
    QString sheds = {};  ///< see `Clip::Sheds`
};

/// A clip whose frames are poses. Many figures share the movements of their kind; a wolf, a spectre and a giant don't.
class PoseClip : public Clip {
public:
    PoseClip(QString name, std::shared_ptr<const Figure> figure, double frameRate, int frameCount,
             std::vector<Key<Pose>> keys);

    ClipView* MakeView() const override;
    double Reach() const override;
    QPointF PlaceOf(const QString& bone, double frame) const override;
    QString Sheds() const override { return figure->sheds; }
    const std::shared_ptr<const Figure>& Who() const { return figure; }
    Pose At(double frame) const { return ValueAt(keys, std::max(0.0, frame)); }

private:
    std::shared_ptr<const Figure> figure;
    std::vector<Key<Pose>> keys;
};

/// Shows a figure. Its feet stand on the lower edge of the item.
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
    void SetTint(QColor next) override;

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    /// What is drawn, with room for all that reaches out of the figure's box: so it can fade as a whole. Fading piece
    /// by piece would let one see through it.
    class Sheet : public QQuickItem {
    public:
        explicit Sheet(FigureView& view) : QQuickItem(&view), view(view) { setFlag(ItemHasContents); }

    protected:
        QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override { return view.Draw(old); }

    private:
        FigureView& view;
    };

    void Redraw();
    QSGNode* Draw(QSGNode* old);
    std::vector<SpriteNode::Corner> Body() const;
    std::vector<SpriteNode::Corner> Streak() const;
    /// From the figure's measure to the sheet.
    QPointF Placed(QPointF at) const;

    Sheet* sheet;
    std::shared_ptr<const Figure> figure;
    SpriteRef sprite;
    SpriteRef streak;
    Pose pose;
    Pose before;                                    ///< a moment ago
    std::vector<std::pair<QPointF, QPointF>> path;  ///< where the striking edge has been, newest first
    bool shown = false;
    bool mirrored = false;
    float brightness = 1;
    float saturation = 1;
    float alpha = 1;
    QColor tint = Qt::white;
};

/// The clips that the build has written, named by their addresses without ".asset"; see `ClipLibrary`.
std::vector<ClipRef> ReadFigures(const QCborMap& all);
}  // namespace Tessaryn
