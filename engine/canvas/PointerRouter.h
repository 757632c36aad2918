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

/// An area whose content a drag moves.
class DragArea : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    virtual bool CanDrag(QPointF way) const = 0;
    virtual void DragBegin(QPointF canvasPoint) = 0;
    virtual void DragMove(QPointF canvasPoint) = 0;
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

    /// What the window reports, and what a rehearsal does in its stead. Moves are looked at once a frame.
    void Press(QPointF canvasPoint);
    void Move(QPointF canvasPoint);
    void Release();
    /// The press ends without a click, as when the system takes the finger away.
    void Cancel();

    /// The item that a touch there belongs to; none when it falls through everything.
    QQuickItem* HitAt(QPointF canvasPoint) const;

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    struct Hit;

    Canvas& canvas;
    bool down = false;
    QPointF place;
};

}  // namespace Tessaryn
