#include "shell/ViewBase.h"

#include "shell/AnimatorMono.h"

namespace Tessaryn {

namespace {
const QString Open = QStringLiteral("Open");
const QString Close = QStringLiteral("Close");
}  // namespace

ViewBase::~ViewBase() = default;

void ViewBase::InitWithView(Node& object) {
    view = &object;
    animator = object.As<Animator>();
    mono = object.As<AnimatorMono>();
    for (const auto& find : findParts) find(object);
}

Node& ViewBase::View() const {
    if (view) return *view;
    throw Fault(QStringLiteral("the screen %1 has gone").arg(entity->Get<UIComponent>().UIName));
}

void ViewBase::Bind() {
    hasBind = true;
    const auto isIn = [this](Node& object) {
        PlayInAnimationFinished(object);
        OnViewReady();
    };
    const auto isOut = [this](Node& object) {
        PlayOutAnimationFinished(object);
        OnViewDestroy();
    };
    if (mono) {
        Disposables += mono->PlayOutAnimsFinished.Add(isOut);
        Disposables += mono->PlayInAnimsFinished.Add(isIn);
        return;
    }
    if (!animator) return;
    Disposables += animator->OnStateEnd([this, isIn, isOut](const QString& state) {
        if (state == Open) isIn(View());
        if (state == Close) isOut(View());
    });
}

void ViewBase::Unbind() {
    hasBind = false;
    Disposables.Empty();
}

void ViewBase::PlayInAnims() {
    if (mono) {
        mono->Initialized();
        return mono->PlayInAnims();
    }
    if (animator && animator->HasState(Open)) return animator->Play(Open);
    OnViewReady();
}

void ViewBase::PlayOutAnims() {
    if (mono) return mono->PlayOutAnims();
    if (animator && animator->HasState(Close)) return animator->Play(Close);
    OnViewDestroy();
}

void ViewBase::OnViewReady() {
    ViewReady();
}

void ViewBase::OnViewDestroy() {
    ViewDestroy();
    entity->Get<UIComponent>().UIDestroyed = true;
}

void ViewBase::Dispose() {
    if (isDisposed) return;
    isDisposed = true;
    Unbind();
    ViewBindingDisposables.End();
    Disposables.End();
    ViewTasks.End();
    if (model) model->Dispose();
}

}  // namespace Tessaryn
