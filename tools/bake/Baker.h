#pragma once
#include "engine/trees/Tree.h"
#include "tools/bake/RowWriter.h"
#include "tools/bake/talks/TalkForms.h"

namespace Tessaryn::Oathvane::Baking {

/// Makes rows of content files. `content/README.md` tells how they are written.
///
/// Rows may refer to each other in any order, and to rows that the database holds already: a second folder can be read
/// on top of the game's content. Nothing throws: what is wrong stands in `Problems`.
class Baker {
public:
    /// Rows that code names have the ids of that list.
    explicit Baker(Database& database, const QList<RowName>& named = {});

    /// All .yaml files of the folder and its subfolders, in the order of their names.
    void Read(const QString& folder);

    const QList<Problem>& Problems() const { return problems; }
    const RowBook& Book() const { return book; }
    /// Those of the files and those that stand inside rows.
    const std::vector<std::shared_ptr<const Tree>>& Trees() const { return trees; }
    const TalkForms& Talks() const { return talks; }

private:
    void ReadTable(const QString& name, const Written& rows, const Place& place);
    Written Complete(const QString& table, const Written& row, const QStringList& others = {}) const;
    void AddRow(Table& table, const QString& key, Written written, std::optional<int> difficulty);
    void ReadTrees();
    void ExplainBuffs();
    void Tell(const Mistake& mistake) { problems.append({mistake.rule, mistake.place, mistake.what}); }

    Database& database;
    Numbers numbers;
    RowBook book;
    ShortForms forms;
    TalkForms talks;
    RowWriter writer;
    struct NewRow {
        Row& row;
        Table& table;
        QString key;
        Written written;
        std::optional<int> difficulty;
    };
    std::vector<NewRow> newRows;
    QHash<std::pair<QString, QString>, Written> asWritten;  // by table and key, for rows that are like them
    std::vector<std::shared_ptr<const Tree>> trees;
    QList<Problem> problems;
};

}  // namespace Tessaryn::Oathvane::Baking
