#pragma once
#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// Enlarges a picture made for 16:9 so that it covers the screen of any shape. Set once, when it is made.
class ImageAntiAdapt : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

protected:
    void Created() override;
};

/// Keeps its object, and what is inside, out from under the phone's notch: it takes the safe part of the canvas.
/// Set once, when it is first active; give the object no anchors.
class NotchScreen : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

protected:
    void Started() override;
};

}  // namespace Tessaryn
