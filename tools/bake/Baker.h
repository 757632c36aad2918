#pragma once
#include "tools/bake/RowWriter.h"

namespace Tessaryn::Oathvane::Baking {

/// Makes rows of content files. `content/README.md` tells how they are written.
///
/// Rows may refer to each other in any order, and to rows that the database holds already: a second folder can be read
/// on top of the game's content. Nothing throws: what is wrong stands in `Problems`.
class Baker {
public:
    /// Rows that code names have the ids of that list.
    Baker(Database& database, const QList<RowName>& named);

    /// All .yaml files of the folder and its subfolders, in the order of their names.
    void Read(const QString& folder);

    const QList<Problem>& Problems() const { return problems; }
    const RowBook& Book() const { return book; }

private:
    void ReadTable(const QString& name, const Written& rows, const Place& place);
    void AddRow(Table& table, const QString& key, Written written, std::optional<int> difficulty);
    void Tell(const Mistake& mistake) { problems.append({mistake.rule, mistake.place, mistake.what}); }

    Database& database;
    Numbers numbers;
    RowBook book;
    RowWriter writer;
    struct NewRow {
        Row& row;
        Table& table;
        QString key;
        Written written;
        std::optional<int> difficulty;
    };
    std::vector<NewRow> newRows;
    QList<Problem> problems;
};

}  // namespace Tessaryn::Oathvane::Baking
