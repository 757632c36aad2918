#include "engine/utility/EventTriggerListener.h"

namespace Tessaryn {

EventTriggerListener& EventTriggerListener::Get(Node& target) {
    if (auto* there = target.Own<EventTriggerListener>()) return *there;
    auto* made = new EventTriggerListener(&target.Item());
    made->JoinTo(target);
    return *made;
}

void EventTriggerListener::Call(Handler handler) {
    if (handler) handler(Object());
}

void EventTriggerListener::PointerPress() {
    const bool isSelected = touch != 0;
    touch = Canvas::Current().Pointer().Touch();
    Call(onDown);
    if (!isSelected) Select();
}

void EventTriggerListener::Select() {
    selected = Loop().EveryFrame([this] {
        if (Canvas::Current().Pointer().Touch() == touch)
            Call(onUpdateSelect);
        else
            Deselect();
    });
    Call(onSelect);
}

void EventTriggerListener::Deselect() {
    touch = 0;
    selected.End();
}

}  // namespace Tessaryn
