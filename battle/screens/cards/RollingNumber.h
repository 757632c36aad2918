#pragma once
#include "engine/canvas/Text.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// One digit that rolls to the next like the wheel of a counter.
class JumpingText : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* textObj MEMBER textObj)
    Q_PROPERTY(QList<QQuickItem*> numbers MEMBER numbers)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& moving) { tweens = &moving; }
    /// Asked for the digit that it shows, it rolls a full turn.
    void SetNumber(int digit);

private:
    QQuickItem* textObj = nullptr;
    QList<QQuickItem*> numbers;
    Tweens* tweens = nullptr;
    Tween roll;
    int curNumber = 0;
};

/// A total that counts up, digit by digit from the right.
class SetTextValue : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QList<QQuickItem*> places MEMBER places)

public:
    using Behaviour::Behaviour;
    void AddValue(int amount);

private:
    Task<> AddAnimate();

    QList<QQuickItem*> places;  // units first
    int curValue = 0;
    std::optional<Tasks> count;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
