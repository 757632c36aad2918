#pragma once
#include <QEasingCurve>
#include <QPointF>
#include <QPointer>
#include <functional>
#include <memory>
#include <vector>

#include "engine/canvas/Node.h"
#include "engine/kernel/FrameLoop.h"

namespace Tessaryn {

namespace Detail {
struct Motion;
}

/// Something that is under way: a value that changes, or a sequence of them. A handle: it may be dropped, copied and
/// kept; doing anything to a finished one is harmless.
///
/// Without `Ease` it eases out (quadratic). It starts with the next motion phase, from the value found there.
class Tween {
public:
    Tween() = default;

    Tween& Ease(QEasingCurve::Type easing);
    Tween& After(double seconds);
    /// Runs that often, or for ever with -1; back and forth if `andBack`.
    Tween& Repeat(int times, bool andBack = false);
    /// Once, when it has ended by itself or by `Complete`.
    Tween& OnEnd(std::function<void()> handler);

    bool IsRunning() const;
    /// Stops where it is. Nothing more is called.
    void Kill();
    /// The values jump to their end, and nothing is called.
    void KillAtEnd();
    /// The values jump to their end and the end is told; actions that a sequence would have come to are left out.
    void Complete();
    /// Stands still, and goes on.
    void SetPaused(bool on);

protected:
    friend class Tweens;
    friend class Sequence;
    explicit Tween(std::shared_ptr<Detail::Motion> motion) : motion(std::move(motion)) {}
    std::shared_ptr<Detail::Motion> motion;
};

/// Tweens and actions on one time line. What is put into it no longer runs by itself.
class Sequence : public Tween {
public:
    /// After everything so far.
    Sequence& Then(Tween step);
    Sequence& ThenWait(double seconds);
    Sequence& ThenCall(std::function<void()> action);
    /// Together with the step before.
    Sequence& With(Tween step);
    Sequence& At(double seconds, Tween step);
    Sequence& CallAt(double seconds, std::function<void()> action);

private:
    friend class Tweens;
    using Tween::Tween;
};

/// Moves what the game wants moved: `tweens.Move(card, place, 0.3)`. All times are game time. Several tweens may run
/// on one object. One whose object has gone ends without a word. A scene change kills them all.
class Tweens {
public:
    explicit Tweens(FrameLoop& loop);
    ~Tweens();
    Tweens(const Tweens&) = delete;
    Tweens& operator=(const Tweens&) = delete;

    // Places, turns and scales as in `Node`.
    Tween Move(Node& what, QPointF canvasPlace, double seconds);
    Tween MoveLocal(Node& what, QPointF localPlace, double seconds);
    /// By so much from where its layout puts it.
    Tween Shift(Node& what, QPointF shift, double seconds);
    Tween MoveInWorld(Node& what, QPointF worldPlace, double seconds);
    Tween Scale(Node& what, double scale, double seconds);
    Tween Turn(Node& what, double degrees, double seconds);
    Tween Fade(Node& what, double opacity, double seconds);
    /// Any colour property: "color" of a text, "tint" of a picture.
    Tween Colour(QObject& what, const char* property, QColor to, double seconds);
    /// Any number: from one value to another.
    Tween Value(QObject& owner, double from, double to, double seconds, std::function<void(double)> write);

    /// Trembles about where it rests and ends there. `randomness` in degrees: 0 swings along `strength` only.
    Tween Shake(Node& what, QPointF strength, double seconds, int vibrations = 10, double randomness = 90,
                bool fadesOut = true);
    /// A push into a direction that swings back and ends where it rests.
    Tween Punch(Node& what, QPointF push, double seconds, int vibrations = 10, double elasticity = 1);

    Sequence Row();

    /// Every one of them, without callbacks.
    void KillAll();
    /// Every one that moves this object.
    void KillOf(const QObject& what, bool atEnd = false);

private:
    friend class Tween;
    FrameLoop& loop;
    std::vector<std::shared_ptr<Detail::Motion>> running;
    Subscription steps;
};

}  // namespace Tessaryn
