#pragma once
#include "engine/kernel/EventBus.h"
#include "engine/kernel/Log.h"

/// A battle must not stop, nor lose a card, because something in it has failed.
namespace Tessaryn::Oathvane::Game::Battlefield {

/// Does one part of something larger. What escapes is logged under the name that `naming` gives, and whoever asked goes
/// on with the next part. False then.
template <class Naming, class Work>
bool Attempt(const Naming& naming, Work&& work) {
    try {
        std::forward<Work>(work)();
        return true;
    } catch (const std::exception& error) {
        LogError(naming() + QStringLiteral(": ") + QString::fromUtf8(error.what()));
        return false;
    }
}

/// Tells of something that has happened, whatever becomes of it among the listeners.
template <class Event>
void Tell(EventBus& events, Event&& event) {
    Attempt([] { return TypeName(typeid(std::decay_t<Event>)).section(QLatin1String("::"), -1); },
            [&] { events.Publish(event); });
}

/// The same for a service's own listeners.
template <class... Arguments, class... Values>
void Tell(const Listeners<Arguments...>& listeners, Values&&... values) {
    Attempt([] { return QStringLiteral("a listener"); }, [&] { listeners(std::forward<Values>(values)...); });
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
