#pragma once
#include <random>

#include "engine/database/Database.h"

namespace Tessaryn {

/// Fills tables with rows that use every field and every kind of value, the missing ones too.
class InventedRows {
public:
    explicit InventedRows(Database& database, unsigned seed = 1) : database(database), random(seed) {}

    /// Nested rows get owners among the rows that are there: make those first.
    void Add(Table& table, int count);
    /// Gives every field of the row a new value.
    void Invent(Table& table, Row& row);

private:
    int Roll(int below) { return int(random() % unsigned(below)); }
    QString Text();
    BGId SomeId() { return {random(), random()}; }
    Row* SomeRow(int table);

    Database& database;
    std::mt19937_64 random;
};

/// Every row of a table with all its values, one a line.
QString ToText(const Table& table);

}  // namespace Tessaryn
