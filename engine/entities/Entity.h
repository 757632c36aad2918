#pragma once
#include <QVarLengthArray>
#include <array>
#include <bitset>
#include <cstdint>
#include <memory>

#include "engine/kernel/EventText.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

class EntityCollection;
class EntityDatabase;

constexpr std::size_t MostComponentTypes = 256;
using ComponentMask = std::bitset<MostComponentTypes>;

namespace Detail {
std::size_t NewComponentIndex();
/// Given to every kind before the program's `main` begins: components are looked up all the time.
template <class Component>
inline const std::size_t componentIndex = NewComponentIndex();
template <class Component>
std::size_t ComponentIndex() {
    return componentIndex<Component>;
}
}  // namespace Detail

/// A thing of the game: a role in battle, a screen, a loaded scene. What it is, its components say: plain
/// classes of which it has at most one each. Adding one runs the systems that wait for it inside the call.
///
/// A removed entity can still be read, with all its components, until its collection forgets it.
class Entity {
public:
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;

    int Id() const { return id; }
    EntityCollection& Collection() const { return collection; }
    /// False once it has been removed from its collection.
    bool IsAlive() const { return alive; }

    template <class Component>
    bool Has() const {
        return mask.test(Detail::ComponentIndex<Component>());
    }
    /// The component, or nothing.
    template <class Component>
    Component* Find() const {
        const int place = places[Detail::ComponentIndex<Component>()];
        return place ? static_cast<Component*>(components[place - 1].component.get()) : nullptr;
    }
    /// The component; a fault that names it when there is none.
    template <class Component>
    Component& Get() const {
        Component* found = Find<Component>();
        if (!found) [[unlikely]]
            Refuse(TypeName<Component>());
        return *found;
    }

    /// Adds one component in place of any of its type, and tells the systems.
    template <class Component, class... Arguments>
    Component& Add(Arguments&&... arguments) {
        auto made = std::make_shared<Component>(std::forward<Arguments>(arguments)...);
        Component& component = *made;
        Attach(Detail::ComponentIndex<Component>(), std::move(made));
        Announce();
        return component;
    }
    /// Adds several: all are there before any system is told.
    template <class... Components>
    void AddAll(std::shared_ptr<Components>... made) {
        (Attach(Detail::ComponentIndex<Components>(), std::move(made)), ...);
        Announce();
    }

    /// Systems that watched it are told while it can still be read. Removing what is not there does nothing.
    template <class Component>
    void Remove() {
        Detach(Detail::ComponentIndex<Component>());
    }

    const ComponentMask& Mask() const { return mask; }

private:
    friend class EntityCollection;
    friend class EntityDatabase;
    struct Held {
        std::size_t index;
        std::shared_ptr<void> component;
    };

    Entity(EntityCollection& collection, int id) : collection(collection), id(id) {}
    [[noreturn]] void Refuse(const QString& component) const;
    void Attach(std::size_t index, std::shared_ptr<void> component);
    void Detach(std::size_t index);
    void Announce();

    EntityCollection& collection;
    int id;
    bool alive = true;
    ComponentMask mask;
    ComponentMask fresh;  // attached and not yet announced
    QVarLengthArray<Held, 8> components;
    std::array<std::uint8_t, MostComponentTypes> places{};  // of each kind among the components, from 1 on
};

QString ToText(const Entity& entity);

}  // namespace Tessaryn
