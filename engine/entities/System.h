#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/entities/EntityDatabase.h"

namespace Tessaryn {

/// A part of the game that acts by itself: on entities that fit its group, or on events. It implements one or
/// more of the interfaces below; the executor starts it and tells it.
class ISystem {
public:
    virtual ~ISystem() = default;
    /// Higher ones start earlier; equal ones in the order of their area's list.
    virtual int Priority() const { return 0; }
};

/// Started once, stopped once: subscribe to events in `StartSystem`.
class IManualSystem : public virtual ISystem {
public:
    virtual void StartSystem() = 0;
    virtual void StopSystem() = 0;
};

/// Watches the entities of a group.
class IGroupSystem : public virtual ISystem {
public:
    virtual GroupRule GetGroup() const = 0;
};

/// Told of each entity that joins its group, inside the call that made it fit. When the system starts it is
/// also told of those that the group already holds.
class ISetupSystem : public virtual IGroupSystem {
public:
    virtual void Setup(Entity& entity) = 0;
};

/// Told of each entity that leaves, while it can still be read.
class ITeardownSystem : public virtual IGroupSystem {
public:
    virtual void Teardown(Entity& entity) = 0;
};

/// Runs the systems. One is completely started before the next begins.
class SystemExecutor {
public:
    explicit SystemExecutor(EntityDatabase& database) : database(database) {}

    void AddSystem(ISystem& system);
    /// Starts all of an area: by falling priority, equal ones in the given order.
    void AddSystems(std::vector<ISystem*> systems);
    /// Stops it. One that was never added is left alone.
    void RemoveSystem(ISystem& system);
    std::vector<ISystem*> Systems() const;

private:
    struct Running {
        ISystem* system;
        std::shared_ptr<Group> group;
        Subscriptions subscriptions;
    };
    EntityDatabase& database;
    std::vector<std::unique_ptr<Running>> running;
    int started = 0;
};

}  // namespace Tessaryn
