#pragma once
#include "engine/motion/Animator.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn {

/// Destroys its object some time after it was first shown.
class FXSelfDestory : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(double delayTime MEMBER delayTime)

public:
    using Behaviour::Behaviour;

protected:
    void Started() override;

private:
    double delayTime = 2;
    Subscription timer;
};

/// An effect that plays from its beginning each time it is shown: the state named like its animator.
class AnimationReset : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

protected:
    void Enabled() override;
};

/// A line of text on a banner that fades by itself, two seconds after it was shown last.
class HintAnimate : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* hintBG_1 MEMBER hintBG_1)
    Q_PROPERTY(QQuickItem* hintBG_2 MEMBER hintBG_2)
    Q_PROPERTY(QQuickItem* hintText MEMBER hintText)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& given) { tweens = &given; }
    void Play();
    Subscription OnFaded(std::function<void()> handler) { return faded.Add(std::move(handler)); }

private:
    Tweens* tweens = nullptr;
    QQuickItem* hintBG_1 = nullptr;
    QQuickItem* hintBG_2 = nullptr;
    QQuickItem* hintText = nullptr;
    Sequence fading;
    Listeners<> faded;
};

}  // namespace Tessaryn
