#include "tools/bake/Baker.h"

#include <QDir>
#include <QDirIterator>

#include "battle/rules/trees/BattleTreeTasks.h"
#include "engine/kernel/Log.h"
#include "engine/trees/source/TreeSource.h"
#include "tables/BG_Buff.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/BG_KeyWords.h"
#include "tools/bake/Words.h"

namespace Tessaryn::Oathvane::Baking {

using namespace Project::Database;

Baker::Baker(Database& database, const QList<RowName>& named)
    : database(database),
      book(database, named),
      talks(database, book, [this](const Mistake& mistake) { Tell(mistake); }),
      writer(database, book, numbers, forms, [this](const Mistake& mistake) { Tell(mistake); }) {}

void Baker::Read(const QString& folder) {
    QStringList files;
    for (QDirIterator it(folder, {"*.yaml"}, QDir::Files, QDirIterator::Subdirectories); it.hasNext();)
        files += it.next();
    files.sort();

    std::vector<Written> contents;
    for (const QString& file : files) {
        try {
            Written content = Written::ReadFile(file, QDir(folder).relativeFilePath(file));
            if (!content.IsMap() && !content.IsNothing())
                throw Mistake{content.Where(), QStringLiteral("a file holds tables, each with its name and a colon")};
            numbers.ReadGrowths(content.Take(u"growths"));
            forms.looks.Read(content.Take(u"looks"));
            contents.push_back(std::move(content));
        } catch (const Mistake& mistake) {
            Tell(mistake);
        } catch (const Fault& fault) {
            Tell({{}, QString::fromUtf8(fault.what())});
        }
    }
    talks.WriteOut(contents);
    for (const Written& content : contents)
        for (const auto& [table, rows, place] : content.Fields())
            for (const auto& row : rows.Fields()) asWritten[{table, row.name}] = row.value;
    // Rows refer to each other, so all are there before the first is filled.
    for (const Written& content : contents)
        for (const auto& [name, inner, place] : content.Fields()) {
            if (name != u"trees")
                ReadTable(name, inner, place);
            else
                for (const auto& tree : inner.Fields()) forms.AddTree(tree.name, tree.value);
        }
    for (const SkillLooks::Row& row : forms.looks.TakeRows())
        if (Table& table = *database.Find(row.table); !book.Find(table, row.key))
            AddRow(table, row.key, row.written, {});
    for (const NewRow& made : newRows) writer.Write(made.row, made.table, made.key, made.written, made.difficulty);
    newRows.clear();
    for (const Mistake& broken : book.BrokenPromises()) Tell(broken);
    ReadTrees();
    ExplainBuffs();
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
    if (!rows.IsMap() && !rows.IsNothing())
        return Tell({place, QStringLiteral("a table holds rows, each with its key and a colon")});
    for (const auto& [key, value, rowPlace] : rows.Fields()) {
        try {
            Written row = value.IsNothing() ? Written::Map(rowPlace) : Complete(name, value);
            if (!row.IsMap()) throw Mistake{rowPlace, QStringLiteral("a row is written as fields with their values")};
            forms.WriteOut(name, key, row);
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

/// `like: Hew` takes over all that Hew says and this row doesn't. `others` are those that have done so on the way here.
Written Baker::Complete(const QString& table, const Written& row, const QStringList& others) const {
    const Written* like = row.Find(u"like");
    if (!like) return row;
    const auto other = asWritten.find({table, like->Word()});
    if (other == asWritten.end())
        throw Mistake{like->Where(), QStringLiteral("there is no %1 \"%2\" to be like").arg(table, like->Text()), 1};
    if (others.contains(like->Word()))
        throw Mistake{like->Where(), QStringLiteral("\"%1\" is like itself").arg(like->Word())};
    Written complete = Written::Map(row.Where());
    const Written taken = Complete(table, *other, others + QStringList(like->Word()));
    for (const auto& field : taken.Fields())
        if (field.name != u"id") complete.Set(field.name, field.value);
    for (const auto& field : row.Fields())
        if (field.name != u"like") complete.Set(field.name, field.value);
    return complete;
}

void Baker::ReadTrees() {
    for (const auto& written : forms.TakeTrees()) {
        const TreeSource source{
            .tasks = Game::Battlefield::BattleTreeTasks(),
            .findRow = [&](const Table& table, const QString& key) -> std::optional<BGId> {
                const Row* row = book.Find(table, key);
                return row ? std::optional(row->Id()) : std::nullopt;
            },
            .complain =
                [&](int line, const QString& mistake) {
                    Tell({{written.place.file, line}, QStringLiteral("tree %1: %2").arg(written.name, mistake)});
                }};
        if (auto tree = source.Read(written.name, written.tree)) trees.push_back(std::move(tree));
    }
}

/// Whoever reads the name of a buff on a card can look up what it does.
void Baker::ExplainBuffs() {
    Table& keywords = BG_KeyWords::OwnTable();
    for (BG_Buff* buff : BG_Buff::FindEntities()) {
        if (!buff->f_BuffName() || !buff->f_BuffDesc() || book.Find(keywords, buff->f_name())) continue;
        auto& keyword = static_cast<BG_KeyWords&>(book.Make(keywords, buff->f_name(), buff->f_name(),
                                                            QStringLiteral("KeyWords ") + buff->f_name(),
                                                            book.Rows().Where(*buff)));
        keyword.f_Name(buff->f_BuffName());
        keyword.f_Desc(buff->f_BuffDesc());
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
