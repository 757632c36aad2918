#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "shell/resolvers/DynamicViewResolverSystemEx.h"

namespace Tessaryn {

/// Takes the object from the pool of the running scene, for screens that come and go all the time. It goes back there,
/// and the next screen of that name has it again.
class AssetBundlePooledPrefabViewResolverSystem : public DynamicViewResolverSystemEx {
protected:
    using DynamicViewResolverSystemEx::DynamicViewResolverSystemEx;

    Task<Node*> CreateView(Entity& screen) override { return AllocateInstance(screen); }
    void DestroyView(Node& view) override { ReleaseInstance(view); }

    Task<Node*> AllocateInstance(Entity& screen);
    /// At the end of the frame: the screen's own button may be what closes it.
    void ReleaseInstance(Node& view);
};

}  // namespace Tessaryn
