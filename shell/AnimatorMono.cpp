#include "shell/AnimatorMono.h"

namespace Tessaryn {

namespace {
const QString Open = QStringLiteral("Open");
const QString Close = QStringLiteral("Close");
}  // namespace

Animator* AnimatorMono::WithState(const QString& state) const {
    auto* animator = Object().As<Animator>();
    return animator && animator->HasState(state) ? animator : nullptr;
}

void AnimatorMono::Initialized() {
    auto* animator = Object().As<Animator>();
    if (!animator) return;
    ends = animator->OnStateEnd([this](const QString& state) {
        if (state == Open) {
            PlayInAnimsFinished(Object());
            PlayIdleAnimsStarted(Object());
        }
        if (state == Close) PlayOutAnimsFinished(Object());
    });
}

void AnimatorMono::PlayInAnims() {
    if (Animator* animator = WithState(Open)) {
        animator->Play(Open);
        return PlayInAnimsStarted(Object());
    }
    PlayInAnimsStarted(Object());
    PlayInAnimsFinished(Object());
    PlayIdleAnimsStarted(Object());
}

void AnimatorMono::PlayOutAnims() {
    PlayIdleAnimsFinished(Object());
    Animator* animator = WithState(Close);
    if (animator) animator->Play(Close);
    PlayOutAnimsStarted(Object());
    if (!animator) PlayOutAnimsFinished(Object());
}

}  // namespace Tessaryn
