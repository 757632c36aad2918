#pragma once
#include <deque>
#include <memory>

#include "engine/database/Table.h"

namespace Tessaryn {

/// What the rows of a table and of all that are nested in it held at one moment, to be had again as often as wanted.
/// It keeps values, not rows: once one has come or gone, there is no way back.
class KeptRows {
public:
    explicit KeptRows(Table& top);
    KeptRows(const KeptRows&) = delete;
    KeptRows& operator=(const KeptRows&) = delete;

    /// False, and nothing has changed, when the tables no longer have the same rows.
    bool Restore() const;

private:
    class TableRows {
    public:
        explicit TableRows(const Table& table);
        ~TableRows();
        TableRows(const TableRows&) = delete;
        TableRows& operator=(const TableRows&) = delete;

        bool AreAllThere() const;
        void Restore() const;

    private:
        Row& Copy(std::size_t place) const;

        const Table& table;
        std::vector<Row*> rows;
        std::unique_ptr<std::byte[]> copies;
    };
    std::deque<TableRows> tables;
};

}  // namespace Tessaryn
