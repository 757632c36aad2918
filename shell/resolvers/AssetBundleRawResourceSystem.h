#pragma once
#include "engine/assets/Assets.h"
#include "engine/entities/System.h"
#include "shell/ScreenComponents.h"

namespace Tessaryn {

/// A plain asset that an entity shows or plays, and the object that does so for it.
struct RawResourceComponent {
    QPointer<Node> Host;
    std::shared_ptr<const void> RawResource;
    std::vector<std::shared_ptr<const void>> RawResources;
};

/// Gives each entity of its group the asset that it asks for. The asset goes with its last user.
template <class Asset>
class AssetBundleRawResourceSystem : public ISetupSystem, public ITeardownSystem {
public:
    void Setup(Entity& entity) override {
        if (entity.Get<ViewComponent>().View) return;
        if (auto asset = CreateView(entity)) OnViewCreated(entity, std::move(asset));
    }
    void Teardown(Entity& entity) override { DestroyView(entity); }

protected:
    explicit AssetBundleRawResourceSystem(Assets& assets) : assets(assets) {}

    /// The address of what the entity asks for.
    virtual QString ResourceName(const Entity& entity) const = 0;
    /// None when it is missing, after the log has said so.
    virtual std::shared_ptr<const Asset> CreateView(Entity& entity) { return assets.Read<Asset>(ResourceName(entity)); }
    virtual void OnViewCreated(Entity& entity, std::shared_ptr<const Asset> asset) {
        entity.Get<RawResourceComponent>().RawResource = std::move(asset);
        entity.Add<ViewReadyComponent>();
    }
    virtual void DestroyView(Entity& entity) { entity.Get<RawResourceComponent>().RawResource = nullptr; }

private:
    Assets& assets;
};

}  // namespace Tessaryn
