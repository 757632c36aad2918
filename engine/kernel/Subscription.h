#pragma once
#include <functional>
#include <utility>
#include <vector>

namespace Tessaryn {

/// The right to be called until it ends. It ends with `End`, or with this object.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> end) : end(std::move(end)) {}
    Subscription(Subscription&& other) noexcept : end(std::exchange(other.end, nullptr)) {}
    Subscription& operator=(Subscription&& other) noexcept {
        if (this != &other) {
            End();
            end = std::exchange(other.end, nullptr);
        }
        return *this;
    }
    ~Subscription() { End(); }

    /// Whether it stands for anything and hasn't ended.
    explicit operator bool() const { return static_cast<bool>(end); }
    void End() {
        if (auto last = std::exchange(end, nullptr)) last();
    }

private:
    std::function<void()> end;
};

/// Subscriptions that end together. Emptied at every hide of a screen and used again, or ended for good
/// with whatever owns it: then a late newcomer ends at once.
class Subscriptions {
public:
    Subscriptions() = default;
    ~Subscriptions() { End(); }
    Subscriptions(const Subscriptions&) = delete;
    Subscriptions& operator=(const Subscriptions&) = delete;

    void Add(Subscription subscription) {
        if (!ended) held.push_back(std::move(subscription));
    }
    Subscriptions& operator+=(Subscription subscription) {
        Add(std::move(subscription));
        return *this;
    }

    void Empty() {
        // Handlers of an ending subscription may add to this set or empty it again.
        auto ending = std::exchange(held, {});
        for (auto& one : ending) one.End();
    }
    void End() {
        ended = true;
        Empty();
    }
    bool IsEmpty() const { return held.empty(); }

private:
    std::vector<Subscription> held;
    bool ended = false;
};

}  // namespace Tessaryn
