#pragma once
#include <QSet>
#include <any>
#include <concepts>
#include <map>
#include <memory>
#include <unordered_map>

#include "engine/kernel/EventText.h"
#include "engine/kernel/Listeners.h"
#include "engine/kernel/Log.h"
#include "engine/utility/ProcessState.h"

namespace Tessaryn {

/// A handler of messages with up to three arguments. Its copies are the same handler.
template <class... Arguments>
class Callback {
    static_assert(sizeof...(Arguments) <= 3);

public:
    Callback() = default;
    template <class Handler>
    requires(std::invocable<Handler&, const Arguments&...>) Callback(Handler handler)
        : handler(std::make_shared<Function>(std::move(handler))) {}

    explicit operator bool() const { return handler != nullptr; }
    void operator()(const Arguments&... arguments) const { (*handler)(arguments...); }
    bool operator==(const Callback&) const = default;

private:
    using Function = std::function<void(const Arguments&...)>;
    std::shared_ptr<Function> handler;
};

/// Messages by name, for parts that share neither a scope nor an event bus: what comes from a server arrives here.
///
///     Callback<int> hurt = [](int points) { … };
///     subscriptions += Messenger::AddListener("hurt", hurt);
///     Messenger::Broadcast("hurt", 7);
///
/// All handlers of a name take the same arguments. Whoever broadcasts expects to be heard: it is a fault when nobody
/// listens.
class Messenger {
public:
    struct ListenerException : Fault {
        using Fault::Fault;
    };
    struct BroadcastException : Fault {
        using Fault::Fault;
    };

    /// The handler goes with the subscription, or when it is removed.
    template <class... Arguments>
    static Subscription AddListener(const QString& name, const Callback<Arguments...>& handler);
    template <class... Arguments>
    static void RemoveListener(const QString& name, const Callback<Arguments...>& handler);

    template <class... Arguments>
    static void Broadcast(const QString& name, const Arguments&... arguments);
    /// An object that a server pushed. It goes to the name under which its type was heard first; nothing happens when
    /// its type was never heard.
    template <std::same_as<std::any> Object>
    static void Broadcast(const Object& object) {
        Push(object);
    }

    /// The name's handlers survive `Cleanup`.
    static void MarkAsPermanent(const QString& name);
    static void Cleanup();
    /// For whoever looks for a forgotten handler.
    static void PrintEventTable();

private:
    struct Entry {
        explicit Entry(const std::type_info& signature) : signature(signature) {}
        virtual ~Entry() = default;
        virtual bool IsEmpty() const = 0;
        const std::type_info& signature;
    };
    template <class... Arguments>
    struct Handlers : Entry {
        Handlers() : Entry(typeid(Callback<Arguments...>)) {}
        bool IsEmpty() const override { return added.empty(); }

        struct Added {
            Callback<Arguments...> handler;
            Subscription call;
            std::shared_ptr<void> ticket;  // held by the subscription of whoever added it
        };
        std::vector<Added> added;
        Listeners<const Arguments&...> calls;
    };
    struct Tables {
        Tables();
        std::map<QString, std::shared_ptr<Entry>> eventTable;
        QSet<QString> permanentMessages;
        std::unordered_map<std::type_index, std::function<void(const std::any&)>> serverPushResponseNotifys;
    };

    static Tables& All() { return ProcessState::Of<Tables>(); }
    static std::shared_ptr<Entry> Find(const QString& name);
    static void OnListenerAdding(const QString& name, const std::type_info& signature);
    static Entry& OnListenerRemoving(const QString& name, const std::type_info& signature);
    static void OnListenerRemoved(const QString& name);
    static void Push(const std::any& object);
    /// The handlers of that name, when they take such arguments.
    template <class... Arguments>
    static std::shared_ptr<Handlers<Arguments...>> Hearing(const QString& name);
};

template <class... Arguments>
Subscription Messenger::AddListener(const QString& name, const Callback<Arguments...>& handler) {
    using Own = Handlers<Arguments...>;
    OnListenerAdding(name, typeid(Callback<Arguments...>));
    auto& entry = All().eventTable[name];
    if (!entry) entry = std::make_shared<Own>();
    if constexpr (sizeof...(Arguments) == 1) {
        using Object = std::tuple_element_t<0, std::tuple<Arguments...>>;
        All().serverPushResponseNotifys.try_emplace(
            typeid(Object), [name](const std::any& object) { Broadcast(name, std::any_cast<const Object&>(object)); });
    }
    if (!handler) return {};

    auto& own = static_cast<Own&>(*entry);
    const auto ticket = std::make_shared<char>();
    own.added.push_back({handler, own.calls.Add(handler), ticket});
    return Subscription([name, ticket, weak = std::weak_ptr<Entry>(entry)] {
        const auto entry = weak.lock();
        if (!entry) return;
        std::erase_if(static_cast<Own&>(*entry).added, [&](const auto& one) { return one.ticket == ticket; });
        if (Find(name) == entry) OnListenerRemoved(name);
    });
}

template <class... Arguments>
void Messenger::RemoveListener(const QString& name, const Callback<Arguments...>& handler) {
    auto& added = static_cast<Handlers<Arguments...>&>(OnListenerRemoving(name, typeid(Callback<Arguments...>))).added;
    const auto last =
        std::find_if(added.rbegin(), added.rend(), [&](const auto& one) { return one.handler == handler; });
    if (last != added.rend()) added.erase(std::next(last).base());
    OnListenerRemoved(name);
}

template <class... Arguments>
std::shared_ptr<Messenger::Handlers<Arguments...>> Messenger::Hearing(const QString& name) {
    const auto entry = Find(name);
    if (!entry || entry->IsEmpty() || entry->signature != typeid(Callback<Arguments...>)) return nullptr;
    return std::static_pointer_cast<Handlers<Arguments...>>(entry);
}

template <class... Arguments>
void Messenger::Broadcast(const QString& name, const Arguments&... arguments) {
    if (!Find(name))
        throw BroadcastException(
            QStringLiteral("Broadcasting message \"%1\" but no listener found. Try marking the message "
                           "with Messenger.MarkAsPermanent.")
                .arg(name));
    const auto hearing = Hearing<Arguments...>(name);
    if (!hearing)
        throw BroadcastException(
            QStringLiteral("Broadcasting message \"%1\" but listeners have a different signature than the broadcaster.")
                .arg(name));
    hearing->calls(arguments...);
}

}  // namespace Tessaryn
