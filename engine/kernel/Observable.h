#pragma once
#include <utility>

#include "engine/kernel/Listeners.h"

namespace Tessaryn {

/// A value that tells its readers when it changes. A new reader is told the present value at once;
/// after that only real changes count, and everything they cause happens inside the assignment.
template <class Value>
class Observable {
public:
    using Handler = std::function<void(const Value&)>;

    Observable() = default;
    explicit Observable(Value value) : value(std::move(value)) {}

    const Value& Get() const { return value; }
    operator const Value&() const { return value; }

    void Set(Value next) {
        if (next == value) return;
        value = std::move(next);
        const Value told = value;  // a handler may write again: each change is told as it was
        changed(told);
    }
    Observable& operator=(Value next) {
        Set(std::move(next));
        return *this;
    }

    Subscription Subscribe(Handler handler) {
        auto subscription = changed.Add(handler);
        handler(value);
        return subscription;
    }

private:
    Value value{};
    Listeners<const Value&> changed;
};

}  // namespace Tessaryn
