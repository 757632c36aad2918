#pragma once
#include <QList>
#include <cstddef>
#include <cstdint>
#include <span>

#include "engine/database/BGId.h"

namespace Tessaryn {

class Row;

/// Snapshots hold these numbers: new kinds go last.
enum class FieldKind : std::uint8_t {
    Name,
    Int,
    Long,
    Float,
    Bool,
    String,
    Id,
    ByteArray,
    Vector2,
    Vector3,
    Vector4,
    LocalizedText,
    Hashtable,
    IntList,
    StringList,
    IdList,
    Enum,
    EnumList,
    Relation,
    RelationList,
    NestedRows,
    Sprite,
    ObjectTemplate,
};
enum class TableKind : std::uint8_t { Top, Nested, Localization, LocaleSettings };

struct EnumMember {
    const char* name;
    int value;
};
/// An enumeration with its members' names as content files and log lines have them ("NULL", not "Null").
struct EnumInfo {
    const char* name;
    std::span<const EnumMember> members;

    /// Nothing when no member has that value.
    const char* NameOf(int value) const;
    const EnumMember* Find(QStringView name) const;
};

/// Lists of rows or of enumeration members have a type of their own for each table or enumeration. These
/// functions read and change any of them.
struct RowListAccess {
    int (*count)(const void* list);
    Row* (*at)(const void* list, int index);
    void (*assign)(void* list, Row* const* rows, int count);
    void (*insert)(void* list, int index, Row* row);
    void (*remove)(void* list, int index);
};
struct EnumListAccess {
    QList<int> (*read)(const void* list);
    void (*write)(void* list, const QList<int>& members);
};

/// What all code that treats tables alike (snapshots, content, rehearsals) knows of one field.
struct FieldInfo {
    const char* name;  ///< without "f_"
    FieldKind kind;
    std::size_t place;                        ///< of the value in the row, in bytes
    int table = -1;                           ///< the related or nested table
    const EnumInfo* enumeration = nullptr;    ///< of the value, the list's entries or the table's keys
    FieldKind keys = FieldKind::Int;          ///< of a hashtable: Int (also for an enumeration) or Id
    FieldKind values = FieldKind::Int;        ///< of a hashtable: Int, Float or String
    const RowListAccess* rows = nullptr;      ///< of a relation list or nested rows
    const EnumListAccess* members = nullptr;  ///< of an enum list
    BGId id;
};

struct TableInfo {
    const char* name;  ///< without "BG_"
    TableKind kind;
    bool isSaved;  ///< the save file holds it; all others are content
    std::span<const FieldInfo> fields;
    int owner = -1;                           ///< the table that its rows are nested in
    const FieldInfo* ownerLink = nullptr;     ///< of a nested table: the field that names the owner
    const FieldInfo* placeInOwner = nullptr;  ///< the owner's field that lists these rows
    std::size_t rowSize;
    Row* (*construct)(void* place);
    void (*destroy)(Row* row);
    void (*copy)(const Row& from, Row& to);  ///< all values; lists and tables become objects of their own
    BGId id;

    const FieldInfo* Find(QStringView field) const;
};

}  // namespace Tessaryn
