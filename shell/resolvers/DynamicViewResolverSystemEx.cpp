#include "shell/resolvers/DynamicViewResolverSystemEx.h"

namespace Tessaryn {

void DynamicViewResolverSystemEx::Setup(Entity& screen) {
    if (!screen.Get<ViewComponent>().View) loads[&screen].Run(Load(screen));
}

Task<> DynamicViewResolverSystemEx::Load(Entity& screen) {
    if (!mounts.MountScene()) co_await UntilThereIsAScene();
    Node* object = nullptr;
    QString fault;
    try {
        object = co_await CreateView(screen);
    } catch (const std::exception& error) {
        fault = QString::fromUtf8(error.what());
    }
    if (!object) co_return uiManager.GiveUp(screen, fault);

    object->MoveUnder(MountOf(screen), Node::Keep::Values);
    screen.Get<ViewComponent>().View = object;
    screen.Add<ViewReadyComponent>();
    // Pop-ups and notices can do without a view model.
    const UIType type = screen.Get<UIComponent>().UIType;
    const bool mustBeSetUp = type == UIType::UI_DIALOG || type == UIType::UI_SCREEN;
    if (mustBeSetUp && screen.IsAlive() && !screen.Has<UIAnimateComponent>())
        uiManager.GiveUp(screen, QStringLiteral("no view model has set it up"));
}

void DynamicViewResolverSystemEx::Teardown(Entity& screen) {
    loads.erase(&screen);  // a screen that is still loading is never made
    if (Node* object = ScreenEntities::ObjectOf(&screen)) DestroyView(*object);
}

}  // namespace Tessaryn
