#pragma once
#include "engine/database/Database.h"

namespace Tessaryn {

// Fields of any table, for code that treats all tables alike: snapshots, content files, rehearsals. The game
// itself uses the row classes.

/// The value in the row. `Value` must be the type that the row class has for that kind of field.
template <class Value>
Value& ValueIn(Row& row, const FieldInfo& field) {
    return *reinterpret_cast<Value*>(reinterpret_cast<std::byte*>(&row) + field.place);
}
template <class Value>
const Value& ValueIn(const Row& row, const FieldInfo& field) {
    return ValueIn<Value>(const_cast<Row&>(row), field);
}

/// The number of an enumeration's member.
int MemberIn(const Row& row, const FieldInfo& field);
void SetMember(Row& row, const FieldInfo& field, int member);

/// The related row, also when it is gone: then it tells at least its id. Owner links are set by `Table::SetOwner`.
Row* RelatedIn(const Row& row, const FieldInfo& field);
void SetRelated(Row& row, const FieldInfo& field, Row* related);

/// The rows of a relation list, also those that are gone, or nested rows.
QList<Row*> RowsIn(const Row& row, const FieldInfo& field);
void SetRows(Row& row, const FieldInfo& field, const QList<Row*>& rows);

/// The value as people read it: `12`, `"text"`, `Frostblade`, `[Hew, Ward]`, `{Easy: 3}`, `nothing`.
QString TextOf(const Row& row, const FieldInfo& field);

}  // namespace Tessaryn
