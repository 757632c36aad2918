#pragma once
#include <cstdint>
#include <functional>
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
    Entity* First() const { return members.empty() ? nullptr : members.front().entity; }
    std::size_t Count() const { return members.size(); }
    bool Contains(const Entity& entity) const { return SerialOf(entity) != 0; }

    Listeners<Entity&> Joined;
    Listeners<Entity&> Leaving;  ///< the entity can still be read, and still counts as a member

private:
    friend class EntityDatabase;
    bool Fits(const Entity& entity) const;

    struct Member {
        Entity* entity;
        std::uint64_t serial;  ///< of its joining: another one each time
    };
    /// 0: it is no member.
    std::uint64_t SerialOf(const Entity& entity) const;
    void Forget(const Entity& entity);

    GroupRule rule;
    std::vector<Member> members;  // few: a side of a battle, the open screens
    int order = 0;                // among groups told of one change
};

}  // namespace Tessaryn
