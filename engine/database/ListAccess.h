#pragma once
#include "engine/database/Row.h"
#include "engine/database/Schema.h"

namespace Tessaryn {

/// How all code that treats tables alike reads and changes a list of `Class` rows.
template <class Class>
inline constexpr RowListAccess rowListAccess = {
    .count = [](const void* list) { return int(static_cast<const QList<Class*>*>(list)->size()); },
    .at = [](const void* list, int index) -> Row* { return static_cast<const QList<Class*>*>(list)->at(index); },
    .assign =
        [](void* list, Row* const* rows, int count) {
            QList<Class*> assigned;
            assigned.reserve(count);
            for (int i = 0; i < count; ++i) assigned.append(static_cast<Class*>(rows[i]));
            *static_cast<QList<Class*>*>(list) = std::move(assigned);
        },
    .insert = [](void* list, int index,
                 Row* row) { static_cast<QList<Class*>*>(list)->insert(index, static_cast<Class*>(row)); },
    .remove = [](void* list, int index) { static_cast<QList<Class*>*>(list)->removeAt(index); },
};

template <class Enum>
inline constexpr EnumListAccess enumListAccess = {
    .read =
        [](const void* list) {
            QList<int> members;
            for (Enum member : *static_cast<const QList<Enum>*>(list)) members.append(static_cast<int>(member));
            return members;
        },
    .write =
        [](void* list, const QList<int>& members) {
            QList<Enum> written;
            for (int member : members) written.append(static_cast<Enum>(member));
            *static_cast<QList<Enum>*>(list) = std::move(written);
        },
};

}  // namespace Tessaryn
