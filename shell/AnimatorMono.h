#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/motion/Animator.h"

namespace Tessaryn {

/// Beside the `StateAnimator` of a screen: lets others know how far it is with coming in and going out.
///
///     StateAnimator { AnimatorState { name: "Open"; … } AnimatorState { name: "Close"; … } }
///     AnimatorMono {}
///
/// A screen does without it just as well.
class AnimatorMono : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    /// Told with the screen's object.
    using AnimatorMonoEvent = Listeners<Node&>;

    AnimatorMonoEvent PlayInAnimsStarted;
    AnimatorMonoEvent PlayInAnimsFinished;
    AnimatorMonoEvent PlayIdleAnimsStarted;
    AnimatorMonoEvent PlayIdleAnimsFinished;
    AnimatorMonoEvent PlayOutAnimsStarted;
    AnimatorMonoEvent PlayOutAnimsFinished;

    /// Follows the animator from now on; calling it again changes nothing.
    void Initialized();
    /// Plays "Open", and "Close". Without such a state all of it is told at once.
    void PlayInAnims();
    void PlayOutAnims();
    bool IsAnimating() const { return false; }

private:
    Animator* WithState(const QString& state) const;

    Subscription ends;
};

/// The notices of an `AnimatorMono`, one by one.
namespace UIAnimation {

using Handler = AnimatorMono::AnimatorMonoEvent::Handler;

inline Subscription PlayInAnimsStartedAsObservable(AnimatorMono& screen, Handler handler) {
    return screen.PlayInAnimsStarted.Add(std::move(handler));
}
inline Subscription PlayInAnimsFinishedAsObservable(AnimatorMono& screen, Handler handler) {
    return screen.PlayInAnimsFinished.Add(std::move(handler));
}
inline Subscription PlayIdleAnimsStartedAsObservable(AnimatorMono& screen, Handler handler) {
    return screen.PlayIdleAnimsStarted.Add(std::move(handler));
}
inline Subscription PlayIdleAnimsFinishedAsObservable(AnimatorMono& screen, Handler handler) {
    return screen.PlayIdleAnimsFinished.Add(std::move(handler));
}
inline Subscription PlayOutAnimsStartedAsObservable(AnimatorMono& screen, Handler handler) {
    return screen.PlayOutAnimsStarted.Add(std::move(handler));
}
inline Subscription PlayOutAnimsFinishedAsObservable(AnimatorMono& screen, Handler handler) {
    return screen.PlayOutAnimsFinished.Add(std::move(handler));
}

}  // namespace UIAnimation

}  // namespace Tessaryn
