#pragma once
#include <QList>
#include <QString>
#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <unordered_map>

#include "engine/database/BGId.h"
#include "engine/database/Values.h"

namespace Tessaryn {

class Table;

/// One row of a table. It stays at its address for the life of the program: a pointer to it outlives its
/// deletion and a load of the saved game. A deleted row keeps its last values and takes no new ones; a load that
/// brings its id back fills it again.
class Row {
public:
    const BGId& Id() const { return id; }
    bool IsDeleted() const { return order == 0; }

    const QString& Name() const { return name; }
    const QString& f_name() const { return name; }
    void f_name(const QString& value) {
        MustExist();
        name = value;
    }

    /// Where the name stands in the row, in bytes.
    static constexpr std::size_t NamePlace();

    Row(const Row&) = delete;
    Row& operator=(const Row&) = delete;

protected:
    Row() = default;
    ~Row() = default;

    void MustExist() const {
        if (IsDeleted()) RefuseChange();
    }
    [[noreturn]] void RefuseChange() const;
    void TakeName(const Row& from) { name = from.name; }

private:
    friend class Table;
    BGId id;
    std::uint64_t order = 0;  // rises from row to row; 0: deleted
    QString name;
};

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Winvalid-offsetof"
constexpr std::size_t Row::NamePlace() {
    return offsetof(Row, name);
}
#pragma GCC diagnostic pop

/// Rows are known by name only where their tables refer to each other. Every row begins with its `Row`.
inline const Row* AsRow(const void* row) {
    return static_cast<const Row*>(row);
}
inline Row* AsRow(void* row) {
    return static_cast<Row*>(row);
}

/// Related rows that are no longer there read as none. Content rows go only when a newer version of the content
/// lacks them, so lists are searched for them only once there are any.
inline bool contentRowsAreMissing = false;

template <class T>
T* Present(T* row) {
    return row && !AsRow(row)->IsDeleted() ? row : nullptr;
}
template <class T>
QList<T*> Present(const QList<T*>& rows) {
    if (!contentRowsAreMissing) return rows;
    QList<T*> present;
    for (T* row : rows)
        if (Present(row)) present.append(row);
    return present;
}

/// What is left of a list of the content. It is kept by the list's place, so that whoever reads it may hold on to it.
template <class T>
const QList<T*>& KeptPresent(const QList<T*>& rows) {
    if (std::all_of(rows.begin(), rows.end(), [](T* row) { return Present(row); })) return rows;
    static std::unordered_map<const void*, QList<T*>> kept;
    QList<T*>& present = kept[&rows];
    if (QList<T*> now = Present(rows); now != present) present = std::move(now);
    return present;
}
/// As above for a list of the content, which is handed out as it is.
template <class T>
const QList<T*>& PresentInContent(const QList<T*>& rows) {
    return contentRowsAreMissing ? KeptPresent(rows) : rows;
}

[[noreturn]] void RefuseRelatedNothing(const char* what);
template <class T>
void AddRelated(QList<T*>& rows, T* row) {
    if (!row) RefuseRelatedNothing("add");
    rows.append(row);
}
/// Takes out every entry of that row.
template <class T>
void RemoveRelated(QList<T*>& rows, T* row) {
    if (!row) RefuseRelatedNothing("remove");
    rows.removeAll(row);
}
template <class T>
const QList<T*>& WithoutNothing(const QList<T*>& rows) {
    if (rows.contains(nullptr)) RefuseRelatedNothing("add");
    return rows;
}

}  // namespace Tessaryn
