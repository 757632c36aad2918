#pragma once
#include "engine/assets/Scene.h"
#include "engine/canvas/Behaviour.h"
#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "shell/AreaClasses.h"

namespace Tessaryn {

class UIManager;

/// Marks the one root object of a scene that carries its scope. The scenes of the game have kinds of their own.
class ApplicationLifetimeScope : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    static constexpr const char* Called = "lifetimeScope";
};
class LoginLifetimeScope : public ApplicationLifetimeScope {
    Q_OBJECT

public:
    using ApplicationLifetimeScope::ApplicationLifetimeScope;
    static constexpr const char* Called = "LoginLifetimeScope";
};
class MainLifetimeScope : public ApplicationLifetimeScope {
    Q_OBJECT

public:
    using ApplicationLifetimeScope::ApplicationLifetimeScope;
    static constexpr const char* Called = "mainLifetimeScope";
};
class WorldLifetimeScope : public ApplicationLifetimeScope {
    Q_OBJECT

public:
    using ApplicationLifetimeScope::ApplicationLifetimeScope;
    static constexpr const char* Called = "worldLifetimeScope";
};
class BattleLifetimeScope : public ApplicationLifetimeScope {
    Q_OBJECT

public:
    using ApplicationLifetimeScope::ApplicationLifetimeScope;
    static constexpr const char* Called = "battleLifetimeScope";
};

/// Brings an area of the game to life when its scene loads: binds the area's classes in the scene's scope, starts its
/// systems, and takes them out again when the scene ends. An object in the scene:
///
///     // World.scene
///     Item {
///         Item { objectName: "UICanvas" }
///         Camera { objectName: "MainCamera" }
///         Item { objectName: "AppContainer"; WorldLifetimeScope {} WorldApplication {} }
///     }
///
///     using WorldClasses = ClassList<CampDeeds, WorldScene, MapUIViewModel>;   // in the order in which they start
///
///     WorldApplication::WorldApplication()
///         : ModuleApplication(AreaClasses::Of<WorldClasses>(), ScopeOfKind<WorldLifetimeScope>()) {}
///     void WorldApplication::ApplicationStarted() {
///         GetScope().Get<UIManager>().ShowUIWithUIStack("MapUI", UIManager::StackUI);
///     }
///
/// The namespace of a listed class begins with that of the application and goes on with Services, Systems,
/// ViewResolvers, Scenes or UI. The scene's canvas and cameras are handed to the UI manager before its systems start.
class ModuleApplication : public Behaviour {
    Q_OBJECT

public:
    /// Applications of one scene bind and start in rising order.
    virtual int CreationOrder() const { return -20000; }

    /// While the scope is made: binds the area's classes. What services take in their constructors must be there
    /// afterwards, so the battle makes its collections here.
    virtual void Bind();
    /// When all is bound and the scene's objects are there: starts the systems, then calls `ApplicationStarted`.
    virtual void Resolve();
    /// At the end of the frame in which the scene was removed: takes the area's systems out.
    virtual void StopApplication();

    Scope& GetScope() const { return scene->GetScope(); }
    Scene& GetScene() const { return *scene; }

protected:
    struct ScopeKind {
        const QMetaObject* type;
        const char* called;
    };
    template <class Kind>
    static ScopeKind ScopeOfKind() {
        return {&Kind::staticMetaObject, Kind::Called};
    }

    explicit ModuleApplication(AreaClasses classes, ScopeKind kind = ScopeOfKind<ApplicationLifetimeScope>());

    virtual void ApplicationStarted() {}

private:
    friend class SceneLoader;
    /// Finds the scope; a fault when none of the scene's root objects carries it, or several do.
    void HookInto(Scene& into);

    AreaClasses classes;
    ScopeKind kind;
    Scene* scene = nullptr;
    std::vector<ISystem*> started;
};

/// Binds what all areas share into the app's own scope: event bus, entities, systems, scenes, screens and asset pools.
class FrameworkApplication : public ModuleApplication {
    Q_OBJECT

public:
    FrameworkApplication();
    void Bind() override;
    void Resolve() override;
    /// The app ends: what still runs in other scenes stands on this one, and ends first.
    void StopApplication() override;
};

}  // namespace Tessaryn
