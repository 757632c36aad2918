#pragma once
#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

class Canvas;

/// The object "MessengerHelper", by which one sees in a running game that `Messenger` is in use. It outlives all
/// scenes.
class MessengerHelper : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    static void Make(Canvas& canvas);
};

}  // namespace Tessaryn
