#pragma once
#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// Enlarges a picture so that it covers the screen of any shape. Set once, when it is made. One that isn't made for
/// 16:9 says for what: `ImageAntiAdapt { width: 4; height: 3 }`.
class ImageAntiAdapt : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(double width MEMBER Width)
    Q_PROPERTY(double height MEMBER Height)

public:
    using Behaviour::Behaviour;
    double Width = Canvas::ReferenceWidth;
    double Height = Canvas::ReferenceHeight;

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
