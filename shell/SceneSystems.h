#pragma once
#include <map>

#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "engine/motion/Tweens.h"
#include "shell/SceneLoader.h"
#include "shell/SceneManager.h"
#include "shell/UIManager.h"

namespace Tessaryn {

/// Enters a scene once it has loaded, and leaves it. Starts before every other system of the app.
class SceneSystem : public ISetupSystem, public ITeardownSystem {
public:
    SceneSystem(SceneManager& sceneManager, UIManager& uiManager, EventBus& events, Tweens& tweens);
    int Priority() const override { return 10; }
    GroupRule GetGroup() const override;
    void Setup(Entity& entity) override;
    void Teardown(Entity& entity) override;

private:
    SceneManager& sceneManager;
    UIManager& uiManager;
    EventBus& events;
    Tweens& tweens;
};

/// Loads the scene of each scene entity, and unloads it when the entity goes.
class SceneViewResolverSystem : public ISetupSystem, public ITeardownSystem {
public:
    SceneViewResolverSystem(SceneLoader& loader, Scope& scope, SceneManager& sceneManager);
    GroupRule GetGroup() const override;
    void Setup(Entity& entity) override;
    void Teardown(Entity& entity) override;

private:
    Task<> Load(Entity& entity);

    SceneLoader& loader;
    Scope& scope;
    SceneManager& sceneManager;
    std::map<const Entity*, Tasks> loads;
};

}  // namespace Tessaryn
