#include "shell/TopmostUIViewResolver.h"

#include "engine/canvas/Register.h"
#include "shell/ScreenComponents.h"

namespace Tessaryn {

TopmostUIViewResolver::TopmostUIViewResolver(Assets& assets, UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop)
    : assets(assets), uiManager(uiManager), mounts(mounts), loop(loop) {}

GroupRule TopmostUIViewResolver::GetGroup() const {
    return GroupRule::Of<UIComponent, ViewComponent>(
        [](const Entity& entity) { return entity.Get<UIComponent>().IsDynamic; });
}

void TopmostUIViewResolver::Setup(Entity& entity) {
    if (!entity.Get<ViewComponent>().View) loads[&entity].Run(Load(entity));
}

Task<> TopmostUIViewResolver::Load(Entity& entity) {
    // A screen that is asked for between two scenes belongs to the next.
    if (!mounts.MountScene()) co_await loop.Until([this] { return mounts.MountScene(); });

    const QString name = entity.Get<UIComponent>().UIName;
    Assets::Made made;
    QString fault;
    try {
        auto making = assets.MakeLater("template", name + ".prefab", [this](QQuickItem& item) {
            if (Scene* scene = mounts.MountScene()) InjectInto(item, scene->GetScope());
        });
        made = co_await making;
    } catch (const std::exception& error) {
        fault = QString::fromUtf8(error.what());
    }
    if (!made) co_return uiManager.GiveUp(entity, fault);

    if (!mounts.MountScene()) co_await loop.Until([this] { return mounts.MountScene(); });
    Node& object = Node::Of(*made.release());
    object.MoveUnder(*mounts.TopUIMount, Node::Keep::Values);
    entity.Get<ViewComponent>().View = &object;
    entity.Add<ViewReadyComponent>();
    if (entity.IsAlive() && !entity.Has<UIAnimateComponent>())
        uiManager.GiveUp(entity, QStringLiteral("no view model has set it up"));
}

void TopmostUIViewResolver::Teardown(Entity& entity) {
    loads.erase(&entity);  // a screen that is still loading is never made
    if (Node* object = entity.Get<ViewComponent>().View) object->Destroy();
}

}  // namespace Tessaryn
