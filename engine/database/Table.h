#pragma once
#include <QHash>
#include <memory>
#include <span>
#include <vector>

#include "engine/database/Row.h"
#include "engine/database/Schema.h"

namespace Tessaryn {

class Database;

/// The rows of one table in their order: a new row goes last, and the rows behind a deleted one move up.
/// The game uses tables through their row classes (`BG_Skill::FindEntity`); this is what all of them share.
class Table {
public:
    Table(Database& database, int number, const TableInfo& info);
    ~Table();
    Table(const Table&) = delete;
    Table& operator=(const Table&) = delete;

    const TableInfo& Info() const { return info; }
    int Number() const { return number; }
    /// The database that it is part of.
    Database& All() const { return database; }
    /// Whether it is that table, or nested in it at any depth.
    bool IsPartOf(const Table& top) const;
    int Count() const { return static_cast<int>(rows.size()); }
    /// A fault when there is no such row.
    Row& At(int index) const {
        if (index < 0 || index >= Count()) RefuseIndex(index);
        return *rows[index];
    }
    std::span<Row* const> Rows() const { return rows; }
    /// Nothing when no row has that id.
    Row* Find(const BGId& id) const;
    /// The first with that name; a row without a name is never found.
    Row* FindByName(const QString& name) const;
    /// Worked out anew at every call, since it changes when an earlier row is deleted. -1 for a deleted row.
    int IndexOf(const Row& row) const;

    Row& Create();
    Row& Create(const BGId& id);
    /// Deletes the row and all that it owns.
    void Delete(Row& row);
    /// Makes a row one of the owner's nested rows, or nobody's.
    void SetOwner(Row& row, Row* owner);
    Row* Owner(const Row& row) const;

    /// The row with that id, or what stands for it until there is one: relations keep the ids of missing rows.
    Row& Referred(const BGId& id);
    /// Whether the row has an owner, and that one too, up to a row that needs none.
    bool IsRooted(const Row& row) const;

    // For snapshots.

    /// Makes rows with these ids all that the table has, in this order. Each begins anew with its defaults.
    std::vector<Row*> Replace(const std::vector<BGId>& ids);
    /// Puts a row last in the list of the owner that its link names; false when there is none.
    bool JoinOwner(Row& row);
    /// Empties the lists of nested rows, which are then filled by `JoinOwner`.
    void ForgetOwned(Row& row);

private:
    friend class Database;
    void RefuseIndex [[noreturn]] (int index) const;
    Row* Known(const BGId& id) const;
    Row* Make(const BGId& id);
    void Renew(Row& row);
    void Append(Row& row);
    void MarkDeleted(Row& row);
    void DeleteOwned(Row& row);
    void Empty();
    void ForgetDeleted();

    Database& database;
    int number;
    const TableInfo& info;
    std::vector<Row*> rows;
    std::uint64_t lastOrder = 0;

    // Rows are made in blocks and looked up by id: what was made since the last look-up is added to the index then.
    std::vector<std::unique_ptr<std::byte[]>> blocks;
    std::vector<Row*> free;
    std::vector<Row*> deleted;
    mutable QHash<BGId, Row*> index;
    mutable std::vector<Row*> notIndexed;
};

}  // namespace Tessaryn
