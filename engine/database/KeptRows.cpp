#include "engine/database/KeptRows.h"

#include <algorithm>

#include "engine/database/Database.h"

namespace Tessaryn {

KeptRows::KeptRows(Table& top) {
    for (const Table& table : top.All().Tables())
        if (table.IsPartOf(top)) tables.emplace_back(table);
}

bool KeptRows::Restore() const {
    if (!std::all_of(tables.begin(), tables.end(), [](const TableRows& kept) { return kept.AreAllThere(); }))
        return false;
    for (const TableRows& kept : tables) kept.Restore();
    return true;
}

KeptRows::TableRows::TableRows(const Table& table)
    : table(table),
      rows(table.Rows().begin(), table.Rows().end()),
      copies(std::make_unique_for_overwrite<std::byte[]>(rows.size() * table.Info().rowSize)) {
    for (std::size_t i = 0; i < rows.size(); ++i) table.Info().copy(*rows[i], *table.Info().construct(&Copy(i)));
}

KeptRows::TableRows::~TableRows() {
    for (std::size_t i = 0; i < rows.size(); ++i) table.Info().destroy(&Copy(i));
}

Row& KeptRows::TableRows::Copy(std::size_t place) const {
    return *reinterpret_cast<Row*>(&copies[place * table.Info().rowSize]);
}

bool KeptRows::TableRows::AreAllThere() const {
    return std::ranges::equal(rows, table.Rows());
}

void KeptRows::TableRows::Restore() const {
    for (std::size_t i = 0; i < rows.size(); ++i) table.Info().copy(Copy(i), *rows[i]);
}

}  // namespace Tessaryn
