#pragma once
#include "engine/utility/ProcessState.h"

namespace Tessaryn {

/// The one object of a class that needs nothing from a scope:
///
///     class Clock : public Singleton<Clock> { … };
///     Clock::Instance().Now();
///
/// It is made when somebody first asks for it, also when two threads ask at once.
template <class T>
class Singleton {
public:
    static T& Instance() { return ProcessState::Of<T>(); }
};

}  // namespace Tessaryn
