#pragma once
#include <map>
#include <memory>
#include <vector>

#include "engine/entities/Entity.h"
#include "engine/entities/Group.h"

namespace Tessaryn {

/// A numbered set of entities. Once made it lives as long as the app and is only emptied.
class EntityCollection {
public:
    EntityCollection(EntityDatabase& database, int id) : database(database), id(id) {}

    int Id() const { return id; }
    Entity& Create();
    /// Tells the systems, then takes the entity out. Removing it twice does nothing.
    void Remove(Entity& entity);
    void RemoveAll();
    /// The same, but no system is told; groups forget the entity all the same.
    void RemoveWithoutNotify(Entity& entity);
    /// In order of creation; a copy.
    std::vector<Entity*> Entities() const;

    /// Frees what was removed. Until then removed entities can be read: the battle does this when its scene
    /// has ended, everything else at the end of each frame.
    void ForgetRemoved();

private:
    friend class Entity;
    friend class EntityDatabase;
    void PutAside(Entity& entity);

    EntityDatabase& database;
    int id;
    std::vector<std::unique_ptr<Entity>> living;
    std::vector<std::unique_ptr<Entity>> removed;
};

/// All collections, and the groups that watch them.
class EntityDatabase {
public:
    EntityDatabase();
    ~EntityDatabase();
    EntityDatabase(const EntityDatabase&) = delete;
    EntityDatabase& operator=(const EntityDatabase&) = delete;

    /// A fault when there is none of that number.
    EntityCollection& GetCollection(int id);
    EntityCollection& CreateCollection(int id);
    bool HasCollection(int id) const { return collections.contains(id); }
    std::vector<EntityCollection*> Collections();

    /// A group for queries and for watching; it lives as long as the pointer that is returned. Groups are
    /// told of a change by rising `order`, equal ones as they were made.
    std::shared_ptr<Group> Watch(GroupRule rule, int order = 0);

private:
    friend class Entity;
    friend class EntityCollection;
    struct Watcher {
        Group* group;
        std::weak_ptr<Group> life;
    };

    void Announce(Entity& entity, const ComponentMask& fresh);
    void Leave(Entity& entity, const ComponentMask& going);
    void LeaveUnheard(Entity& entity);

    std::map<int, std::unique_ptr<EntityCollection>> collections;
    // By component type, so that an addition asks only those who could care. Sorted by order.
    std::vector<std::vector<Watcher>> watching;
    std::uint64_t lastSerial = 0;
};

}  // namespace Tessaryn
