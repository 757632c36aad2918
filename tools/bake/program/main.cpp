// bake: turns the content, as people write it, into the game's data, and tells what is wrong with it.
//
//     bake                      reads everything and checks it
//     bake --out DATA           and writes it into the game's data folder
//     bake --assets DATA        whether that folder has every picture, sound and template that rows ask for
//     bake --list TABLE         the rows of a table, one a line
//     bake --show TABLE KEY     a row with all its values
//     bake --give-out           adds all rows to the list of those that players have
//
// It runs in the game's source folder, or is told where that is by --source DIR. --content DIR adds rows from another
// folder, as often as there are some.
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QSaveFile>
#include <QTextStream>
#include <map>

#include "engine/database/FieldAccess.h"
#include "engine/kernel/Log.h"
#include "tables/Content.h"
#include "tables/GameDatabase.h"
#include "tools/bake/Baker.h"
#include "tools/bake/rules/Assets.h"
#include "tools/bake/rules/Rules.h"

namespace {

using namespace Tessaryn;
using namespace Tessaryn::Oathvane;
using namespace Tessaryn::Oathvane::Baking;
using Project::Database::GameDatabase;

QTextStream out(stdout);
QTextStream err(stderr);

QString ReadText(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Fault("can't read " + path);
    return QString::fromUtf8(file.readAll());
}

Table& TableNamed(const QString& name) {
    if (Table* table = GameDatabase().Find(name)) return *table;
    QStringList names;
    for (const Table& table : GameDatabase().Tables()) names += table.Info().name;
    throw Fault(QString("there is no table \"%1\"%2").arg(name, DidYouMean(name, names)));
}

QString Called(const Row& row) {
    return row.Name().isEmpty() ? row.Id().Text() : row.Name();
}

void PrintTexts(const Row& text, const Table& table) {
    for (const FieldInfo& field : table.Info().fields)
        if (field.kind == FieldKind::LocalizedText) out << "  " << TextOf(text, field);
}

/// Each row with what players call it.
void List(const Table& table) {
    const auto isName = [](const FieldInfo& field) {
        return field.kind == FieldKind::Relation && QString(field.name).endsWith("Name") &&
               GameDatabase()[field.table].Info().kind == TableKind::Localization;
    };
    const auto fields = table.Info().fields;
    const auto name = std::find_if(fields.begin(), fields.end(), isName);
    for (const Row* row : table.Rows()) {
        out << Called(*row);
        PrintTexts(*row, table);
        if (name != fields.end())
            if (const Row* text = RelatedIn(*row, *name)) PrintTexts(*text, GameDatabase()[name->table]);
        out << '\n';
    }
}

void Show(const Row& row, const Table& table, const QString& indent) {
    for (const FieldInfo& field : table.Info().fields) {
        if (&field == table.Info().ownerLink) continue;
        const QString text = TextOf(row, field);
        if (field.kind == FieldKind::NestedRows) {
            const Table& inner = GameDatabase()[field.table];
            for (const Row* one : RowsIn(row, field)) {
                out << indent << field.name << ' ' << one->Name() << '\n';
                Show(*one, inner, indent + "  ");
            }
        } else if (field.kind == FieldKind::Relation && RelatedIn(row, field) &&
                   GameDatabase()[field.table].Info().kind == TableKind::Localization) {
            out << indent << field.name << '\n';
            for (const FieldInfo& language : GameDatabase()[field.table].Info().fields)
                if (language.kind == FieldKind::LocalizedText)
                    out << indent << "  " << language.name << ' ' << TextOf(*RelatedIn(row, field), language) << '\n';
        } else if (text != u"nothing" && text != u"[]")
            out << indent << field.name << ' ' << text << '\n';
    }
}

/// Whether the content may go into the game.
bool Tell(const QList<Problem>& problems) {
    std::map<int, QStringList> byRule;
    for (const Problem& problem : problems) {
        // What is written once for all difficulties is wrong once.
        const QString once = problem.Text().remove(" (Normal)").remove(" (Hard)");
        if (!byRule[problem.rule].contains(once)) byRule[problem.rule] += once;
    }
    constexpr int shown = 20;
    for (const auto& [rule, told] : byRule) {
        for (const QString& one : told.mid(0, shown)) err << one << '\n';
        if (told.size() > shown) err << "    and " << told.size() - shown << " more like these\n";
    }
    return problems.isEmpty();
}

void GiveOut(const QString& path) {
    const QString before = ReadText(path);
    QSaveFile file(path);
    if (!file.open(QFile::WriteOnly)) throw Fault("can't write " + path);
    file.write(before.toUtf8());
    for (const Table& table : GameDatabase().Tables())
        for (const Row* row : table.Rows()) {
            const QString line = QString("%1\t%2\t").arg(table.Info().name, row->Id().Text());
            if (!before.contains(line)) file.write((line + row->Name() + '\n').toUtf8());
        }
    if (!file.commit()) throw Fault("can't write " + path);
}

void Write(const QString& path, const QByteArray& bytes) {
    QSaveFile file(path);
    if (!file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size() || !file.commit())
        throw Fault(QString("can't write %1: %2").arg(path, file.errorString()));
}

void WriteData(const Baker& baker, const QString& folder) {
    Project::Database::WriteContent(folder);
    Write(folder + "/content.trees", Tree::Write(baker.Trees()));
    QString assets;
    for (const auto& tree : baker.Trees()) assets += tree->Address() + "\ttree\tcontent.trees\n";
    QDir().mkpath(folder + "/assets.d");
    Write(folder + "/assets.d/trees.txt", assets.toUtf8());

    Write(folder + "/content.talks", baker.Talks().Talks().Write());
    QString talks = "Talks.book\ttalks\tcontent.talks\n";
    QDir().mkpath(folder + "/cut-scenes");
    for (const CutScene& scene : baker.Talks().CutScenes()) {
        Write(folder + "/cut-scenes/" + scene.name + ".json", scene.text);
        talks += QString("%1.playable\tvideo\tcut-scenes/%1.json\n").arg(scene.name);
    }
    Write(folder + "/assets.d/talks.txt", talks.toUtf8());
}

int Run() {
    QCommandLineParser options;
    options.addOptions({{"source", "", "DIR", "."},
                        {"content", "", "DIR"},
                        {"out", "", "DATA"},
                        {"assets", "", "DATA"},
                        {"list", "", "TABLE"},
                        {"show", "", "TABLE"},
                        {"give-out", ""}});
    options.process(*QCoreApplication::instance());
    const QString source = options.value("source"), content = source + "/content";

    QElapsedTimer clock;
    clock.start();
    Baker baker(GameDatabase(), ReadNamedRows(content + "/named-rows.yaml"));
    baker.Read(content + "/rows");
    for (const QString& folder : options.values("content")) baker.Read(folder);

    if (options.isSet("list")) {
        List(TableNamed(options.value("list")));
        return 0;
    }
    if (options.isSet("show")) {
        const Table& table = TableNamed(options.value("show"));
        const QString key = options.positionalArguments().value(0);
        const Row* row = baker.Book().Find(table, key);
        if (!row) {
            QStringList names;
            for (const Row* one : table.Rows()) names += one->Name();
            throw Fault(QString("there is no %1 \"%2\"%3").arg(table.Info().name, key, DidYouMean(key, names)));
        }
        out << "id " << row->Id().Text() << '\n';
        Show(*row, table, {});
        return 0;
    }

    // What could not be read would break rules that it keeps: it comes first.
    const SchemaFile schema = SchemaFile::Read(ReadText(source + "/tables/schema.txt"));
    if (!Tell(baker.Problems()) || !Tell(FindBrokenRules(baker, schema, source))) return 1;
    if (options.isSet("assets") && !Tell(FindMissingAssets(baker, schema, AssetList(options.value("assets")))))
        return 1;
    if (options.isSet("give-out")) GiveOut(content + "/given-out.txt");
    if (options.isSet("out")) WriteData(baker, options.value("out"));

    const SchemaFile::Totals totals = schema.Count();
    qsizetype rows = 0;
    for (const Table& table : GameDatabase().Tables()) rows += table.Count();
    out << totals.tables << " tables, " << totals.fields << " fields, " << totals.relationLists << " relation lists, "
        << totals.references << " references on " << totals.referencedTables << " tables; " << rows << " rows in "
        << clock.elapsed() << " ms\n";
    return 0;
}

}  // namespace

int main(int count, char** words) try {
    QHashSeed::setDeterministicGlobalSeed();  // the same content gives the same bytes
    QCoreApplication application(count, words);
    return Run();
} catch (const std::exception& error) {
    err << "bake: " << error.what() << '\n';
    return 1;
}
