#include "shell/ViewModelBase.h"

namespace Tessaryn {

GroupRule ViewModelCore::GetGroup() const {
    return GroupRule::Of<UIComponent, ViewComponent, ViewReadyComponent>(
        [name = uiName](const Entity& entity) { return entity.Get<UIComponent>().UIName == name; });
}

void ViewModelCore::Setup(Entity& entity) {
    Node* object = entity.Get<ViewComponent>().View;
    if (!object) return;  // it went in the same moment
    auto model = MakeModel();
    ViewBase& view = AddView(entity);
    view.entity = &entity;
    view.model = std::move(model);
    view.InitWithView(*object);

    view.ViewBindingDisposables += object->OnEnable([this, &view] {
        if (!view.HasBind()) Reinit(view);
        CallOnEnable(view);
    });
    view.ViewBindingDisposables += object->OnDisable([this, &view] { CallOnDisable(view); });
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

void ViewModelCore::Reinit(ViewBase& view) {
    view.Bind();
    CallSetupEvents(view);
    view.PlayInAnims();
}

void ViewModelCore::Teardown(Entity& entity) {
    if (ViewBase* view = FindView(entity)) view->Dispose();
}

}  // namespace Tessaryn
