#pragma once
#include <QtEndian>
#include <cstring>

#include "engine/database/Schema.h"
#include "engine/database/Snapshot.h"

/// How the values of fields lie in a snapshot, one type after the other.
namespace Tessaryn::Bytes {

static_assert(Q_BYTE_ORDER == Q_LITTLE_ENDIAN, "snapshots are read and written as they lie in memory");

/// Hands out bytes as long as there are any. No count from a file is believed before its bytes are there.
class Reader {
public:
    Reader(const char* data, std::uint64_t size) : next(data), end(data + size) {}
    bool IsAtEnd() const { return next == end; }
    const char* Take(std::uint64_t size) {
        if (size > std::uint64_t(end - next)) throw SnapshotDamaged(QStringLiteral("the snapshot ends too early"));
        return std::exchange(next, next + size);
    }
    template <class T>
    T Get() {
        T value;
        std::memcpy(&value, Take(sizeof value), sizeof value);
        return value;
    }
    Reader Part(std::uint64_t size) { return {Take(size), size}; }

private:
    const char* next;
    const char* end;
};

class Writer {
public:
    explicit Writer(qsizetype expected = 4096) : bytes(expected, Qt::Uninitialized), start(bytes.data()) {}

    template <class T>
    void Put(const T& value) {
        Put(&value, sizeof value);
    }
    void Put(const void* data, qsizetype size) {
        if (bytes.size() - used < size) Grow(size);
        std::memcpy(start + used, data, size);
        used += size;
    }
    /// Room for so many bytes, all of which the caller writes.
    char* Claim(qsizetype size) {
        if (bytes.size() - used < size) Grow(size);
        return start + std::exchange(used, used + size);
    }
    /// Leaves room for a length and returns where it stands.
    qsizetype OpenLength() {
        Put(std::uint64_t{0});
        return used;
    }
    void CloseLength(qsizetype from) {
        const std::uint64_t length = used - from;
        std::memcpy(start + from - sizeof length, &length, sizeof length);
    }
    QByteArrayView Since(qsizetype from) const { return {start + from, used - from}; }
    void TakeBack(qsizetype from) { used = from; }
    QByteArray Finish() {
        bytes.truncate(used);
        return std::move(bytes);
    }

private:
    void Grow(qsizetype size) {
        bytes.resize(2 * bytes.size() + size);
        start = bytes.data();
    }
    QByteArray bytes;
    char* start;
    qsizetype used = 0;
};

/// The length of a text that isn't there.
constexpr std::uint32_t nothing = ~0u;

/// How a type is written, skipped (which checks it) and read.
template <class T>
struct Form {
    static_assert(std::is_trivially_copyable_v<T>);
    static void Write(Writer& to, const T& value) { to.Put(value); }
    static void Skip(Reader& from) { from.Take(sizeof(T)); }
    static T Read(Reader& from) { return from.Get<T>(); }
};
template <>
struct Form<bool> {
    static void Write(Writer& to, bool value) { to.Put(std::uint8_t{value}); }
    static void Skip(Reader& from) { from.Take(1); }
    static bool Read(Reader& from) { return *from.Take(1) != 0; }
};
template <>
struct Form<QString> {
    static void Write(Writer& to, const QString& text) {
        to.Put(text.isNull() ? nothing : std::uint32_t(text.size()));
        to.Put(text.constData(), text.size() * sizeof(QChar));
    }
    static void Skip(Reader& from) {
        if (const auto size = from.Get<std::uint32_t>(); size != nothing)
            from.Take(std::uint64_t{size} * sizeof(QChar));
    }
    static QString Read(Reader& from) {
        const auto size = from.Get<std::uint32_t>();
        if (size == nothing) return {};
        if (size == 0) return QLatin1String("");
        QString text(qsizetype(size), Qt::Uninitialized);
        std::memcpy(text.data(), from.Take(std::uint64_t{size} * sizeof(QChar)), size * sizeof(QChar));
        return text;
    }
};
template <>
struct Form<SpriteAddress> : Form<QString> {
    static void Write(Writer& to, const SpriteAddress& sprite) { Form<QString>::Write(to, sprite.address); }
    static SpriteAddress Read(Reader& from) { return {Form<QString>::Read(from)}; }
};
template <>
struct Form<TemplateAddress> : Form<QString> {
    static void Write(Writer& to, const TemplateAddress& one) { Form<QString>::Write(to, one.address); }
    static TemplateAddress Read(Reader& from) { return {Form<QString>::Read(from)}; }
};
template <>
struct Form<QByteArray> {
    static void Write(Writer& to, const QByteArray& bytes) {
        to.Put(std::uint32_t(bytes.size()));
        to.Put(bytes.constData(), bytes.size());
    }
    static void Skip(Reader& from) { from.Take(from.Get<std::uint32_t>()); }
    static QByteArray Read(Reader& from) {
        const auto size = from.Get<std::uint32_t>();
        return {from.Take(size), qsizetype(size)};
    }
};
template <class Key, class Value>
struct Form<std::pair<Key, Value>> {
    static void Write(Writer& to, const std::pair<Key, Value>& entry) {
        Form<Key>::Write(to, entry.first);
        Form<Value>::Write(to, entry.second);
    }
    static void Skip(Reader& from) {
        Form<Key>::Skip(from);
        Form<Value>::Skip(from);
    }
};
template <class Entry>
struct Form<QList<Entry>> {
    static void Write(Writer& to, const QList<Entry>& list) {
        to.Put(std::uint32_t(list.size()));
        for (const Entry& entry : list) Form<Entry>::Write(to, entry);
    }
    static void Skip(Reader& from) {
        for (auto count = from.Get<std::uint32_t>(); count > 0; --count) Form<Entry>::Skip(from);
    }
    static QList<Entry> Read(Reader& from) {
        const auto count = from.Get<std::uint32_t>();
        QList<Entry> list;
        list.reserve(count);
        for (std::uint32_t i = 0; i < count; ++i) list.append(Form<Entry>::Read(from));
        return list;
    }
};
template <class Key, class Value>
struct Form<Hashtable<Key, Value>> {
    using Table = Hashtable<Key, Value>;
    static void Write(Writer& to, const Table& table) {
        to.Put(std::uint32_t(table.Count()));
        if constexpr (std::is_trivially_copyable_v<Key> && std::is_trivially_copyable_v<Value>) {
            // Most of a saved game are such counts, and a player waits for them.
            char* next = to.Claim(table.Count() * qsizetype(sizeof(Key) + sizeof(Value)));
            for (const auto& [key, value] : table) {
                std::memcpy(next, &key, sizeof(Key));
                std::memcpy(next + sizeof(Key), &value, sizeof(Value));
                next += sizeof(Key) + sizeof(Value);
            }
        } else {
            for (const auto& entry : table) Form<typename Table::Entry>::Write(to, entry);
        }
    }
    static void Skip(Reader& from) { Form<QList<typename Table::Entry>>::Skip(from); }
    static Table Read(Reader& from) {
        const auto count = from.Get<std::uint32_t>();
        std::vector<typename Table::Entry> entries;
        entries.reserve(count);
        for (std::uint32_t i = 0; i < count; ++i) {
            Key key = Form<Key>::Read(from);
            entries.emplace_back(std::move(key), Form<Value>::Read(from));
        }
        return Table(std::move(entries));
    }
};
template <class Object>
struct Form<Shared<Object>> {
    static void Write(Writer& to, const Shared<Object>& object) {
        Form<bool>::Write(to, bool(object));
        if (object) Form<Object>::Write(to, *object);
    }
    static void Skip(Reader& from) {
        if (Form<bool>::Read(from)) Form<Object>::Skip(from);
    }
    static Shared<Object> Read(Reader& from) {
        if (Form<bool>::Read(from)) return Form<Object>::Read(from);
        return nullptr;
    }
};

/// Calls `work` with the type in which a field's values are written. Relations are written as ids, members of
/// enumerations as their numbers.
template <class Work>
void WithWrittenType(const FieldInfo& field, Work&& work) {
    switch (field.kind) {
        case FieldKind::Name:
        case FieldKind::String:
        case FieldKind::LocalizedText:
            return work.template operator()<QString>();
        case FieldKind::Int:
        case FieldKind::Enum:
            return work.template operator()<int>();
        case FieldKind::Long:
            return work.template operator()<std::int64_t>();
        case FieldKind::Float:
            return work.template operator()<float>();
        case FieldKind::Bool:
            return work.template operator()<bool>();
        case FieldKind::Id:
        case FieldKind::Relation:
            return work.template operator()<BGId>();
        case FieldKind::ByteArray:
            return work.template operator()<Shared<QByteArray>>();
        case FieldKind::Vector2:
            return work.template operator()<Vector2>();
        case FieldKind::Vector3:
            return work.template operator()<Vector3>();
        case FieldKind::Vector4:
            return work.template operator()<Vector4>();
        case FieldKind::IntList:
            return work.template operator()<Shared<IntList>>();
        case FieldKind::StringList:
            return work.template operator()<Shared<TextList>>();
        case FieldKind::IdList:
            return work.template operator()<Shared<IdList>>();
        case FieldKind::EnumList:
            return work.template operator()<IntList>();
        case FieldKind::RelationList:
            return work.template operator()<IdList>();
        case FieldKind::Sprite:
            return work.template operator()<SpriteAddress>();
        case FieldKind::ObjectTemplate:
            return work.template operator()<TemplateAddress>();
        case FieldKind::NestedRows:
            return;
        case FieldKind::Hashtable:
            if (field.keys == FieldKind::Id) return work.template operator()<Shared<Hashtable<BGId, int>>>();
            if (field.values == FieldKind::Float) return work.template operator()<Shared<Hashtable<int, float>>>();
            if (field.values == FieldKind::String) return work.template operator()<Shared<Hashtable<int, QString>>>();
            return work.template operator()<Shared<Hashtable<int, int>>>();
    }
}

}  // namespace Tessaryn::Bytes
