#pragma once
#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// Beside a `Button` that leads back or closes something: Escape, or the back key of a phone, presses it, as long as a
/// finger could. Of several the one that came last is asked first.
///
///     IconButton { objectName: "closeBtn"; icon: "cancel"; BackKey {} }
///
/// Without a button the key ends here. The app has one such behind all others, since a phone closes what doesn't heed
/// its key.
class BackKey : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

protected:
    void Enabled() override;
    void Disabled() override;
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    bool Press() const;
};

}  // namespace Tessaryn
