/*
 * Turns the window's mouse, touch and wheel events into calls on the listeners of the objects on
 * the canvas. An event filter feeds Press, Move and Release; Move only notes the place, and Look,
 * once a frame while the finger is down, works out what was entered or left and whether a drag
 * begins. HitTest finds the topmost item, and Under climbs from there to collect the objects
 * concerned. A drag may pass from the object pressed to a DragArea around it. Lift ends every
 * touch, with a click or without.
 */
#include "engine/canvas/PointerRouter.h"

#include <private/qquickitem_p.h>
#include <QMouseEvent>
#include <QQuickWindow>
#include <QTouchEvent>
#include <QWheelEvent>

namespace Tessaryn {

namespace {

constexpr double DragStart = 14;  // canvas units that a tap may tremble

/// Calls each listener of the object that hears it. Any of them may end the object.
template <class Call>
void Tell(const QPointer<Node>& object, const Call& call) {
    if (!object) return;
    // A copy, since a handler may change the list while it is being walked.
    const auto behaviours = object->Behaviours();
    for (const auto& behaviour : behaviours) {
        // Asked again before each listener. An object that was switched off or is ending hears
        // nothing more, not even its release or exit.
        if (!object || !object->IsShown() || object->IsEnding()) return;
        if (auto* listener = qobject_cast<TouchListener*>(behaviour.data())) Guarded("touch", [&] { call(*listener); });
    }
}

TouchAnswer AnswerOf(const Node& object, QPointF canvasPoint) {
    TouchAnswer answer = TouchAnswer::Pass;
    for (const auto& behaviour : object.Behaviours()) {
        const auto* listener = qobject_cast<const TouchListener*>(behaviour.data());
        if (!listener) continue;
        const TouchAnswer one = listener->Answer(canvasPoint);
        // Take from one listener outweighs Swallow from another, and Swallow outweighs Pass,
        // whatever their order. An object without listeners passes.
        if (one == TouchAnswer::Take) return one;
        if (one == TouchAnswer::Swallow) answer = one;
    }
    return answer;
}

/// Looks for the topmost item that does not let the touch through, in the order in which they are drawn.
class HitTest {
public:
    HitTest(QPointF canvasPoint, const Node* without) : canvasPoint(canvasPoint), without(without) {}

    bool Enter(QQuickItem& item, QPointF point) {
        if (!item.isVisible()) return false;
        const Node* node = Node::IfAny(item);
        // Leaves out everything inside the item as well, not just the item.
        if (node && (node->TouchRule() == Node::Through || node == without)) return false;
        const bool inside = item.contains(point);
        // Children may reach beyond their parent and are still found there, unless the parent
        // clips them.
        if (item.clip() && !inside) return false;
        if (node && node->IsEnding()) return false;

        // Walked from the back, so what is drawn last is asked first, and children come before the
        // item itself.
        const auto below = QQuickItemPrivate::get(&item)->paintOrderChildItems();
        for (auto child = below.rbegin(); child != below.rend(); ++child) {
            QTransform toParent;
            QQuickItemPrivate::get(*child)->itemToParentTransform(toParent);
            bool flat = false;
            const QTransform fromParent = toParent.inverted(&flat);
            // The flag is true when the transform can be inverted. A child scaled to nothing can't
            // be, and is passed over.
            if (flat && Enter(**child, fromParent.map(point))) return true;
        }
        if (!node || !inside) return false;
        const TouchAnswer answer = AnswerOf(*node, canvasPoint);
        // A solid object that passes is a hit all the same: nothing behind it is reached, but
        // Under still climbs from it to the objects it lies in.
        if (answer == TouchAnswer::Pass && node->TouchRule() != Node::Solid) return false;
        hit = &item;
        swallowed = answer == TouchAnswer::Swallow;
        return true;
    }

