#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "engine/kernel/Subscription.h"

namespace Tessaryn {

/// Handlers called in the order in which they were added. A handler added during a call waits for the next
/// one, a handler that has ended is no longer called, and any of them may end the list itself.
template <class... Arguments>
class Listeners {
public:
    using Handler = std::function<void(Arguments...)>;

    Listeners() = default;
    ~Listeners() {
        // A handler ends the owner of this list: the call goes on to its end.
        if (list && list->calls > 0) list->ownerless = list;
    }
    Listeners(const Listeners&) = delete;
    Listeners& operator=(const Listeners&) = delete;

    Subscription Add(Handler handler) {
        if (!list) list = std::make_shared<List>();
        auto entry = std::make_shared<Entry>(Entry{std::move(handler), true});
        list->entries.push_back(entry);
        return Subscription([entry, weak = std::weak_ptr<List>(list)] {
            entry->live = false;
            if (auto list = weak.lock()) list->Sweep();
        });
    }

    void operator()(Arguments... arguments) const {
        if (!list || list->entries.empty()) return;
        List& called = *list;
        const Calling calling(called);
        const std::size_t count = called.entries.size();
        for (std::size_t i = 0; i < count; ++i) {
            Entry* entry = called.entries[i].get();
            if (entry->live) entry->handler(arguments...);
        }
    }

    bool IsEmpty() const {
        return !list || std::none_of(list->entries.begin(), list->entries.end(), [](auto& one) { return one->live; });
    }

private:
    struct Entry {
        Handler handler;
        bool live;
    };
    struct List {
        std::vector<std::shared_ptr<Entry>> entries;
        std::shared_ptr<List> ownerless;  ///< itself, until its last call is over
        int calls = 0;
        bool stale = false;

        [[gnu::cold, gnu::noinline]] void EndCalls() {
            const auto last = std::move(ownerless);
            if (stale) Sweep();
        }
        void Sweep() {
            if (calls > 0) {
                stale = true;
                return;
            }
            stale = false;
            // A handler's own captures may end further subscriptions of this list.
            std::vector<std::shared_ptr<Entry>> dead;
            std::erase_if(entries, [&](auto& entry) {
                if (entry->live) return false;
                dead.push_back(std::move(entry));
                return true;
            });
        }
    };
    struct Calling {
        explicit Calling(List& list) : list(list) { ++list.calls; }
        [[gnu::always_inline]] ~Calling() {
            if (--list.calls == 0 && (list.stale || list.ownerless)) [[unlikely]]
                list.EndCalls();
        }
        List& list;
    };

    std::shared_ptr<List> list;  // none before the first handler: most values of a battle are never watched
};

}  // namespace Tessaryn
