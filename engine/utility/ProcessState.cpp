#include "engine/utility/ProcessState.h"

#include <unordered_map>
#include <utility>

namespace Tessaryn {

namespace {

using States = std::unordered_map<std::type_index, std::shared_ptr<void>>;

// Never destroyed: whoever ends with the process may still ask for its state.
States& All() {
    static States& states = *new States;
    return states;
}

}  // namespace

std::recursive_mutex& ProcessState::Lock() {
    static std::recursive_mutex& lock = *new std::recursive_mutex;
    return lock;
}

std::shared_ptr<void>& ProcessState::PlaceOf(std::type_index type) {
    return All()[type];
}

void ProcessState::BeginAnew() {
    States ending;
    {
        const std::lock_guard<std::recursive_mutex> held(Lock());
        ending = std::exchange(All(), {});
    }
}

}  // namespace Tessaryn
