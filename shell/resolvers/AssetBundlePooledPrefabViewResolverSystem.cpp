#include "shell/resolvers/AssetBundlePooledPrefabViewResolverSystem.h"

#include "engine/motion/Animator.h"

namespace Tessaryn {

Task<Node*> AssetBundlePooledPrefabViewResolverSystem::AllocateInstance(Entity& screen) {
    auto& pool = mounts.MountScene()->GetScope().Get<AddressableAssetPool>();
    co_return co_await pool.Take(AddressOf(screen));
}

void AssetBundlePooledPrefabViewResolverSystem::ReleaseInstance(Node& view) {
    loop.AtDeletion([object = QPointer(&view)] {
        if (!object) return;
        AddressableAssetPool::Return(*object);
        // It went out when it closed; the next who has it begins with what it was.
        if (auto* animator = object->As<Animator>()) animator->Rewind();
    });
}

}  // namespace Tessaryn
