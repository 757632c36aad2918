#pragma once
#include <QColor>
#include <QEasingCurve>
#include <QPointF>
#include <functional>
#include <memory>
#include <vector>

#include "engine/canvas/Camera.h"
#include "engine/canvas/Node.h"
#include "engine/kernel/FrameLoop.h"
#include "engine/kernel/Random.h"

namespace Tessaryn {

namespace Detail {
class Motion;
}

/// Something that is under way: a value that changes, or a sequence of such. This is a handle: it may be dropped,
/// copied and kept, and doing anything to a finished one is harmless.
///
/// It begins with the next step, from the value found there. Without `Ease` it eases out (quadratic).
class Tween {
public:
    Tween() = default;

    Tween& Ease(QEasingCurve::Type easing);
    Tween& After(double seconds);
    /// Runs that often, or for ever with -1; every second time backwards if `andBack`.
    Tween& Repeat(int times, bool andBack = false);
    /// When it has ended by itself or by `Complete`.
    Tween& OnEnd(std::function<void()> handler);

    bool IsRunning() const;
    void SetPaused(bool on);
    /// Stops where it is. Nothing more is called.
    void Kill();
    /// The values jump to their end, and nothing is called.
    void KillAtEnd();
    /// The values jump to their end and the end is told. Actions that a sequence had still before it are left out.
    void Complete();

protected:
    friend class Sequence;
    friend class Tweens;
    explicit Tween(std::shared_ptr<Detail::Motion> motion) : motion(std::move(motion)) {}
    std::shared_ptr<Detail::Motion> motion;
};

/// Tweens and actions on one time line, built in the call that makes it:
///
///     tweens.Row().Then(tweens.Scale(card, 1.2, 0.2)).With(tweens.Fade(glow, 1, 0.2)).ThenCall([&] { … });
///
/// A tween that is put into it no longer runs by itself. When all that it moves has gone, it ends without a word.
class Sequence : public Tween {
public:
    Sequence() = default;
    /// After everything so far.
    Sequence& Then(const Tween& step);
    Sequence& ThenWait(double seconds);
    Sequence& ThenCall(std::function<void()> action);
    /// Together with the step before.
    Sequence& With(const Tween& step);
    Sequence& At(double seconds, const Tween& step);
    Sequence& CallAt(double seconds, std::function<void()> action);

private:
    friend class Tweens;
    using Tween::Tween;
};

/// Moves what the game wants moved: `tweens.Move(card, place, 0.3)`. All times are game time, also while the object
/// is hidden. Several tweens may run on one object; a newer one does not end an older one. One whose object has gone
/// ends without a word.
class Tweens {
public:
    explicit Tweens(FrameLoop& loop);
    ~Tweens();
    Tweens(const Tweens&) = delete;
    Tweens& operator=(const Tweens&) = delete;

    // Places, turns and scales are meant as in `Node`.
    Tween Move(Node& what, QPointF canvasPlace, double seconds);
    Tween MoveLocal(Node& what, QPointF localPlace, double seconds);
    Tween Shift(Node& what, QPointF shift, double seconds);
    Tween MoveInWorld(Node& what, QPointF worldPlace, double seconds);
    Tween Scale(Node& what, double scale, double seconds);
    Tween Turn(Node& what, double degrees, double seconds);
    Tween Fade(Node& what, double opacity, double seconds);
    /// Any number that is a property: "value", "fill", "width".
    Tween Number(QObject& what, const char* property, double to, double seconds);
    /// Any colour that is a property: "color" of a text, "tint" of a picture.
    Tween Colour(QObject& what, const char* property, const QColor& to, double seconds);
    /// Any number at all. It ends with its owner.
    Tween Value(QObject& owner, double from, double to, double seconds, std::function<void(double)> write);

    /// Trembles about its place and ends there: so many swings a second, each turned away from straight back by up to
    /// `randomness` degrees. `strength` is measured in units of the canvas, or of the world in which it lies.
    Tween Shake(Node& what, QPointF strength, double seconds, int vibrations = 10, double randomness = 90,
                bool fadesOut = true);
    /// A push that swings back and forth, less each time, and ends where it began.
    Tween Punch(Node& what, QPointF push, double seconds, int vibrations = 10, double elasticity = 1);
    /// The jolt of a hit. Afterwards the camera is at its place of rest, wherever it was before.
    Tween Shake(Camera& camera);

    Sequence Row();

    /// Every one of them, without callbacks: a scene has gone.
    void KillAll();
    /// Every one that moves this object.
    void KillOf(const QObject& what);

private:
    Tween Start(std::shared_ptr<Detail::Motion> motion);
    template <class Amount, class Read, class Write>
    Tween Change(QObject& what, Amount to, double seconds, Read read, Write write);
    Tween Swing(Node& what, std::vector<QPointF> turns, double seconds);
    std::vector<QPointF> Turns(QPointF strength, double seconds, int vibrations, double randomness, bool fadesOut);
    void Step();

    FrameLoop& loop;
    RandomSource random;
    std::vector<std::shared_ptr<Detail::Motion>> running;
    Subscription steps;
};

}  // namespace Tessaryn
