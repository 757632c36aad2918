#pragma once
#include "engine/assets/Assets.h"
#include "shell/resolvers/DynamicViewResolverSystemEx.h"

namespace Tessaryn {

/// Makes the object from the template "UIName.prefab". It ends with its screen.
class AssetBundlePrefabViewResolverSystem : public DynamicViewResolverSystemEx {
protected:
    AssetBundlePrefabViewResolverSystem(Assets& assets, UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop)
        : DynamicViewResolverSystemEx(uiManager, mounts, loop), assets(assets) {}

    Task<Node*> CreateView(Entity& screen) override;
    void DestroyView(Node& view) override { view.Destroy(); }

private:
    Assets& assets;
};

}  // namespace Tessaryn
