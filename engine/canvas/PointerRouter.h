#pragma once
#include <QObject>
#include <QPointF>
#include <QPointer>
#include <vector>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// How an object answers a touch on its area.
enum class TouchAnswer {
    Take,     ///< it is told
    Swallow,  ///< nobody is told
    Pass,     ///< what lies below is asked
};

/// A behaviour that is told about the finger: base of buttons, cards, places that things are dropped on.
/// An item that carries one feels the finger on its whole area.
class TouchListener : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

    /// Touching down: enter, then press. Lifting: click (if the finger is still on the object pressed), release,
    /// end of drag, exit. Release and end of drag come wherever the finger is by then; enter and exit go on by
    /// what lies under the finger, and to the objects above it in the tree as well.
    virtual void PointerEnter() {}
    virtual void PointerExit() {}
    virtual void PointerPress() {}
    virtual void PointerClick() {}
    virtual void PointerRelease() {}
    virtual void PointerDragEnd() {}

    /// Asked whenever the finger is over it.
    virtual TouchAnswer Answer(QPointF canvasPoint) const;
    /// True keeps a drag that begins here; otherwise it moves the list in which the object lies, and the press
    /// ends without a click.
    virtual bool KeepsDrag() const { return false; }
};

/// An area whose content a drag moves. `PointerDragEnd` ends such a drag, too.
class DragArea : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    /// Whether it takes a drag in that direction (canvas units, y up).
    virtual bool CanDrag(QPointF way) const = 0;
    /// Whether it leaves such a drag to an area around it, if that takes it.
    virtual bool Yields(QPointF) const { return false; }
    virtual void DragBegin(QPointF canvasPoint) = 0;
    /// Once a frame, while the finger moves.
    virtual void DragMove(QPointF canvasPoint) = 0;
    /// The finger comes down on it, or on something in it: what is gliding stops.
    virtual void Hold() {}
    /// The mouse wheel turns over it: 120 for a notch.
    virtual void Wheel(QPointF) {}
};

/// Decides which object a touch belongs to, for the whole window. Only the first finger counts; a held left mouse
/// button is exactly that finger, and without a button there is no pointer at all.
class PointerRouter : public QObject {
    Q_OBJECT

public:
    explicit PointerRouter(Canvas& canvas);
    ~PointerRouter() override;

    /// 1 while the finger is down, else 0.
    int TouchCount() const { return down ? 1 : 0; }
    /// Where the finger is, or was last: a canvas point.
    QPointF Place() const { return place; }
    /// Names the touch that is under way, or the last one: each has a number of its own.
    int Touch() const { return touch; }
    /// The last touch didn't end with a lifted finger: the system has taken it away.
    bool WasLost() const { return lost; }

    /// What the window reports, and what a rehearsal does in its stead. What the finger moves over is looked at once
    /// a frame.
    void Press(QPointF canvasPoint);
    void Move(QPointF canvasPoint);
    void Release();
    /// The press ends without a click, as when the system takes the finger away.
    void Cancel();

    /// The object that a touch there goes to; none when it falls through everything or is swallowed.
    Node* ListenerAt(QPointF canvasPoint) const;
    /// Whether a touch there would reach the object or something in it, as if `without` were gone.
    bool Reaches(const Node& object, QPointF canvasPoint, const Node* without = nullptr) const;

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    using Objects = std::vector<QPointer<Node>>;

    QQuickItem* HitAt(QPointF canvasPoint, bool& swallowed, const Node* without = nullptr) const;
    /// The listening objects that a touch there concerns, the nearest first.
    Objects Under(QPointF canvasPoint) const;
    void Look();
    void BeginDrag();
    DragArea* AreaToDrag(QPointF way) const;
    void Lift(bool clicks);

    Canvas& canvas;
    Subscription frames;
    bool down = false;
    int touch = 0;
    bool lost = false;
    QPointF place;
    QPointF pressPlace;
    int finger = -1;  // the touch point that counts; -1 is the mouse
    Objects entered;
    QPointer<Node> pressed;
    Subscription pressEnds;  // when the pressed object is switched off
    QPointer<Node> began;    // where the press began, also after a list has taken the drag
    bool dragging = false;
    QPointer<DragArea> moving;
};

}  // namespace Tessaryn
