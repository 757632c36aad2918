#pragma once
#include <QByteArray>
#include <QList>
#include <QString>
#include <algorithm>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/database/BGId.h"

namespace Tessaryn {

struct Vector2 {
    float x = 0, y = 0;
    bool operator==(const Vector2&) const = default;
};
inline QString ToText(const Vector2& value) {
    return QStringLiteral("%1/%2").arg(value.x).arg(value.y);
}
struct Vector3 {
    float x = 0, y = 0, z = 0;
    bool operator==(const Vector3&) const = default;
};
struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;
    bool operator==(const Vector4&) const = default;
};

/// The address of a picture, which the asset pool turns into the picture. Empty: none is set.
struct SpriteAddress {
    QString address;
    bool IsEmpty() const { return address.isEmpty(); }
};
/// The address of a template that objects are made from. Empty: none is set.
struct TemplateAddress {
    QString address;
    bool IsEmpty() const { return address.isEmpty(); }
};

[[noreturn]] void RefuseNothing();

/// A list or table that a row keeps as an object of its own. Whoever reads the field holds that same object:
///
///     data.f_StoreSold()->append(2);     // the row has changed
///
/// It may be missing, which `if (info.f_Hits())` tests and which is not the same as empty. A field is given a new
/// one by `data.f_StoreSold(IntList())`.
template <class Object>
class Shared {
public:
    Shared() = default;
    Shared(std::nullptr_t) {}
    Shared(Object object) : object(std::make_shared<Object>(std::move(object))) {}

    explicit operator bool() const { return object != nullptr; }
    Object& operator*() const {
        if (!object) RefuseNothing();
        return *object;
    }
    Object* operator->() const { return &**this; }
    /// An equal object of its own.
    Shared Copy() const { return object ? Shared(*object) : Shared(); }
    /// The same object, not an equal one.
    bool operator==(const Shared&) const = default;

private:
    std::shared_ptr<Object> object;
};

using IntList = QList<int>;
using TextList = QList<QString>;
using IdList = QList<BGId>;

/// Values by key, in the order in which the keys came. Small, and mostly walked. A member of an enumeration is a
/// key too, kept as its number.
template <class Key, class Value>
class Hashtable {
public:
    using Entry = std::pair<Key, Value>;

    Hashtable() = default;
    Hashtable(std::initializer_list<Entry> entries) {
        for (const auto& [key, value] : entries) (*this)[key] = value;
    }

    /// Entries whose keys all differ.
    explicit Hashtable(std::vector<Entry> entries) : entries(std::move(entries)) {}

    bool IsEmpty() const { return entries.empty(); }
    int Count() const { return static_cast<int>(entries.size()); }
    template <class K>
    bool Contains(const K& key) const {
        return Find(key) != nullptr;
    }
    /// Nothing when there is no such key.
    template <class K>
    const Value* Find(const K& key) const {
        const auto found =
            std::find_if(entries.begin(), entries.end(), [&](const Entry& e) { return e.first == As(key); });
        return found == entries.end() ? nullptr : &found->second;
    }
    template <class K>
    Value* Find(const K& key) {
        return const_cast<Value*>(std::as_const(*this).Find(key));
    }
    template <class K>
    Value ValueOr(const K& key, Value otherwise) const {
        const Value* found = Find(key);
        return found ? *found : otherwise;
    }
    /// A new key begins with 0 or an empty text.
    template <class K>
    Value& operator[](const K& key) {
        if (Value* found = Find(key)) return *found;
        return entries.emplace_back(As(key), Value()).second;
    }
    template <class K>
    void Remove(const K& key) {
        std::erase_if(entries, [&](const Entry& e) { return e.first == As(key); });
    }
    void Clear() { entries.clear(); }

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    bool operator==(const Hashtable&) const = default;

private:
    template <class K>
    static Key As(const K& key) {
        if constexpr (std::is_enum_v<K>)
            return static_cast<Key>(key);
        else
            return key;
    }
    std::vector<Entry> entries;
};

}  // namespace Tessaryn
