#include "engine/motion/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Blend.h"

namespace Tessaryn {

// ---------------------------------------------------------------- track

void Track::Show(double time) const {
    if (!target) return;
    const double share = duration > 0 ? std::clamp((time - start) / duration, 0.0, 1.0) : time >= start ? 1 : 0;
    target->setProperty(property.toLatin1(),
                        Blend(from, to, share > 0 && share < 1 ? easing.valueForProgress(share) : share));
}

// ---------------------------------------------------------------- state

double AnimatorState::Duration() const {
    if (duration >= 0) return duration;
    double longest = 0;
    for (const QObject* track : tracks)
        if (const auto* one = qobject_cast<const Track*>(track)) longest = std::max(longest, one->End());
    return longest;
}

void AnimatorState::Show(double time) const {
    const double whole = Duration();
    if (loops && whole > 0) time = std::fmod(time, whole);
    for (const QObject* track : tracks)
        if (const auto* one = qobject_cast<const Track*>(track)) one->Show(time);
}

// ---------------------------------------------------------------- animator

void Animator::Created() {
    motion = Loop().EveryMotion([this] { Step(); });
}

void Animator::Enabled() {
    if (!current && !plays.isEmpty()) Play(plays);
}

AnimatorState* Animator::Find(const QString& state) const {
    for (QObject* one : states)
        if (auto* found = qobject_cast<AnimatorState*>(one); found && found->Name() == state) return found;
    return nullptr;
}

void Animator::Play(const QString& state) {
    AnimatorState* next = Find(state);
    if (!next) return LogError(QStringLiteral("%1 has no state \"%2\"").arg(Object().Name(), state));
    current = next;
    playedAt = Loop().Frame();
    steps = 0;
    told = false;
    current->Show(0);
}

void Animator::Rewind() {
    if (current) std::exchange(current, nullptr)->Show(0);
}

double Animator::NormalisedTime() const {
    if (!current) return 0;
    const double whole = current->Duration();
    return whole > 0 ? double(steps) * FrameLoop::StepSeconds / whole : steps > 0 ? 1 : 0;
}

void Animator::Step() {
    if (!current || !IsEnabled() || playedAt == Loop().Frame()) return;
    if (told && !current->IsLooping()) return;  // holds its last picture
    ++steps;
    current->Show(double(steps) * FrameLoop::StepSeconds);
    if (told || NormalisedTime() < 1 - 1e-9) return;
    told = true;
    const QString ended = current->Name();
    ends(ended);
}

}  // namespace Tessaryn
