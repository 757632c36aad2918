#pragma once
#include <cstdint>
#include <functional>
#include <unordered_map>
#include <vector>

#include "engine/entities/Entity.h"
#include "engine/kernel/Listeners.h"

namespace Tessaryn {

/// Which entities somebody cares about: those that have all of `needs` and, when they join, pass `accepts`.
/// Without a collection it spans all of them.
struct GroupRule {
    ComponentMask needs;
    std::function<bool(const Entity&)> accepts;
    int collection = -1;

    template <class... Components>
    static GroupRule Of(std::function<bool(const Entity&)> accepts = {}, int collection = -1) {
        GroupRule rule;
        (rule.needs.set(Detail::ComponentIndex<Components>()), ...);
        rule.accepts = std::move(accepts);
        rule.collection = collection;
        return rule;
    }
};

/// The entities that fit a rule, in the order in which they joined.
class Group {
public:
    explicit Group(GroupRule rule) : rule(std::move(rule)) {}

    /// A copy, since whoever walks it may cause others to join or leave.
    std::vector<Entity*> Members() const;
    Entity* First() const;
    std::size_t Count() const { return serials.size(); }
    bool Contains(const Entity& entity) const { return serials.contains(&entity); }

    Listeners<Entity&> Joined;
    Listeners<Entity&> Leaving;  ///< the entity can still be read, and still counts as a member

private:
    friend class EntityDatabase;
    bool Fits(const Entity& entity) const;

    GroupRule rule;
    std::vector<Entity*> members;  // holes where somebody left, closed now and then
    std::unordered_map<const Entity*, std::uint64_t> serials;
    int order = 0;  // among groups told of one change
};

}  // namespace Tessaryn
