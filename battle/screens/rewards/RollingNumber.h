#pragma once
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// One digit that rolls to the next like the wheel of a counter. The texts in its column are the digits, from top to
/// bottom: ten, and any further ones for the moment when the wheel swings too far.
class JumpingText : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* textObj MEMBER textObj)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& moving) { tweens = &moving; }
    /// Asked for the digit that it shows, it rolls a full turn.
    void SetNumber(int digit);

private:
    QQuickItem* textObj = nullptr;
    Tweens* tweens = nullptr;
    Tween roll;
    int curNumber = 0;
};

/// A total that counts up, digit by digit from the right: the `JumpingText`s below its object, units first.
class SetTextValue : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void AddValue(int amount);

private:
    Task<> AddAnimate();

    int curValue = 0;
    std::optional<Tasks> count;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