    QQuickItem* hit = nullptr;
    bool swallowed = false;

private:
    QPointF canvasPoint;
    const Node* without;
};

/// A card of the hand, and whatever else is held rather than clicked.
bool IsForHolding(const Node& object) {
    const auto behaviours = object.Behaviours();
    return std::any_of(behaviours.begin(), behaviours.end(), [](const auto& behaviour) {
        const auto* listener = qobject_cast<const TouchListener*>(behaviour.data());
        return listener && listener->KeepsDrag();
    });
}

bool Contains(const std::vector<QPointer<Node>>& objects, const Node* object) {
    return std::find(objects.begin(), objects.end(), object) != objects.end();
}

}  // namespace

TouchAnswer TouchListener::Answer(QPointF) const {
    return TouchAnswer::Take;
}

PointerRouter::PointerRouter(Canvas& canvas) : canvas(canvas) {
    // The filter sees events before the window does, and those it answers with true don't get to
    // Qt Quick's own handling.
    canvas.Window().installEventFilter(this);
    frames = canvas.Loop().EveryFrame([this] {
        // Looks even when the finger rests, because objects may move away or arrive beneath it.
        if (down) Look();
    });
}

PointerRouter::~PointerRouter() = default;

// ---------------------------------------------------------------- what lies under the finger

QQuickItem* PointerRouter::HitAt(QPointF canvasPoint, bool& swallowed, const Node* without) const {
    HitTest test(canvasPoint, without);
    // Canvas points run up from the bottom, items down from the top: on a height of 1000, y = 900
    // becomes 100.
    test.Enter(*canvas.Surface(), {canvasPoint.x(), canvas.Height() - canvasPoint.y()});
    swallowed = test.swallowed;
    return test.hit;
}

PointerRouter::Objects PointerRouter::Under(QPointF canvasPoint) const {
    Objects objects;
    bool swallowed = false;
    QQuickItem* at = HitAt(canvasPoint, swallowed);
    if (swallowed) return objects;
    for (; at; at = at->parentItem()) {
        Node* node = Node::IfAny(*at);
        // Parents are asked too, so a button in a list yields the button first and then the list.
        // Those that don't take the touch are left out without ending the climb.
        if (node && AnswerOf(*node, canvasPoint) == TouchAnswer::Take) objects.emplace_back(node);
    }
    return objects;
}

Node* PointerRouter::ListenerAt(QPointF canvasPoint) const {
    const Objects objects = Under(canvasPoint);
    return objects.empty() ? nullptr : objects.front().data();
}

bool PointerRouter::Reaches(const Node& object, QPointF canvasPoint, const Node* without) const {
    bool swallowed = false;
    const QQuickItem* at = HitAt(canvasPoint, swallowed, without);
    while (at && at != &object.Item()) at = at->parentItem();
    return at != nullptr;
}

// ---------------------------------------------------------------- the finger

void PointerRouter::Press(QPointF canvasPoint) {
    if (down) return;
    down = true;
    lost = false;
    ++touch;
    dragging = false;
    place = pressPlace = canvasPoint;
    // The object is chosen before anybody is told: a card that rises when it is entered is still the one pressed.
    const Objects under = Under(place);
    pressed = began = under.empty() ? nullptr : under.front();
    entered = under;
    // Set up before anybody is told, as a handler may switch the object off. From then on it gets
    // neither click nor release.
    if (pressed) pressEnds = pressed->OnDisable([this] { pressed = nullptr; });
    // Areas further up are held as well, so a gliding list stops when something in it is touched.
    for (const auto& object : under)
        if (auto* area = object->Own<DragArea>()) area->Hold();
    for (const auto& object : under) Tell(object, [](TouchListener& listener) { listener.PointerEnter(); });
    Tell(pressed, [](TouchListener& listener) { listener.PointerPress(); });
}

void PointerRouter::Move(QPointF canvasPoint) {
    if (down) place = canvasPoint;
}

void PointerRouter::Look() {
    // Only the first time beyond the threshold; BeginDrag sets `dragging`, whether or not an area
    // takes the drag.
    if (!dragging && QLineF(place, pressPlace).length() > DragStart) BeginDrag();
    if (moving) Guarded("drag", [&] { moving->DragMove(place); });

    const Objects under = Under(place);
    // The new list is in place before any handler runs, so a handler that ends the touch finds the
    // objects under the finger now.
    const Objects before = std::exchange(entered, under);
    for (const auto& object : before)
        if (object && !Contains(under, object)) {
            // Leaving the object where the press began counts as dragging even within the
            // threshold, so PointerDragEnd follows when the finger lifts.
            if (object == began) dragging = true;
            Tell(object, [](TouchListener& listener) { listener.PointerExit(); });
        }
    for (const auto& object : under)
        if (!Contains(before, object)) Tell(object, [](TouchListener& listener) { listener.PointerEnter(); });

    // What is held takes up a finger that came down there a moment too early.
    const QPointer<Node> top = under.empty() ? nullptr : under.front();
    // Either the object pressed still lies under the finger but something nearer has come up, or
    // nothing is pressed and the finger hasn't dragged yet.
    const bool isTooEarly = pressed ? pressed != top && Contains(under, pressed) : !dragging;
    // Only an object that has just come under the finger can take over; one that was there before
    // has had its chance in Press.
    if (!top || Contains(before, top) || !isTooEarly || moving || !IsForHolding(*top)) return;
    // The former object is released without a click. If a card slides under a finger resting on
    // the table around it, the table hears release and the card hears press.
    Tell(std::exchange(pressed, top), [](TouchListener& listener) { listener.PointerRelease(); });
    began = top;
    // Replaces the watch on the former object, whose switching off no longer concerns this press.
    pressEnds = top->OnDisable([this] { pressed = nullptr; });
    Tell(top, [](TouchListener& listener) { listener.PointerPress(); });
}

void PointerRouter::BeginDrag() {
    dragging = true;
    moving = AreaToDrag(place - pressPlace);
    if (!moving) return;
    // Begins at the point of the press, so the way covered before the threshold isn't lost; Look
    // passes on the present place right after.
    Guarded("drag", [&] { moving->DragBegin(pressPlace); });
    // Asked again because DragBegin may have destroyed the area. An object that is itself the area
    // stays pressed; any other is released here and can't be clicked any more.
    if (moving && &moving->Item() != (pressed ? &pressed->Item() : nullptr))
        Tell(std::exchange(pressed, nullptr), [](TouchListener& listener) { listener.PointerRelease(); });
}

/// The nearest that takes a drag in that direction.
DragArea* PointerRouter::AreaToDrag(QPointF way) const {
    DragArea* yielding = nullptr;
    // Climbs from where the press began, not from `pressed`, which is none once that object is
    // switched off.
    for (QQuickItem* at = began ? &began->Item() : nullptr; at; at = at->parentItem()) {
        Node* node = Node::IfAny(*at);
        if (!node) continue;
        for (const auto& behaviour : node->Behaviours()) {
            auto* listener = qobject_cast<TouchListener*>(behaviour.data());
            if (!listener || !listener->IsEnabled()) continue;
            // An object that holds its drag shuts out the areas around it. One further in that
            // would yield still gets the drag.
            if (listener->KeepsDrag()) return yielding;
            auto* area = qobject_cast<DragArea*>(listener);
            if (!area || !area->CanDrag(way)) continue;
            if (!area->Yields(way)) return area;
            // The innermost yielding area is remembered and gets the drag only if none around it
            // takes it for good.
            if (!yielding) yielding = area;
        }
    }
    return yielding;
}

void PointerRouter::Release() {
    Lift(true);
}
void PointerRouter::Cancel() {
    Lift(false);
}

void PointerRouter::Lift(bool clicks) {
    if (!down) return;
    Look();  // the finger may have moved since the last frame
    // All state is cleared or moved into locals before the handlers below run, so one of them may
    // start a new press without its being wiped out here.
    down = false;
    lost = !clicks;
    finger = -1;
    pressEnds.End();
    const auto target = std::exchange(pressed, nullptr);
    const auto list = std::exchange(moving, nullptr);
    began = nullptr;
    const bool dragged = std::exchange(dragging, false);
    const Objects under = std::exchange(entered, {});

    // A drag that no area took doesn't prevent the click, as long as the object pressed is again
    // the nearest under the finger.
    if (clicks && target && !list && !under.empty() && under.front() == target)
        Tell(target, [](TouchListener& listener) { listener.PointerClick(); });
    Tell(target, [](TouchListener& listener) { listener.PointerRelease(); });
    // The end of a drag goes to one side only: to the area that was moved, else to the object
    // still pressed.
    if (list)
        Guarded("drag", [&] { list->PointerDragEnd(); });
    else if (dragged)
        Tell(target, [](TouchListener& listener) { listener.PointerDragEnd(); });
    for (const auto& object : under) Tell(object, [](TouchListener& listener) { listener.PointerExit(); });
}

// ---------------------------------------------------------------- the window

bool PointerRouter::eventFilter(QObject*, QEvent* event) {
    switch (event->type()) {
        case QEvent::MouseButtonPress: {
            const auto& mouse = static_cast<QMouseEvent&>(*event);
            // Other buttons do nothing, and neither does the mouse while a touch point is the
            // finger.
            if (mouse.button() != Qt::LeftButton || finger != -1) return true;
            Cancel();  // a release that went to another window
            Press(canvas.FromWindow(mouse.position()));
            return true;
        }
        case QEvent::MouseMove: {
            const auto& mouse = static_cast<QMouseEvent&>(*event);
            if (finger == -1 && mouse.buttons().testFlag(Qt::LeftButton)) Move(canvas.FromWindow(mouse.position()));
            return true;
        }
        case QEvent::MouseButtonRelease: {
            const auto& mouse = static_cast<QMouseEvent&>(*event);
            if (mouse.button() != Qt::LeftButton || finger != -1) return true;
            // Notes the last place first, since Lift looks there to decide about the click.
            Move(canvas.FromWindow(mouse.position()));
            Release();
            return true;
        }
        case QEvent::MouseButtonDblClick:
            return true;  // comes beside the second press
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd: {
            // Otherwise Qt may make mouse events out of the touch, and the same finger would
            // arrive twice.
            event->accept();
            for (const QEventPoint& point : static_cast<QTouchEvent&>(*event).points()) {
                // The first point to come down becomes the finger. Others are ignored until it
                // lifts, and one already resting by then doesn't take its place.
                if (point.state() == QEventPoint::Pressed && !down) {
                    finger = point.id();
                    Press(canvas.FromWindow(point.position()));
                } else if (down && point.id() == finger) {
                    Move(canvas.FromWindow(point.position()));
                    if (point.state() == QEventPoint::Released) Release();
                }
            }
            return true;
        }
        case QEvent::TouchCancel:
            Cancel();
            return true;
        case QEvent::Wheel: {
            const auto& wheel = static_cast<QWheelEvent&>(*event);
            if (down) return true;
            for (const auto& object : Under(canvas.FromWindow(wheel.position()))) {
                auto* area = object ? object->Own<DragArea>() : nullptr;
                const QPointF way = QPointF(wheel.angleDelta());  // an eighth of a degree; 120 for a notch
                // The second try swaps the axes, so an upright wheel also serves a list that runs
                // sideways: (0, 120) is tried as (120, 0). The area is given the turn unswapped,
                // and areas further out get nothing.
                if (!area || !(area->CanDrag(way) || area->CanDrag({way.y(), way.x()}))) continue;
                Guarded("wheel", [&] { area->Wheel(way); });
                break;
            }
            return true;
        }
        default:
            // Everything else, such as keys and resizing, goes on to the window.
            return false;
    }
}

}  // namespace Tessaryn
