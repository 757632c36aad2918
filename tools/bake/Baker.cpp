#include "tools/bake/Baker.h"

#include <QDir>
#include <QDirIterator>

#include "engine/kernel/Log.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Baking {

using namespace Project::Database;

Baker::Baker(Database& database, const QList<RowName>& named)
    : database(database),
      book(database, named),
      writer(database, book, numbers, [this](const Mistake& mistake) { Tell(mistake); }) {}

void Baker::Read(const QString& folder) {
    QStringList files;
    for (QDirIterator it(folder, {"*.yaml"}, QDir::Files, QDirIterator::Subdirectories); it.hasNext();)
        files += it.next();
    files.sort();

    std::vector<Written> contents;
    for (const QString& file : files) {
        try {
            Written content = Written::ReadFile(file, QDir(folder).relativeFilePath(file));
            numbers.ReadGrowths(content.Take(u"growths"));
            contents.push_back(std::move(content));
        } catch (const Mistake& mistake) {
            Tell(mistake);
        } catch (const Fault& fault) {
            Tell({{}, QString::fromUtf8(fault.what())});
        }
    }
    // Rows refer to each other, so all are there before the first is filled.
    for (const Written& content : contents)
        for (const auto& [table, rows, place] : content.Fields()) ReadTable(table, rows, place);
    for (const NewRow& made : newRows) writer.Write(made.row, made.table, made.key, made.written, made.difficulty);
    newRows.clear();
    for (const Mistake& broken : book.BrokenPromises()) Tell(broken);
    writer.FillMarks();
}

void Baker::ReadTable(const QString& name, const Written& rows, const Place& place) {
    Table* table = database.Find(name);
    if (!table || name != QLatin1String(table->Info().name)) {
        QStringList names;
        for (const Table& one : database.Tables()) names += QString::fromLatin1(one.Info().name);
        return Tell({place, QStringLiteral("there is no table \"%1\"%2").arg(name, DidYouMean(name, names))});
    }
    if (table->Info().kind == TableKind::Nested)
        return Tell({place, QStringLiteral("rows of %1 stand inside those of %2")
                                .arg(name, QLatin1String(database[table->Info().owner].Info().name))});
    for (const auto& [key, value, rowPlace] : rows.Fields()) {
        try {
            Written row = value.IsNothing() ? Written::Map(rowPlace) : value;
            if (!row.IsMap()) throw Mistake{rowPlace, QStringLiteral("a row is written as fields with their values")};
            WriteOut(name, key, row);
            const TableWords& words = WordsOf(name);
            const bool differs = words.difficulty && !row.Find(words.difficulty);
            if (!differs && !(words.canGrow && numbers.Grows(row))) {
                AddRow(*table, key, std::move(row), {});
                continue;
            }
            for (int i = 0; i < Numbers::difficulties; ++i) {
                if (differs) row.Set(words.difficulty, row.Says(ToText(GameDifficulty(i))));
                AddRow(*table, KeyFor(key, i), row, i);
            }
        } catch (const Mistake& mistake) {
            Tell({mistake.place, QStringLiteral("%1 %2: %3").arg(name, key, mistake.what), mistake.rule});
        }
    }
}

void Baker::AddRow(Table& table, const QString& key, Written written, std::optional<int> difficulty) {
    if (const Written id = written.Take(u"id"); id.IsWord()) {
        const auto pin = BGId::FromText(id.Word());
        if (!pin) throw Mistake{id.Where(), QStringLiteral("\"%1\" is no id").arg(id.Word())};
        book.Pin(table, key, *pin);
    }
    const QString title = QStringLiteral("%1 %2").arg(QLatin1String(table.Info().name), key);
    Row& row = book.Make(table, key, key, title, written.Where());
    for (const Written& tag : written.Take(u"in").AsList()) book.Tag(table, tag.Word(), row);
    newRows.push_back({row, table, key, std::move(written), difficulty});
}

}  // namespace Tessaryn::Oathvane::Baking
