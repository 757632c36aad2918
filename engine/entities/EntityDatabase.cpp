#include "engine/entities/EntityDatabase.h"

#include <algorithm>

namespace Tessaryn {

std::size_t Detail::NewComponentIndex() {
    static std::size_t next = 0;
    if (next == MostComponentTypes) throw Fault(QStringLiteral("too many kinds of components"));
    return next++;
}

QString ToText(const Entity& entity) {
    return QStringLiteral("#%1").arg(entity.Id());
}

// --- Entity

void Entity::Attach(std::size_t index, std::shared_ptr<void> component) {
    if (mask.test(index)) Detach(index);
    components.push_back({index, std::move(component)});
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
    const auto held =
        std::find_if(components.begin(), components.end(), [&](const Held& one) { return one.index == index; });
    if (held == components.end()) return;  // a handler was quicker
    const auto last = std::move(held->component);
    components.erase(held);
    mask.reset(index);
    fresh.reset(index);
}

// --- Group

bool Group::Fits(const Entity& entity) const {
    if ((entity.Mask() & rule.needs) != rule.needs) return false;
    if (rule.collection >= 0 && entity.Collection().Id() != rule.collection) return false;
    return !rule.accepts || rule.accepts(entity);
}

std::vector<Entity*> Group::Members() const {
    std::vector<Entity*> present;
    present.reserve(serials.size());
    for (Entity* member : members)
        if (member) present.push_back(member);
    return present;
}

Entity* Group::First() const {
    for (Entity* member : members)
        if (member) return member;
    return nullptr;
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
    auto insert = [&](std::vector<std::weak_ptr<Group>>& list) {
        std::erase_if(list, [](const auto& old) { return old.expired(); });
        const auto place = std::upper_bound(list.begin(), list.end(), order,
                                            [](int mine, const auto& other) { return mine < other.lock()->order; });
        list.insert(place, group);
    };
    for (std::size_t index = 0; index < MostComponentTypes; ++index)
        if (group->rule.needs.test(index)) insert(watching[index]);
    for (const auto& [id, collection] : collections)
        for (const auto& entity : collection->living)
            if (group->Fits(*entity)) {
                group->members.push_back(entity.get());
                group->serials[entity.get()] = ++lastSerial;
            }
    return group;
}

void EntityDatabase::Announce(Entity& entity, const ComponentMask& fresh) {
    // First everybody joins, then all are told: whoever is told sees complete groups. A handler may take the
    // component off, put a new one on or remove the entity; then those who come later were told by that change,
    // or have nothing left to hear.
    std::vector<Membership> joined;
    for (std::size_t index = fresh._Find_first(); index < MostComponentTypes; index = fresh._Find_next(index)) {
        for (const auto& weak : watching[index]) {
            auto group = weak.lock();
            if (!group || group->serials.contains(&entity) || !group->Fits(entity)) continue;
            group->members.push_back(&entity);
            group->serials[&entity] = ++lastSerial;
            joined.push_back({std::move(group), lastSerial});
        }
    }
    if (joined.size() > 1)
        std::stable_sort(joined.begin(), joined.end(),
                         [](const auto& a, const auto& b) { return a.group->order < b.group->order; });
    for (const auto& [group, serial] : joined) {
        const auto now = group->serials.find(&entity);
        if (now != group->serials.end() && now->second == serial) group->Joined(entity);
    }
}

void EntityDatabase::Leave(Entity& entity, const ComponentMask& going) {
    std::vector<Membership> leaving;
    for (std::size_t index = going._Find_first(); index < MostComponentTypes; index = going._Find_next(index)) {
        for (const auto& weak : watching[index]) {
            auto group = weak.lock();
            if (!group) continue;
            const auto member = group->serials.find(&entity);
            if (member == group->serials.end()) continue;
            const bool known =
                std::any_of(leaving.begin(), leaving.end(), [&](const auto& one) { return one.group == group; });
            if (!known) leaving.push_back({group, member->second});
        }
    }
    std::stable_sort(leaving.begin(), leaving.end(),
                     [](const auto& a, const auto& b) { return a.group->order < b.group->order; });
    for (const auto& [group, serial] : leaving) {
        const auto member = group->serials.find(&entity);
        if (member == group->serials.end() || member->second != serial) continue;
        group->Leaving(entity);
        const auto still = group->serials.find(&entity);
        if (still == group->serials.end() || still->second != serial) continue;
        group->serials.erase(still);
        std::erase(group->members, &entity);
    }
}

void EntityDatabase::LeaveUnheard(Entity& entity) {
    for (std::size_t index = entity.mask._Find_first(); index < MostComponentTypes;
         index = entity.mask._Find_next(index))
        for (const auto& weak : watching[index])
            if (const auto group = weak.lock(); group && group->serials.erase(&entity))
                std::erase(group->members, &entity);
}

}  // namespace Tessaryn
