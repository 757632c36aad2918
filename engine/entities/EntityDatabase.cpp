#include "engine/entities/EntityDatabase.h"

#include <QVarLengthArray>
#include <algorithm>

namespace Tessaryn {

namespace {

/// The groups that one change concerns, by rising order, equal ones as they came.
class Concerned {
public:
    struct Membership {
        std::shared_ptr<Group> group;
        int order;
        std::uint64_t serial;
    };
    void Add(std::shared_ptr<Group> group, int order, std::uint64_t serial) {
        auto place = memberships.end();
        while (place != memberships.begin() && std::prev(place)->order > order) --place;
        memberships.insert(place, {std::move(group), order, serial});
    }
    bool Contains(const Group* group) const {
        return std::any_of(memberships.begin(), memberships.end(),
                           [&](const Membership& one) { return one.group.get() == group; });
    }
    auto begin() const { return memberships.begin(); }
    auto end() const { return memberships.end(); }

private:
    QVarLengthArray<Membership, 8> memberships;
};

}  // namespace

std::size_t Detail::NewComponentIndex() {
    static std::size_t next = 0;
    if (next == MostComponentTypes) throw Fault(QStringLiteral("too many kinds of components"));
    return next++;
}

QString ToText(const Entity& entity) {
    return QStringLiteral("#%1").arg(entity.Id());
}

// --- Entity

void Entity::Refuse(const QString& component) const {
    throw Fault(QStringLiteral("entity %1 has no %2").arg(id).arg(component));
}

void Entity::Attach(std::size_t index, std::shared_ptr<void> component) {
    if (mask.test(index)) Detach(index);
    components.push_back({index, std::move(component)});
    places[index] = static_cast<std::uint8_t>(components.size());
    mask.set(index);
    fresh.set(index);
}

void Entity::Announce() {
    const ComponentMask added = std::exchange(fresh, {});
    if (alive) collection.database.Announce(*this, added);
}

void Entity::Detach(std::size_t index) {
    if (!mask.test(index)) return;
    ComponentMask going;
    going.set(index);
    if (alive) collection.database.Leave(*this, going);
    if (!mask.test(index)) return;  // a handler was quicker
    // The last one takes its place.
    Held& held = components[places[index] - 1];
    const auto gone = std::exchange(held, std::move(components.back()));
    places[held.index] = places[index];
    places[index] = 0;
    components.pop_back();
    mask.reset(index);
    fresh.reset(index);
}

// --- Group

bool Group::Fits(const Entity& entity) const {
    if ((entity.Mask() & rule.needs) != rule.needs) return false;
    if (rule.collection >= 0 && entity.Collection().Id() != rule.collection) return false;
    return !rule.accepts || rule.accepts(entity);
}

std::uint64_t Group::SerialOf(const Entity& entity) const {
    for (const Member& member : members)
        if (member.entity == &entity) return member.serial;
    return 0;
}

void Group::Forget(const Entity& entity) {
    std::erase_if(members, [&](const Member& member) { return member.entity == &entity; });
}

std::vector<Entity*> Group::Members() const {
    std::vector<Entity*> present;
    present.reserve(members.size());
    for (const Member& member : members) present.push_back(member.entity);
    return present;
}

// --- EntityCollection

Entity& EntityCollection::Create() {
    static int lastId = 0;
    living.push_back(std::unique_ptr<Entity>(new Entity(*this, ++lastId)));
    return *living.back();
}

void EntityCollection::Remove(Entity& entity) {
    if (!entity.alive) return;
    database.Leave(entity, entity.mask);
    if (entity.alive) PutAside(entity);  // else a handler has removed it
}

void EntityCollection::RemoveWithoutNotify(Entity& entity) {
    if (!entity.alive) return;
    database.LeaveUnheard(entity);
    PutAside(entity);
}

void EntityCollection::PutAside(Entity& entity) {
    entity.alive = false;
    const auto place =
        std::find_if(living.begin(), living.end(), [&](const auto& one) { return one.get() == &entity; });
    removed.push_back(std::move(*place));
    living.erase(place);
}

void EntityCollection::RemoveAll() {
    for (Entity* entity : Entities()) Remove(*entity);
}

std::vector<Entity*> EntityCollection::Entities() const {
    std::vector<Entity*> all;
    all.reserve(living.size());
    for (const auto& entity : living) all.push_back(entity.get());
    return all;
}

void EntityCollection::ForgetRemoved() {
    const auto forgotten = std::exchange(removed, {});  // a component's end may remove further entities
}

// --- EntityDatabase

EntityDatabase::EntityDatabase() : watching(MostComponentTypes) {}
EntityDatabase::~EntityDatabase() = default;

EntityCollection& EntityDatabase::GetCollection(int id) {
    const auto found = collections.find(id);
    if (found == collections.end()) throw Fault(QStringLiteral("there is no entity collection %1").arg(id));
    return *found->second;
}

EntityCollection& EntityDatabase::CreateCollection(int id) {
    auto& place = collections[id];
    if (!place) place = std::make_unique<EntityCollection>(*this, id);
    return *place;
}

std::vector<EntityCollection*> EntityDatabase::Collections() {
    std::vector<EntityCollection*> all;
    for (const auto& [id, collection] : collections) all.push_back(collection.get());
    return all;
}

std::shared_ptr<Group> EntityDatabase::Watch(GroupRule rule, int order) {
    auto group = std::make_shared<Group>(std::move(rule));
    group->order = order;
    auto insert = [&](std::vector<Watcher>& list) {
        std::erase_if(list, [](const Watcher& old) { return old.life.expired(); });
        const auto place = std::upper_bound(list.begin(), list.end(), order,
                                            [](int mine, const Watcher& other) { return mine < other.group->order; });
        list.insert(place, {group.get(), group});
    };
    for (std::size_t index = 0; index < MostComponentTypes; ++index)
        if (group->rule.needs.test(index)) insert(watching[index]);
    for (const auto& [id, collection] : collections)
        for (const auto& entity : collection->living)
            if (group->Fits(*entity)) group->members.push_back({entity.get(), ++lastSerial});
    return group;
}

void EntityDatabase::Announce(Entity& entity, const ComponentMask& fresh) {
    // First everybody joins, then all are told: whoever is told sees complete groups. A handler may take the
    // component off, put a new one on or remove the entity; then those who come later were told by that change,
    // or have nothing left to hear.
    Concerned joined;
    for (std::size_t index = fresh._Find_first(); index < MostComponentTypes; index = fresh._Find_next(index)) {
        for (const auto& [group, life] : watching[index]) {
            if (life.expired() || group->Contains(entity) || !group->Fits(entity)) continue;
            group->members.push_back({&entity, ++lastSerial});
            joined.Add(life.lock(), group->order, lastSerial);
        }
    }
    for (const auto& [group, order, serial] : joined)
        if (group->SerialOf(entity) == serial) group->Joined(entity);
}

void EntityDatabase::Leave(Entity& entity, const ComponentMask& going) {
    Concerned leaving;
    for (std::size_t index = going._Find_first(); index < MostComponentTypes; index = going._Find_next(index)) {
        for (const auto& [group, life] : watching[index]) {
            if (life.expired()) continue;
            const std::uint64_t serial = group->SerialOf(entity);
            if (serial != 0 && !leaving.Contains(group)) leaving.Add(life.lock(), group->order, serial);
        }
    }
    for (const auto& [group, order, serial] : leaving) {
        if (group->SerialOf(entity) != serial) continue;
        group->Leaving(entity);
        if (group->SerialOf(entity) == serial) group->Forget(entity);
    }
    // Whoever was told may have given it something with which it joined other groups: those are told as well.
    if (leaving.begin() != leaving.end()) Leave(entity, going);
}

void EntityDatabase::LeaveUnheard(Entity& entity) {
    for (std::size_t index = entity.mask._Find_first(); index < MostComponentTypes;
         index = entity.mask._Find_next(index))
        for (const auto& [group, life] : watching[index])
            if (!life.expired()) group->Forget(entity);
}

}  // namespace Tessaryn
