#pragma once
#include <functional>
#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/kernel/EventText.h"
#include "engine/kernel/Listeners.h"

namespace Tessaryn {

/// Where the parts of the game speak to each other. An event is any object; it reaches the subscribers of
/// exactly its type in the order in which they subscribed, inside `Publish`, and whatever they publish in
/// turn is finished first. An error in a handler travels up through `Publish`: the later ones are not told.
class EventBus {
public:
    EventBus() = default;
    EventBus(const EventBus&) = delete;
    EventBus& operator=(const EventBus&) = delete;

    /// Handlers may write into the event, and the publisher reads their answers from it.
    template <class Event>
    void Publish(Event& event) {
        if (watcher) [[unlikely]]
            Show(event);
        if (auto* listeners = Find<Event>()) (*listeners)(event);
    }
    template <class Event>
    void Publish(Event&& event) {
        Event& named = event;
        Publish(named);
    }

    /// Whether anybody would hear such an event. Whoever has to gather much to tell of something asks first.
    template <class Event>
    bool IsHeard() const {
        const auto* listeners = Find<Event>();
        return watcher || (listeners && !listeners->IsEmpty());
    }

    /// The handler takes the event by reference: `bus.Subscribe<CardAction>([&](CardAction& played) {…})`.
    template <class Event, class Handler>
    Subscription Subscribe(Handler handler) {
        return Open<Event>().Add(std::move(handler));
    }

    /// Sees every event as text, before its subscribers. For rehearsals; none while empty.
    void Watch(std::function<void(const QString&)> seen) { watcher = std::move(seen); }

private:
    /// A function of its own: what is written for rehearsals shouldn't stand in the way of thousands of battles.
    template <class Event>
    [[gnu::cold, gnu::noinline]] void Show(const Event& event) {
        watcher(EventText::Of(event));
    }

    struct Slot {
        virtual ~Slot() = default;
    };
    template <class Event>
    struct Typed : Slot {
        Listeners<Event&> listeners;
    };

    static std::size_t NewIndex();
    template <class Event>
    static inline const std::size_t indexOf = NewIndex();

    template <class Event>
    Listeners<Event&>* Find() const {
        const std::size_t index = indexOf<Event>;
        if (index >= slots.size() || !slots[index]) return nullptr;
        return &static_cast<Typed<Event>&>(*slots[index]).listeners;
    }
    template <class Event>
    Listeners<Event&>& Open() {
        const std::size_t index = indexOf<Event>;
        if (index >= slots.size()) slots.resize(index + 1);
        if (!slots[index]) slots[index] = std::make_unique<Typed<Event>>();
        return static_cast<Typed<Event>&>(*slots[index]).listeners;
    }

    std::vector<std::unique_ptr<Slot>> slots;
    std::function<void(const QString&)> watcher;
};

}  // namespace Tessaryn
