#pragma once
#include <QByteArray>
#include <QHash>
#include <QList>

#include "engine/database/Database.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace Bytes {
class Reader;
}

/// Bytes that are no snapshot, or no longer a whole one.
class SnapshotDamaged : public Fault {
    using Fault::Fault;
};
/// A whole snapshot that only a newer version of the game can read.
class SnapshotTooNew : public Fault {
    using Fault::Fault;
};

/// Rows of some tables as bytes. The game's content is one snapshot, a saved game another; the source file's head
/// describes the format.
///
///     QByteArray bytes = Snapshot::Of({&skills, &roles});
///     Snapshot::Read(database, bytes).AddRows();
class Snapshot {
public:
    /// The rows of one table. Rows whose owners end nowhere are left out.
    static QByteArray Block(const Table& table);
    static QByteArray Join(const QList<QByteArray>& blocks);
    static QByteArray Of(const QList<const Table*>& tables);
    /// Puts the right checksum into bytes that were changed. For tests.
    static void Seal(QByteArray& bytes);

    /// Reads and checks everything and changes nothing. Throws `SnapshotDamaged` or `SnapshotTooNew`.
    /// The bytes must outlive the snapshot.
    static Snapshot Read(Database& database, const QByteArray& bytes);

    /// Number of rows of a table.
    int Count(const Table& table) const;

    /// Adds the rows behind those that are there. For content.
    void AddRows();

    /// How the rows of the file meet those that a table has.
    struct Meeting {
        enum Kind {
            ById,     ///< rows with the same id take the file's values; all others go, and new ones come
            ByPlace,  ///< row 0 takes the values of the file's row 0, whatever its id; none comes or goes
            OneField  ///< rows stay as they are but for one field, which comes from the file's row of the same id
        } kind = ById;
        const FieldInfo* field = nullptr;
    };
    /// Makes the tables what the file holds; a table that the file lacks is emptied. Rows that are in both keep their
    /// address. For saved games.
    void ReplaceRows(const QList<Table*>& tables, const QHash<const Table*, Meeting>& meetings = {});

private:
    struct Column {
        const FieldInfo* field;
        const char* data;
        std::uint64_t size;
    };
    struct TableRows {
        Table* table;
        int count;
        const char* ids;
        QList<Column> columns;
        BGId Id(int index) const;
    };
    explicit Snapshot(Database& database) : database(&database) {}
    static TableRows ReadTable(Table& table, Bytes::Reader from);
    const TableRows* Find(const Table& table) const;
    void Fill(const TableRows& rows, const std::vector<Row*>& targets, const FieldInfo* only = nullptr) const;
    template <class T>
    void SetValue(Row& row, const FieldInfo& field, T&& value) const;
    Row* Related(int table, const BGId& id) const;

    Database* database;
    QList<TableRows> tables;
    QHash<std::pair<int, BGId>, Row*> renamed;  // rows that met by place and had another id in the file
};

}  // namespace Tessaryn
