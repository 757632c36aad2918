#pragma once
#include <QQuickItem>
#include <QString>
#include <memory>
#include <vector>

#include "engine/canvas/Sprites.h"

namespace Tessaryn {

class Clip;

/// What the frames of a clip are shown on: a picture for sprites, a bent silhouette for poses. The player of clips
/// puts it into its object and never asks which it is.
class ClipView : public QQuickItem {
    Q_OBJECT

public:
    using QQuickItem::QQuickItem;

    /// Whether frames of this clip can be shown here too, so that a figure that goes from one clip to the next
    /// stays one figure.
    virtual bool CanShow(const Clip& clip) const = 0;
    /// `frame` may lie between two frames: pictures show the one before, poses what lies between.
    virtual void Show(const Clip& clip, double frame) = 0;
    /// Nothing, until the next `Show`.
    virtual void Clear() = 0;
    virtual void SetMirrored(bool on) = 0;
    /// Material values such as "_Brightness"; unknown ones are left alone.
    virtual void SetValue(const QString& name, double value) = 0;
};

/// A moving picture: a frame rate and a number of frames. Shared by all who play it, and never changed by them.
class Clip {
public:
    Clip(QString name, double frameRate, int frameCount)
        : name(std::move(name)), frameRate(frameRate), frameCount(frameCount) {}
    virtual ~Clip() = default;

    const QString& Name() const { return name; }
    double FrameRate() const { return frameRate; }
    int FrameCount() const { return frameCount; }
    double Seconds() const { return frameCount / frameRate; }

    /// A new item that can show this clip. A clip without pictures, a mere clock, makes none.
    virtual ClipView* MakeView() const = 0;

private:
    QString name;
    double frameRate;
    int frameCount;
};
using ClipRef = std::shared_ptr<const Clip>;

/// A clip of sprites, one a frame.
class SpriteClip : public Clip {
public:
    SpriteClip(QString name, double frameRate, std::vector<SpriteRef> frames);
    ClipView* MakeView() const override;
    const SpriteRef& Frame(int index) const { return frames[index]; }

private:
    std::vector<SpriteRef> frames;
};

/// A clip that shows nothing and only keeps time.
class ClockClip : public Clip {
public:
    using Clip::Clip;
    ClipView* MakeView() const override { return nullptr; }
};

}  // namespace Tessaryn
