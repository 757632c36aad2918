#pragma once
#include <QSet>
#include <optional>

#include "engine/database/Database.h"
#include "tables/schema/NamedRowsFile.h"
#include "tools/bake/Problems.h"

namespace Tessaryn::Oathvane::Baking {

/// All rows by the keys under which people write them. A row inside another is called "Owner/Row".
class RowBook {
public:
    /// Rows that code names have the ids of that list.
    RowBook(Database& database, const QList<RowName>& named);

    /// The id that a row of this key has, whether it is there or not.
    BGId IdOf(const Table& table, const QString& key) const;
    /// Lets a row keep an id that isn't made from its key.
    void Pin(const Table& table, const QString& key, const BGId& id) { pinned[{table.Number(), key}] = id; }

    /// A new row. Throws a Mistake when there is one already.
    Row& Make(Table& table, const QString& key, const QString& name, const QString& title, const Place& place);

    /// Nothing when no row is called so.
    Row* Find(const Table& table, const QString& key) const;
    /// The row that a word of the content means; in something made for one difficulty, the one made for the same.
    /// Throws a Mistake when there is none.
    Row& Refer(Table& table, const Written& key, std::optional<int> difficulty);
    /// Rows inside others may be referred to before they are made. Tells of those that never came.
    QList<Mistake> BrokenPromises() const;

    void Tag(const Table& table, const QString& tag, Row& row) { tagged[{table.Number(), tag}].append(&row); }
    QList<Row*> Tagged(const Table& table, const QString& tag) const { return tagged.value({table.Number(), tag}); }

    const Origins& Rows() const { return origins; }

private:
    Database& database;
    QHash<std::pair<int, QString>, BGId> pinned;
    QHash<std::pair<int, QString>, QList<Row*>> tagged;
    QHash<BGId, const Row*> byId;
    struct Promise {
        const Row* row;
        Mistake otherwise;
    };
    QList<Promise> promises;
    Origins origins;
};

/// The key of what is made for one difficulty of something that is written once: "Chop", "Chop (Hard)".
QString KeyFor(const QString& key, std::optional<int> difficulty);

/// " (did you mean "Burn"?)", or nothing when no other word is near.
QString DidYouMean(const QString& word, const QStringList& others);

}  // namespace Tessaryn::Oathvane::Baking
