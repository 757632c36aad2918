#include "engine/container/Scope.h"

#include <algorithm>

namespace Tessaryn {

Scope::~Scope() {
    Empty();
}

void Scope::Empty() {
    tasks.End();
    // An object may still use, at its end, whatever it was built with.
    instances.clear();
    while (!made.empty()) {
        const auto newest = std::move(made.back());
        made.pop_back();
    }
}

void* Scope::Resolve(TypeKey key) {
    return ResolveFor(key, *this);
}

void* Scope::ResolveFor(TypeKey key, Scope& asking) {
    if (const auto found = instances.find(key); found != instances.end()) return found->second.get();
    if (const auto bound = bindings.find(key); bound != bindings.end()) {
        if (bound->second.lifetime == Lifetime::Single) return Build(key, bound->second, *this);
        if (const auto own = asking.instances.find(key); own != asking.instances.end()) return own->second.get();
        return Build(key, bound->second, asking);
    }
    return above ? above->ResolveFor(key, asking) : nullptr;
}

bool Scope::IsKnown(TypeKey key) const {
    return instances.contains(key) || bindings.contains(key) || (above && above->IsKnown(key));
}

void* Scope::Build(TypeKey key, const Binding& binding, Scope& home) {
    if (std::find(home.making.begin(), home.making.end(), key) != home.making.end())
        throw Fault(QStringLiteral("a class needs itself to be built"));
    home.making.push_back(key);
    struct Done {
        std::vector<TypeKey>& making;
        ~Done() { making.pop_back(); }
    } done{home.making};
    auto built = binding.make(home);
    home.made.push_back(built);
    if (binding.lifetime != Lifetime::EachTime) home.instances[key] = built;
    return built.get();
}

}  // namespace Tessaryn
