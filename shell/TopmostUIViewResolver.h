#pragma once
#include <map>

#include "engine/assets/Assets.h"
#include "engine/entities/System.h"
#include "shell/UIManager.h"

namespace Tessaryn {

/// Gives each screen its object, made from the template "UIName.prefab", and puts it in front of those on the running
/// scene's canvas. Its object ends with the screen.
class TopmostUIViewResolver : public ISetupSystem, public ITeardownSystem {
public:
    TopmostUIViewResolver(Assets& assets, UIManager& uiManager, SceneMounts& mounts, FrameLoop& loop);
    int Priority() const override { return -1; }
    GroupRule GetGroup() const override;
    void Setup(Entity& entity) override;
    void Teardown(Entity& entity) override;

private:
    Task<> Load(Entity& entity);

    Assets& assets;
    UIManager& uiManager;
    SceneMounts& mounts;
    FrameLoop& loop;
    std::map<const Entity*, Tasks> loads;
};

}  // namespace Tessaryn
