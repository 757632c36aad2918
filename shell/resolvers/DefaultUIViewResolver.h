#pragma once
#include "shell/resolvers/AssetBundlePooledPrefabViewResolverSystem.h"
#include "shell/resolvers/AssetBundlePrefabViewResolverSystem.h"

namespace Tessaryn {

/// For full screens and what belongs to them: where they say, or else below all other screens.
class DefaultUIViewResolver : public AssetBundlePrefabViewResolverSystem {
public:
    DefaultUIViewResolver(Assets& assets, UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop)
        : AssetBundlePrefabViewResolverSystem(assets, uiManager, mounts, loop) {}
    GroupRule GetGroup() const override { return ScreensIn<DefaultUILayerComponent, false>(); }

protected:
    QQuickItem& MountOf(const Entity& screen) const override {
        return mounts.DefaultMountOf(screen.Get<UIComponent>().Container);
    }
};

/// The same for those that come from the pool.
class PooledUIViewResolver : public AssetBundlePooledPrefabViewResolverSystem {
public:
    PooledUIViewResolver(UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop)
        : AssetBundlePooledPrefabViewResolverSystem(uiManager, mounts, loop) {}
    GroupRule GetGroup() const override { return ScreensIn<DefaultUILayerComponent, true>(); }

protected:
    QQuickItem& MountOf(const Entity& screen) const override {
        return mounts.DefaultMountOf(screen.Get<UIComponent>().Container);
    }
};

}  // namespace Tessaryn
