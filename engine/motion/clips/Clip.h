#pragma once
#include <QColor>
#include <QPointF>
#include <QQuickItem>
#include <QString>
#include <memory>
#include <vector>

#include "engine/canvas/pictures/Sprites.h"

namespace Tessaryn {

class Clip;
class Picture;

/// Where the frames of clips are shown: a picture for sprites, a bent silhouette for poses. The player of clips puts it
/// into its object, over the object's whole area, and never asks which it is. An object without a size shows its clips
/// around its own point, in their own size.
class ClipView : public QQuickItem {
    Q_OBJECT

public:
    using QQuickItem::QQuickItem;

    /// Whether frames of this clip can be shown here as well, so that a figure that goes from one clip to the next
    /// stays the same figure.
    virtual bool CanShow(const Clip& clip) const = 0;
    /// `frame` runs from 0 to the clip's frame count and may lie between two frames: pictures show the earlier one,
    /// poses what lies between.
    virtual void Show(const Clip& clip, double frame) = 0;
    /// Nothing, until the next `Show`.
    virtual void Clear() = 0;
    virtual void SetMirrored(bool on) = 0;
    /// A value of its material: "_Brightness", "_Saturation", "_Alpha". What it doesn't know it leaves alone.
    virtual void SetValue(const QString& name, double value) = 0;
    /// Effects keep their own colours.
    virtual void SetTint(QColor /*tint*/) {}
};

/// A moving picture: a frame rate and a number of frames. Shared by all who play it, and changed by none of them.
/// To make a new kind, derive a clip that knows its frames and a view that shows them.
class Clip {
public:
    Clip(QString name, double frameRate, int frameCount)
        : name(std::move(name)), frameRate(frameRate), frameCount(frameCount) {}
    virtual ~Clip() = default;

    const QString& Name() const { return name; }
    double FrameRate() const { return frameRate; }
    int FrameCount() const { return frameCount; }
    double Seconds() const { return frameCount / frameRate; }
    /// How high it reaches above the lower edge of its object when it begins: 1 is as high as the object. Horns and
    /// spears reach higher; what stands over a figure asks for this.
    virtual double Reach() const { return 1; }

    /// Where a part of what it shows is at that frame, as a share of the object: x from its middle, forward, 1 is as
    /// far as the object is high; y up from its lower edge. None of that name: the middle of the object.
    virtual QPointF PlaceOf(const QString& /*bone*/, double /*frame*/) const { return {0, 0.5}; }

    /// What flies off whoever is struck in it, as the content calls it: "feathers", "splinters". Mostly nothing
    /// special.
    virtual QString Sheds() const { return {}; }

    /// A new item that shows this clip; it belongs to the caller. None for a clip that is only a clock.
    virtual ClipView* MakeView() const = 0;

private:
    QString name;
    double frameRate;
    int frameCount;
};
using ClipRef = std::shared_ptr<const Clip>;

/// A clip that shows nothing and keeps time.
class ClockClip : public Clip {
public:
    using Clip::Clip;
    ClipView* MakeView() const override { return nullptr; }
};

/// One sprite a frame.
class SpriteClip : public Clip {
public:
    SpriteClip(QString name, double frameRate, std::vector<SpriteRef> frames);
    ClipView* MakeView() const override;
    const SpriteRef& Frame(int index) const { return frames[std::size_t(index)]; }

private:
    std::vector<SpriteRef> frames;
};

}  // namespace Tessaryn
