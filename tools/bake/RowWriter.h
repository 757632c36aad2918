#pragma once
#include <functional>

#include "tools/bake/Numbers.h"
#include "tools/bake/RowBook.h"
#include "tools/bake/forms/ShortForms.h"

namespace Tessaryn::Oathvane::Baking {

/// Gives rows the values that people wrote, and makes the rows that stand inside them.
class RowWriter {
public:
    RowWriter(Database& database, RowBook& book, const Numbers& numbers, ShortForms& forms,
              std::function<void(const Mistake&)> tell)
        : database(database), book(book), numbers(numbers), forms(forms), tell(std::move(tell)) {}

    /// A row of a file. It may be made for one difficulty, of something that is written once for all.
    void Write(Row& row, Table& table, const QString& key, const Written& written, std::optional<int> difficulty);

    /// Puts the names of keywords and the numbers of effects into the texts, once all rows are there.
    void FillMarks();

private:
    /// The row that is being written.
    struct Scope {
        Row& row;
        Table& table;
        QString key;      ///< as `RowBook` knows it
        QString path;     ///< rows that stand in its fields are called after it
        const Row* root;  ///< the row of the file that it belongs to
        std::optional<int> difficulty;
    };

    void Fill(const Scope& scope, const Written& written);
    void SetField(const Scope& scope, const FieldInfo& field, const Written& value);
    void SetHashtable(const Scope& scope, const FieldInfo& field, const Written& value);

    Row& Related(const Scope& scope, const FieldInfo& field, const Written& value, const QString& place);
    QList<Row*> RelatedRows(const Scope& scope, const FieldInfo& field, const Written& value);
    void AddNested(const Scope& owner, const FieldInfo& field, const Written& value);
    void AddNestedRow(const Scope& owner, const FieldInfo& field, const QString& key, const QString& name,
                      Written written);

    void Remember(const Scope& scope, const QString& name);

    Database& database;
    RowBook& book;
    const Numbers& numbers;
    ShortForms& forms;
    std::function<void(const Mistake&)> tell;

    struct WrittenText {
        Row& text;
        Row& owner;
        const Table& ownerTable;
        const Row* root;
    };
    struct Amount {
        int least = 0, most = 0, times = 1;
    };
    void FillMarks(const WrittenText& written);

    std::vector<WrittenText> texts;
    QHash<const Row*, QHash<QString, Amount>> amounts;  // by the row of the file, then by name
};

}  // namespace Tessaryn::Oathvane::Baking
