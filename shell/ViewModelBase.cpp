#include "shell/ViewModelBase.h"

namespace Tessaryn {

GroupRule ViewModelCore::GetGroup() const {
    return GroupRule::Of<UIComponent, ViewComponent, ViewReadyComponent>(
        [name = uiName](const Entity& entity) { return entity.Get<UIComponent>().UIName == name; });
}

void ViewModelCore::Show(Entity& entity, const std::function<void()>& steps) {
    try {
        steps();
    } catch (const std::exception& error) {
        uiManager.GiveUp(entity, QString::fromUtf8(error.what()));
    }
}

void ViewModelCore::Setup(Entity& entity) {
    Show(entity, [&] { SetUp(entity); });
}

void ViewModelCore::SetUp(Entity& entity) {
    Node* object = entity.Get<ViewComponent>().View;
    if (!object) return;  // it went in the same moment
    auto model = MakeModel();
    ViewBase& view = AddView(entity);
    view.entity = &entity;
    view.model = std::move(model);
    view.InitWithView(*object);

    view.ViewBindingDisposables += object->OnEnable([this, &view] {
        Show(view.Entity(), [&] {
            if (!view.HasBind()) Reinit(view);
            CallOnEnable(view);
        });
    });
    view.ViewBindingDisposables += object->OnDisable([this, &view] { Hide(view); });
    view.ViewBindingDisposables += view.ViewDestroy.Add([this, &view] { CallUnInitialize(view); });

    CallSetupModel(view);
    if (!entity.IsAlive()) return;  // it has closed itself
    auto& animate = entity.Add<UIAnimateComponent>();
    view.ViewBindingDisposables += animate.PlayOut.Subscribe([&view](bool out) {
        if (out) view.PlayOutAnims();
    });
    Reinit(view);
    CallOnEnable(view);
}

void ViewModelCore::Hide(ViewBase& view) {
    try {
        CallOnDisable(view);
    } catch (const std::exception& error) {
        LogError(QStringLiteral("hiding the screen %1: %2").arg(uiName, QString::fromUtf8(error.what())));
        view.Unbind();  // the next show begins anew
    }
}

void ViewModelCore::Reinit(ViewBase& view) {
    view.Bind();
    CallSetupEvents(view);
    // One that has been closed by now is on its way out.
    if (!view.Entity().Get<UIComponent>().IsRemoving) view.PlayInAnims();
}

void ViewModelCore::Teardown(Entity& entity) {
    if (ViewBase* view = FindView(entity)) view->Dispose();
}

}  // namespace Tessaryn
