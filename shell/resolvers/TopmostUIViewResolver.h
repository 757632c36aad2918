#pragma once
#include "shell/resolvers/AssetBundlePrefabViewResolverSystem.h"

namespace Tessaryn {

/// For all that the game opens by name: in front of the screens that are there already.
class TopmostUIViewResolver : public AssetBundlePrefabViewResolverSystem {
public:
    TopmostUIViewResolver(Assets& assets, UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop)
        : AssetBundlePrefabViewResolverSystem(assets, uiManager, mounts, loop) {}
    GroupRule GetGroup() const override { return ScreensIn<TopmostUILayerComponent, false>(); }

protected:
    QQuickItem& MountOf(const Entity&) const override { return mounts.TopUIMount->Item(); }
};

}  // namespace Tessaryn
