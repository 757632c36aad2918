// A snapshot, all numbers with the least significant byte first:
//
//     mark "TSNSNAP\n"    8 bytes
//     checksum            u32, CRC-32 of all that follows
//     version             u32
//     length              u64 of all that follows
//     tables, each:
//       id of the table   16 bytes
//       length            u64 of the rest of this table
//       row count         u32
//       row ids           16 bytes each, in the order of the table
//       columns, each:
//         id of the field 16 bytes
//         kind            u32: FieldKind, and for a hashtable the kinds of its keys and values, a byte each
//         length          u64 of the values; 0 when every row has the default
//         values          one after the other
//
// Values: numbers as they are, a flag 1 byte, a text its length (u32, in UTF-16 units; all bits set: nothing) and its
// units, a list its length and entries, a hashtable its length and keys with their values, a relation the id of the
// row, all zero for none. What may be missing begins with a byte, 1 when it is there. Nested rows are told by
// the owners' ids that they hold.
//
// Tables, fields and rows of content that a version doesn't know are skipped, and what it misses takes its default:
// content can change without a new version. A new version is only needed when this description changes.
#include "engine/database/Snapshot.h"

#include <zlib.h>

#include <QSet>

#include "engine/database/FieldAccess.h"
#include "engine/database/SnapshotValues.h"

