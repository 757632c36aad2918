#pragma once
#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Hands on what the finger does with an object, one handler for each moment:
///
///     EventTriggerListener::Get(door).onClick = [](Node& door) { … };
class EventTriggerListener : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    using Handler = std::function<void(Node&)>;

    /// The object's listener; it gets one when it has none.
    static EventTriggerListener& Get(Node& target);

    Handler onClick;
    Handler onDown;
    Handler onEnter;
    Handler onExit;
    Handler onUp;
    /// It stays selected from a press on it until a press elsewhere.
    Handler onSelect;
    Handler onUpdateSelect;  ///< in every step while it is selected

    void PointerClick() override { Call(onClick); }
    void PointerPress() override;
    void PointerEnter() override { Call(onEnter); }
    void PointerExit() override { Call(onExit); }
    void PointerRelease() override { Call(onUp); }

protected:
    void Disabled() override { Deselect(); }

private:
    void Call(Handler handler);
    void Select();
    void Deselect();

    int touch = 0;  // the last one that began on this object
    Subscription selected;
};

}  // namespace Tessaryn
