#include "shell/screens/ScreenBlueprints.h"

namespace Tessaryn {

namespace {

std::shared_ptr<UIComponent> Identity(const QString& name, UIType type) {
    auto identity = std::make_shared<UIComponent>();
    identity->UIName = name;
    identity->UIType = type;
    identity->IsDynamic = true;
    return identity;
}

template <class Component>
auto Shared(Component component) {
    return std::make_shared<Component>(std::move(component));
}

}  // namespace

void DialogUIBlueprint::Apply(Entity& screen) const {
    screen.AddAll(Identity(uiName, UIType::UI_DIALOG),
                  Shared(DialogComponent{model, {}, title, message, buttons, {}, close, false}),
                  Shared(UIDataComponent{datas}), Shared(TopmostUILayerComponent{}));
    if (sequence)
        screen.Add<SequenceComponent>(SequenceComponent{priority});
    else
        screen.Add<ViewComponent>();
}

void PopupUIBlueprint::Apply(Entity& screen) const {
    screen.AddAll(Identity(uiName, UIType::UI_POPUP), Shared(PopupComponent{title, message, model, {}, false}),
                  Shared(UIDataComponent{datas}), Shared(TopmostUILayerComponent{}));
    screen.Add<ViewComponent>();
}

void NotifyUIBlueprint::Apply(Entity& screen) const {
    screen.AddAll(Identity(uiName, UIType::UI_NOTIFY), Shared(notice), Shared(UIDataComponent{}),
                  Shared(TopmostUILayerComponent{}));
    screen.Add<ViewComponent>();
}

void DefaultUIBlueprint::Apply(Entity& screen) const {
    auto identity = Identity(uiName, type);
    identity->TransitionScene = transitionScene;
    identity->Container = container;
    screen.AddAll(std::move(identity), Shared(UIDataComponent{datas}), Shared(DefaultUILayerComponent{}));
    if (pooled) screen.Add<PooledComponent>();
    screen.Add<ViewComponent>();
}

}  // namespace Tessaryn
