#pragma once
#include <QString>
#include <deque>
#include <span>

#include "engine/database/Table.h"

namespace Tessaryn {

/// All tables of the game, and the language of their texts. There is one (`GameDatabase()`), used on the main thread.
class Database {
public:
    explicit Database(std::span<const TableInfo> schema);
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    Table& operator[](int number) { return tables[number]; }
    /// By name, with or without "BG_"; nothing when there is none.
    Table* Find(QStringView name);
    std::deque<Table>& Tables() { return tables; }

    /// "CN" or "EN": the column that localized texts are read from.
    const QString& Locale() const { return locale; }
    void SetLocale(const QString& name) { locale = name; }

    /// Takes every row away, and its memory: no pointer to a row may be in use. For tests.
    void Clear();
    /// Gives the memory of deleted rows of the profile and the run back, so that thousands of runs can follow each
    /// other. The game itself never needs it. No pointer to a deleted row may be in use.
    void ForgetDeletedRows();

private:
    std::deque<Table> tables;
    QString locale = QStringLiteral("EN");
};

}  // namespace Tessaryn
