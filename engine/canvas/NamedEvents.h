#pragma once
#include <QString>

#include "engine/kernel/Listeners.h"

namespace Tessaryn {

/// Events that content raises by name: a tutorial's button says "Next", a feedback sequence says "Hide".
/// Content knows no event classes, so they have a bus of their own.
class NamedEvents {
public:
    void Raise(const QString& name) { listeners(name); }
    Subscription Subscribe(std::function<void(const QString&)> handler) { return listeners.Add(std::move(handler)); }

private:
    Listeners<const QString&> listeners;
};

}  // namespace Tessaryn
