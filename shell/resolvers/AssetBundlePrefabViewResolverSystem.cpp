#include "shell/resolvers/AssetBundlePrefabViewResolverSystem.h"

#include "engine/canvas/Register.h"

namespace Tessaryn {

Task<Node*> AssetBundlePrefabViewResolverSystem::CreateView(Entity& screen) {
    auto making = assets.MakeLater("template", AddressOf(screen), [this](QQuickItem& item) {
        if (Scene* scene = mounts.MountScene()) InjectInto(item, scene->GetScope());
    });
    Assets::Made made = co_await making;
    if (!made) co_return nullptr;
    if (!mounts.MountScene()) co_await UntilThereIsAScene();
    co_return &Node::Of(*made.release());
}

}  // namespace Tessaryn
