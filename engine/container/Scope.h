#pragma once
#include <functional>
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/kernel/EventText.h"
#include "engine/kernel/Log.h"
#include "engine/kernel/Task.h"

namespace Tessaryn {

enum class Lifetime {
    Single,    ///< one in the scope that binds the class, shared with the scopes below it
    PerScope,  ///< one for each scope that asks
    EachTime,  ///< a new one for whoever asks; it lives as long as the asking scope
};

/// Builds objects and hands them what their constructors ask for: a class that needs an event bus takes an
/// `EventBus&`. Objects are built when they are first asked for, and end with their scope, the newest first.
/// What a scope does not know it asks the one above.
///
/// What QML makes has no arguments: it has a method `Inject(A&, B&)`, and the scope works out its arguments
/// in the same way.
class Scope {
public:
    explicit Scope(Scope* above = nullptr) : above(above) {}
    ~Scope();
    Scope(const Scope&) = delete;
    Scope& operator=(const Scope&) = delete;

    template <class T>
    void Bind(Lifetime lifetime = Lifetime::Single) {
        bindings[Key<T>()] = {lifetime, [](Scope& scope) -> std::shared_ptr<void> { return scope.Make<T>(); }};
    }
    /// Whoever asks for the interface gets the one instance of the class.
    template <class Interface, class T>
    void BindAs() {
        bindings[Key<Interface>()] = {Lifetime::Single, [](Scope& scope) -> std::shared_ptr<void> {
                                          return std::shared_ptr<Interface>(std::shared_ptr<void>(), &scope.Get<T>());
                                      }};
    }
    /// An object of somebody else's, which outlives this scope.
    template <class T>
    void BindExisting(T& object) {
        instances[Key<T>()] = std::shared_ptr<T>(std::shared_ptr<void>(), &object);
    }

    /// The object; a fault that names the class when nothing binds it.
    template <class T>
    T& Get() {
        using Class = std::remove_cv_t<T>;
        if constexpr (std::is_same_v<Class, Scope>)
            return *this;
        else if constexpr (std::is_same_v<Class, Tasks>)
            return tasks;
        else {
            if (void* found = Resolve(Key<Class>())) return *static_cast<Class*>(found);
            throw Fault(QStringLiteral("nothing binds ") + TypeName<Class>());
        }
    }
    template <class T>
    bool Knows() const {
        return IsKnown(Key<std::remove_cv_t<T>>());
    }

    /// Whether somebody has asked for it here. For tests.
    template <class T>
    bool HasBuilt() const {
        return instances.contains(Key<T>());
    }

    /// Builds an object that is bound nowhere, with its constructor's arguments from this scope.
    template <class T>
    std::shared_ptr<T> Make() {
        return MakeWith<T>(std::make_index_sequence<ArgumentCount<T>()>());
    }
    /// Hands an existing object what its `Inject` asks for; one without `Inject` is left alone.
    template <class T>
    void InjectInto(T& object) {
        if constexpr (requires { &T::Inject; }) CallInject(object, &T::Inject);
    }

    /// Ends all that it has built, as its own end would. It is built anew when it is asked for.
    void Empty();

    /// Tasks that end with this scope.
    Tasks& OwnTasks() { return tasks; }

private:
    using TypeKey = const void*;
    template <class T>
    static TypeKey Key() {
        static const char key = 0;
        return &key;
    }

    struct Binding {
        Lifetime lifetime;
        std::function<std::shared_ptr<void>(Scope&)> make;
    };

    // Turns into whatever reference a constructor asks for, but never into the class itself: that would be
    // its copy constructor.
    template <class Self>
    struct Argument {
        Scope* scope;
        template <class T>
        requires(!std::is_same_v<std::remove_cv_t<T>, Self> && !std::is_base_of_v<std::remove_cv_t<T>, Self>)
        operator T&() const {
            return scope->Get<T>();
        }
    };
    template <class T, std::size_t... I>
    static constexpr bool Takes(std::index_sequence<I...>) {
        return std::is_constructible_v<T, std::enable_if_t<(I >= 0), Argument<T>>...>;
    }
    template <class T, std::size_t Count = 0>
    static constexpr std::size_t ArgumentCount() {
        static_assert(Count <= 24, "no public constructor that takes only references to what a scope can give");
        if constexpr (Takes<T>(std::make_index_sequence<Count>()))
            return Count;
        else
            return ArgumentCount<T, Count + 1>();
    }
    template <class T, std::size_t... I>
    std::shared_ptr<T> MakeWith(std::index_sequence<I...>) {
        return std::make_shared<T>(((void)I, Argument<T>{this})...);
    }
    template <class T, class Owner, class... Needs>
    void CallInject(T& object, void (Owner::*inject)(Needs&...)) {
        (object.*inject)(Get<Needs>()...);
    }

    void* Resolve(TypeKey key);
    void* ResolveFor(TypeKey key, Scope& asking);
    bool IsKnown(TypeKey key) const;
    void* Build(TypeKey key, const Binding& binding, Scope& home);

    Scope* above;
    std::unordered_map<TypeKey, Binding> bindings;
    std::unordered_map<TypeKey, std::shared_ptr<void>> instances;
    std::vector<std::shared_ptr<void>> made;  // in order of making
    std::vector<TypeKey> making;
    Tasks tasks;
};

/// The classes of one area, in the order in which they start.
template <class... Classes>
struct ClassList {
    /// This list with more behind it.
    template <class... More>
    using With = ClassList<Classes..., More...>;

    static void BindIn(Scope& scope) { (scope.Bind<Classes>(), ...); }

    /// Calls `visit.template operator()<Class>()` for each class in order.
    template <class Visit>
    static void Each(Visit&& visit) {
        (visit.template operator()<Classes>(), ...);
    }
    /// The instances of those classes that are a `Marker`, built now, in the order of the list.
    template <class Marker>
    static std::vector<Marker*> All(Scope& scope) {
        std::vector<Marker*> all;
        Each([&]<class Class>() {
            if constexpr (std::is_base_of_v<Marker, Class>) all.push_back(&scope.Get<Class>());
        });
        return all;
    }
};

namespace Detail {
ClassList<> Join();
template <class... Only>
ClassList<Only...> Join(ClassList<Only...>);
template <class... First, class... Second, class... Others>
auto Join(ClassList<First...>, ClassList<Second...>, Others... others) {
    return Join(ClassList<First..., Second...>(), others...);
}
}  // namespace Detail

/// Any number of lists as one.
template <class... Lists>
using Joined = decltype(Detail::Join(Lists()...));

}  // namespace Tessaryn
