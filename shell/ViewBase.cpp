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
    if (mono) {
        Disposables += mono->PlayOutAnimsFinished.Add([this](Node&) { OnViewDestroy(); });
        Disposables += mono->PlayInAnimsFinished.Add([this](Node&) { OnViewReady(); });
        return;
    }
    if (!animator) return;
    Disposables += animator->OnStateEnd([this](const QString& state) {
        if (state == Open) OnViewReady();
        if (state == Close) OnViewDestroy();
    });
}

void ViewBase::Unbind() {
    hasBind = false;
    Disposables.Empty();
    ShownTasks.End();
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
