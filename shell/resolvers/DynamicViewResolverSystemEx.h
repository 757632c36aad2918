#pragma once
#include <map>

#include "engine/entities/System.h"
#include "shell/UIManager.h"

namespace Tessaryn {

/// Gives each screen of its group its object on the running scene's canvas, and takes it away when the screen goes.
/// Which screens those are, where their objects come from and where they lie, the resolvers below say.
class DynamicViewResolverSystemEx : public ISetupSystem, public ITeardownSystem {
public:
    /// After everybody who sets up or fills screens.
    int Priority() const override { return -1; }
    void Setup(Entity& screen) override;
    void Teardown(Entity& screen) override;

protected:
    DynamicViewResolverSystemEx(UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop)
        : mounts(mounts), loop(loop), uiManager(uiManager) {}

    /// There is a scene that takes it when this begins. None when it can't be made, after the log has said why.
    virtual Task<Node*> CreateView(Entity& screen) = 0;
    virtual void DestroyView(Node& view) = 0;
    /// In what it lies.
    virtual QQuickItem& MountOf(const Entity& screen) const = 0;

    /// A screen that is asked for between two scenes belongs to the next.
    auto UntilThereIsAScene() {
        return loop.Until([this] { return mounts.MountScene(); });
    }
    static QString AddressOf(const Entity& screen) { return ScreenEntities::NameOf(&screen) + ".prefab"; }
    /// Screens of that layer that are made from a template; from the pool or not.
    template <class Layer, bool IsPooled>
    static GroupRule ScreensIn() {
        return GroupRule::Of<UIComponent, ViewComponent, Layer>([](const Entity& screen) {
            return screen.Get<UIComponent>().IsDynamic && screen.Has<PooledComponent>() == IsPooled;
        });
    }

    SceneMounts& mounts;
    FrameLoop& loop;

private:
    Task<> Load(Entity& screen);

    UIManager& uiManager;
    std::map<const Entity*, Tasks> loads;
};

}  // namespace Tessaryn