namespace Tessaryn {

using namespace Bytes;

namespace {

constexpr char mark[] = "TSNSNAP\n";
constexpr std::uint32_t version = 1;
constexpr qsizetype headerSize = 8 + 4 + 4 + 8;

/// Of all that stands behind the checksum.
std::uint32_t Checksum(const QByteArray& bytes) {
    return crc32_z(0, reinterpret_cast<const unsigned char*>(bytes.constData()) + 12, bytes.size() - 12);
}

std::uint32_t KindOf(const FieldInfo& field) {
    std::uint32_t kind = std::uint32_t(field.kind);
    if (field.kind == FieldKind::Hashtable) kind |= std::uint32_t(field.keys) << 8 | std::uint32_t(field.values) << 16;
    return kind;
}

BGId IdOf(const Row* row) {
    return row ? row->Id() : BGId();
}

template <class T>
void WriteValue(Writer& to, const Row& row, const FieldInfo& field) {
    if (field.kind == FieldKind::Relation)
        to.Put(IdOf(RelatedIn(row, field)));
    else if (field.kind == FieldKind::RelationList) {
        const void* list = &ValueIn<std::byte>(row, field);
        const int count = field.rows->count(list);
        to.Put(std::uint32_t(count));
        for (int i = 0; i < count; ++i) to.Put(field.rows->at(list, i)->Id());
    } else if (field.kind == FieldKind::EnumList)
        Form<IntList>::Write(to, field.members->read(&ValueIn<std::byte>(row, field)));
    else if (field.kind == FieldKind::Enum)
        to.Put(MemberIn(row, field));
    else
        Form<T>::Write(to, ValueIn<T>(row, field));
}

bool IsDefault(QByteArrayView bytes, const FieldInfo& field) {
    // The default of a text is all bits set (nothing), of all else all bits clear.
    const bool isText = field.kind == FieldKind::Name || field.kind == FieldKind::String ||
                        field.kind == FieldKind::LocalizedText || field.kind == FieldKind::Sprite ||
                        field.kind == FieldKind::ObjectTemplate;
    const char expected = isText ? '\xff' : '\0';
    return std::all_of(bytes.begin(), bytes.end(), [&](char byte) { return byte == expected; });
}

}  // namespace

void Snapshot::Seal(QByteArray& bytes) {
    const std::uint32_t checksum = Checksum(bytes);
    std::memcpy(bytes.data() + 8, &checksum, sizeof checksum);
}

QByteArray Snapshot::Block(const Table& table) {
    std::vector<const Row*> rows;
    rows.reserve(table.Count());
    for (const Row* row : table.Rows())
        if (table.IsRooted(*row)) rows.push_back(row);

    Writer to;
    to.Put(table.Info().id);
    const qsizetype start = to.OpenLength();
    to.Put(std::uint32_t(rows.size()));
    for (const Row* row : rows) to.Put(row->Id());
    for (const FieldInfo& field : table.Info().fields) {
        if (field.kind == FieldKind::NestedRows) continue;
        to.Put(field.id);
        to.Put(KindOf(field));
        const qsizetype values = to.OpenLength();
        WithWrittenType(field, [&]<class T> {
            for (const Row* row : rows) WriteValue<T>(to, *row, field);
        });
        if (IsDefault(to.Since(values), field)) to.TakeBack(values);
        to.CloseLength(values);
    }
    to.CloseLength(start);
    return to.Finish();
}

QByteArray Snapshot::Join(const QList<QByteArray>& blocks) {
    qsizetype size = headerSize;
    for (const QByteArray& block : blocks) size += block.size();
    Writer to(size);
    to.Put(mark, 8);
    to.Put(std::uint32_t{0});
    to.Put(version);
    const qsizetype start = to.OpenLength();
    for (const QByteArray& block : blocks) to.Put(block.constData(), block.size());
    to.CloseLength(start);
    QByteArray bytes = to.Finish();
    Seal(bytes);
    return bytes;
}

QByteArray Snapshot::Of(const QList<const Table*>& tables) {
    QList<QByteArray> blocks;
    for (const Table* table : tables) blocks += Block(*table);
    return Join(blocks);
}

Snapshot Snapshot::Read(Database& database, const QByteArray& bytes) {
    Reader header(bytes.constData(), bytes.size());
    if (std::memcmp(header.Take(8), mark, 8) != 0) throw SnapshotDamaged(QStringLiteral("this is no snapshot"));
    const auto checksum = header.Get<std::uint32_t>();
    if (checksum != Checksum(bytes)) throw SnapshotDamaged(QStringLiteral("the snapshot's checksum is wrong"));
    if (header.Get<std::uint32_t>() > version)
        throw SnapshotTooNew(QStringLiteral("the snapshot comes from a newer version"));
    Reader from = header.Part(header.Get<std::uint64_t>());
    if (!header.IsAtEnd()) throw SnapshotDamaged(QStringLiteral("the snapshot goes on behind its end"));

    Snapshot snapshot(database);
    while (!from.IsAtEnd()) {
        const BGId id = from.Get<BGId>();
        Reader part = from.Part(from.Get<std::uint64_t>());
        const auto table = std::find_if(database.Tables().begin(), database.Tables().end(),
                                        [&](const Table& one) { return one.Info().id == id; });
        if (table == database.Tables().end()) continue;
        for (const TableRows& other : snapshot.tables)
            if (other.table == &*table) throw SnapshotDamaged(QStringLiteral("a table stands in the snapshot twice"));
        snapshot.tables += ReadTable(*table, part);
    }
    return snapshot;
}

Snapshot::TableRows Snapshot::ReadTable(Table& table, Reader from) {
    TableRows rows{.table = &table, .count = {}, .ids = {}, .columns = {}};
    rows.count = int(from.Get<std::uint32_t>());
    if (rows.count < 0) throw SnapshotDamaged(QStringLiteral("a table has too many rows"));
    rows.ids = from.Take(std::uint64_t(rows.count) * sizeof(BGId));
    QSet<BGId> seen;
    seen.reserve(rows.count);
    for (int i = 0; i < rows.count; ++i) {
        const BGId id = rows.Id(i);
        if (id.IsZero() || seen.contains(id))
            throw SnapshotDamaged(QStringLiteral("a row stands in the snapshot twice"));
        seen.insert(id);
    }
    while (!from.IsAtEnd()) {
        const BGId id = from.Get<BGId>();
        const auto kind = from.Get<std::uint32_t>();
        const auto size = from.Get<std::uint64_t>();
        Column column{.field = nullptr, .data = from.Take(size), .size = size};
        for (const FieldInfo& field : table.Info().fields)
            if (field.id == id && KindOf(field) == kind && field.kind != FieldKind::NestedRows) column.field = &field;
        if (!column.field) continue;
        if (size > 0) {
            Reader values(column.data, size);
            WithWrittenType(*column.field, [&]<class T> {
                for (int i = 0; i < rows.count; ++i) Form<T>::Skip(values);
            });
            if (!values.IsAtEnd()) throw SnapshotDamaged(QStringLiteral("a field has more values than rows"));
        }
        rows.columns += column;
    }
    return rows;
}

int Snapshot::Count(const Table& table) const {
    const TableRows* rows = Find(table);
    return rows ? rows->count : 0;
}

const Snapshot::TableRows* Snapshot::Find(const Table& table) const {
    for (const TableRows& rows : tables)
        if (rows.table == &table) return &rows;
    return nullptr;
}

BGId Snapshot::TableRows::Id(int index) const {
    BGId id;
    std::memcpy(&id, ids + index * sizeof id, sizeof id);
    return id;
}

Row* Snapshot::Related(int table, const BGId& id) const {
    if (id.IsZero()) return nullptr;
    if (!renamed.isEmpty())
        if (Row* row = renamed.value({table, id})) return row;
    Table& related = (*database)[table];
    // Nothing stands in for a missing row of the profile or the run: only rows nested in it name it, and they go too.
    return related.Info().isSaved ? related.Find(id) : &related.Referred(id);
}

template <class T>
void Snapshot::SetValue(Row& row, const FieldInfo& field, T&& value) const {
    if constexpr (std::is_same_v<T, BGId>)
        if (field.kind == FieldKind::Relation) return SetRelated(row, field, Related(field.table, value));
    if constexpr (std::is_same_v<T, IdList>) {
        std::vector<Row*> rows;
        for (const BGId& id : value)
            if (Row* related = Related(field.table, id)) rows.push_back(related);
        return field.rows->assign(&ValueIn<std::byte>(row, field), rows.data(), int(rows.size()));
    } else if constexpr (std::is_same_v<T, IntList>)
        return field.members->write(&ValueIn<std::byte>(row, field), value);
    else {
        if constexpr (std::is_same_v<T, int>)
            if (field.kind == FieldKind::Enum)
                return SetMember(row, field, field.enumeration->NameOf(value) ? value : 0);
        ValueIn<T>(row, field) = std::move(value);
    }
}

void Snapshot::Fill(const TableRows& rows, const std::vector<Row*>& targets, const FieldInfo* only) const {
    for (const Column& column : rows.columns) {
        const FieldInfo& field = *column.field;
        if (only && &field != only) continue;
        WithWrittenType(field, [&]<class T> {
            Reader values(column.data, column.size);
            for (Row* row : targets) {
                if (column.size == 0) {
                    if (row) SetValue(*row, field, T());
                } else if (row)
                    SetValue(*row, field, Form<T>::Read(values));
                else
                    Form<T>::Skip(values);
            }
        });
    }
}

void Snapshot::AddRows() {
    std::vector<std::vector<Row*>> added;
    for (const TableRows& rows : tables) {
        auto& targets = added.emplace_back();
        targets.reserve(rows.count);
        for (int i = 0; i < rows.count; ++i) targets.push_back(&rows.table->Create(rows.Id(i)));
    }
    for (int i = 0; i < tables.size(); ++i) Fill(tables[i], added[i]);
    for (int i = 0; i < tables.size(); ++i)
        for (Row* row : added[i]) tables[i].table->JoinOwner(*row);
}

void Snapshot::ReplaceRows(const QList<Table*>& replaced, const QHash<const Table*, Meeting>& meetings) {
    std::vector<std::vector<Row*>> targets;
    for (Table* table : replaced) {
        auto& met = targets.emplace_back();
        const TableRows* rows = Find(*table);
        const int count = rows ? rows->count : 0;
        switch (meetings.value(table).kind) {
            case Meeting::ById: {
                std::vector<BGId> ids(count);
                for (int i = 0; i < count; ++i) ids[i] = rows->Id(i);
                met = table->Replace(ids);
                break;
            }
            case Meeting::ByPlace:
                for (int i = 0; i < count; ++i) {
                    met.push_back(i < table->Count() ? &table->At(i) : nullptr);
                    if (met.back() && met.back()->Id() != rows->Id(i))
                        renamed.insert({table->Number(), rows->Id(i)}, met.back());
                }
                break;
            case Meeting::OneField:
                for (int i = 0; i < count; ++i) met.push_back(table->Find(rows->Id(i)));
                break;
        }
    }
    for (Table* table : replaced)
        for (Row* row : table->Rows()) table->ForgetOwned(*row);

    for (int i = 0; i < replaced.size(); ++i) {
        const FieldInfo* only = meetings.value(replaced[i]).field;
        if (only)
            for (Row* row : replaced[i]->Rows()) WithWrittenType(*only, [&]<class T> { SetValue(*row, *only, T()); });
        if (const TableRows* rows = Find(*replaced[i])) Fill(*rows, targets[i], only);
    }
    for (Table* table : replaced) {
        if (!table->Info().ownerLink) continue;
        const std::vector<Row*> rows(table->Rows().begin(), table->Rows().end());
        for (Row* row : rows)
            if (!table->JoinOwner(*row)) table->Delete(*row);
    }
}

}  // namespace Tessaryn
