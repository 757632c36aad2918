#pragma once
#include <memory>
#include <mutex>
#include <typeindex>

namespace Tessaryn {

/// What the whole process shares. It begins anew with each start of the app, since a rehearsal starts it several times:
///
///     ProcessState::Of<Tables>().names += name;   // made when somebody first asks for it
///
/// Prefer a class that is bound in a scope; this is for what must be reached without one.
class ProcessState {
public:
    template <class State>
    static State& Of() {
        const std::lock_guard<std::recursive_mutex> held(Lock());
        std::shared_ptr<void>& place = PlaceOf(typeid(State));
        if (!place) {
            auto made = std::make_shared<State>();
            place = std::move(made);
        }
        return *static_cast<State*>(place.get());
    }

    /// The app starts. Whatever was kept goes.
    static void BeginAnew();

private:
    static std::recursive_mutex& Lock();
    static std::shared_ptr<void>& PlaceOf(std::type_index type);
};

}  // namespace Tessaryn
