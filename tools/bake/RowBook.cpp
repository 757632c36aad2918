#include "tools/bake/RowBook.h"

#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

QString NameOf(const Table& table) {
    return QString::fromLatin1(table.Info().name);
}

/// How many letters must change to make one word of the other.
int Distance(const QString& a, const QString& b) {
    std::vector<int> row(b.size() + 1);
    for (int j = 0; j <= b.size(); ++j) row[j] = j;
    for (int i = 1; i <= a.size(); ++i) {
        int diagonal = std::exchange(row[0], i);
        for (int j = 1; j <= b.size(); ++j) {
            const int change = diagonal + (a[i - 1].toLower() != b[j - 1].toLower());
            diagonal = std::exchange(row[j], std::min({row[j] + 1, row[j - 1] + 1, change}));
        }
    }
    return row.back();
}

}  // namespace

QString KeyFor(const QString& key, std::optional<int> difficulty) {
    using Project::Database::GameDifficulty;
    const auto which = GameDifficulty(difficulty.value_or(0));
    return which == GameDifficulty::Easy ? key : QStringLiteral("%1 (%2)").arg(key, ToText(which));
}

QString DidYouMean(const QString& word, const QStringList& others) {
    QString nearest;
    int least = 1 + int(word.size()) / 3;
    for (const QString& other : others)
        if (const int distance = Distance(word, other); distance <= least) {
            least = distance - 1;
            nearest = other;
        }
    return nearest.isEmpty() ? QString() : QStringLiteral(" (did you mean \"%1\"?)").arg(nearest);
}

RowBook::RowBook(Database& database, const QList<RowName>& named) : database(database) {
    for (const RowName& row : named)
        if (const Table* table = database.Find(row.table); table && row.isPinned) Pin(*table, row.key, row.id);
}

BGId RowBook::IdOf(const Table& table, const QString& key) const {
    if (const auto pin = pinned.find({table.Number(), key}); pin != pinned.end()) return *pin;
    const QString name = QStringLiteral("BG_") + NameOf(table);
    const qsizetype slash = key.lastIndexOf('/');
    if (table.Info().kind != TableKind::Nested || slash < 0) return BGId::Of(name, key);
    const BGId owner = IdOf(database[table.Info().owner], key.left(slash));
    return BGId::Of(name, owner.Text() + key.mid(slash));
}

Row& RowBook::Make(Table& table, const QString& key, const QString& name, const QString& title, const Place& place) {
    const BGId id = IdOf(table, key);
    if (const Row* before = byId.value(id))
        throw Mistake{place,
                      QStringLiteral("there is such a row already: %1 at %2")
                          .arg(origins.Title(*before), origins.Where(*before).Text()),
                      2};
    if (table.Find(id)) throw Mistake{place, QStringLiteral("the game has such a row already"), 2};
    Row& row = table.Create(id);
    row.f_name(name);
    byId[id] = &row;
    origins.Add(row, title, place);
    return row;
}

Row* RowBook::Find(const Table& table, const QString& key) const {
    if (Row* row = table.Find(IdOf(table, key))) return row;
    return table.Info().kind == TableKind::Top ? table.FindByName(key) : nullptr;
}

Row& RowBook::Refer(Table& table, const Written& key, std::optional<int> difficulty) {
    const QString& word = key.Word();
    if (difficulty)
        if (Row* row = Find(table, KeyFor(word, difficulty))) return *row;
    if (Row* row = Find(table, word)) return *row;

    QStringList names;
    for (const Row* row : table.Rows()) names += row->Name();
    const Mistake unknown{
        key.Where(), QStringLiteral("there is no %1 \"%2\"%3").arg(NameOf(table), key.Text(), DidYouMean(word, names)),
        1};
    if (table.Info().kind != TableKind::Nested) throw unknown;
    Row& row = table.Referred(IdOf(table, word));
    promises.append({&row, unknown});
    return row;
}

QList<Mistake> RowBook::BrokenPromises() const {
    QList<Mistake> broken;
    for (const Promise& promise : promises)
        if (promise.row->IsDeleted()) broken.append(promise.otherwise);
    return broken;
}

}  // namespace Tessaryn::Oathvane::Baking
