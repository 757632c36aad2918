#pragma once
#include <QString>
#include <any>
#include <initializer_list>
#include <type_traits>
#include <vector>

#include "engine/kernel/Log.h"

namespace Tessaryn {

/// What a screen is given when it is shown: `{CampType::Store, title}`. Texts are kept as QString; pointers to rows and
/// entities as they are, `const` or not.
class Arguments {
    template <class Value>
    struct Kept {
        using Type = Value;
    };
    template <class Value>
    struct Kept<const Value*> {
        using Type = Value*;
    };

public:
    class Argument {
    public:
        template <class Value>
        requires(!std::is_same_v<std::decay_t<Value>, Argument> && !std::is_same_v<std::decay_t<Value>, Arguments>)
            Argument(Value&& given) {
            using Plain = std::decay_t<Value>;
            if constexpr (std::is_same_v<Plain, const char*> || std::is_same_v<Plain, char*>)
                value = QString::fromUtf8(given);
            else if constexpr (std::is_pointer_v<Plain>)
                value = const_cast<typename Kept<Plain>::Type>(given);
            else
                value = Plain(std::forward<Value>(given));
        }

    private:
        friend class Arguments;
        std::any value;
    };

    Arguments() = default;
    Arguments(std::initializer_list<Argument> given) : values(given) {}

    void Add(Argument further) { values.push_back(std::move(further)); }
    std::size_t Count() const { return values.size(); }
    bool IsEmpty() const { return values.empty(); }

    /// The argument at that place, or nothing when there is none or it is of another type.
    template <class Value>
    const Value* Find(std::size_t place) const {
        if (place >= values.size()) return nullptr;
        return reinterpret_cast<const Value*>(std::any_cast<typename Kept<Value>::Type>(&values[place].value));
    }
    /// The argument; a fault when there is none or it is of another type: `Get<BG_Role*>(1)`.
    template <class Value>
    const Value& Get(std::size_t place) const {
        if (const Value* found = Find<Value>(place)) return *found;
        throw Fault(QStringLiteral("no such argument at place %1").arg(place));
    }

private:
    std::vector<Argument> values;
};

}  // namespace Tessaryn
