#include "tables/schema/SchemaFile.h"

#include <QRegularExpression>
#include <QSet>

#include "engine/kernel/Log.h"

namespace Tessaryn::Oathvane {
namespace {

const QHash<QString, FieldKind> plainKinds = {
    {"name", FieldKind::Name},
    {"int", FieldKind::Int},
    {"long", FieldKind::Long},
    {"float", FieldKind::Float},
    {"bool", FieldKind::Bool},
    {"string", FieldKind::String},
    {"id", FieldKind::Id},
    {"byte array", FieldKind::ByteArray},
    {"Vector2", FieldKind::Vector2},
    {"Vector3", FieldKind::Vector3},
    {"Vector4", FieldKind::Vector4},
    {"localized text", FieldKind::LocalizedText},
    {"int list", FieldKind::IntList},
    {"string list", FieldKind::StringList},
    {"id list", FieldKind::IdList},
    {"sprite", FieldKind::Sprite},
    {"object template", FieldKind::ObjectTemplate},
};
// The longer words first: "enum list X" begins with "enum" as well.
const QList<std::pair<QString, FieldKind>> kindsWithTarget = {
    {"enum list ", FieldKind::EnumList},         {"enum ", FieldKind::Enum},
    {"relation list ", FieldKind::RelationList}, {"relation ", FieldKind::Relation},
    {"nested rows ", FieldKind::NestedRows},     {"hashtable ", FieldKind::Hashtable},
};

bool RefersToTable(FieldKind kind) {
    return kind == FieldKind::Relation || kind == FieldKind::RelationList || kind == FieldKind::NestedRows;
}

struct Reader {
    SchemaFile schema;
    int lineNumber = 0;

    [[noreturn]] void Refuse(const QString& why) const {
        throw Fault(QStringLiteral("schema, line %1: %2").arg(lineNumber).arg(why));
    }

    void ReadEnumeration(const QString& line) {
        static const QRegularExpression form("^enum (\\w+) \\{ (.*) \\}$");
        const auto found = form.match(line);
        if (!found.hasMatch()) Refuse("an enumeration reads \"enum NAME { A = 0, B = 1 }\"");
        SchemaFile::Enumeration enumeration{found.captured(1), {}};
        for (const QString& part : found.captured(2).split(", ")) {
            const QStringList sides = part.split(" = ");
            bool isNumber = false;
            const int value = sides.value(1).toInt(&isNumber);
            if (sides.size() != 2 || !isNumber) Refuse("not a member: " + part);
            enumeration.members.append({sides[0], value});
        }
        schema.enumerations.append(enumeration);
    }

    void ReadTable(const QString& line) {
        static const QRegularExpression form("^table (\\w+) (top|in (\\w+)|localization|locale settings)( saved)?$");
        const auto found = form.match(line);
        if (!found.hasMatch()) Refuse("a table reads \"table NAME KIND [saved]\"");
        const QString kind = found.captured(2);
        schema.tables.append({found.captured(1),
                              kind == "top"            ? TableKind::Top
                              : kind == "localization" ? TableKind::Localization
                              : kind.startsWith("in ") ? TableKind::Nested
                                                       : TableKind::LocaleSettings,
                              found.captured(3),
                              found.hasCaptured(4),
                              {}});
    }

    void ReadField(const QString& line) {
        static const QRegularExpression form("^  (\\w+) : ([^#]*[^# ])(?:   # (.*))?$");
        const auto found = form.match(line);
        if (!found.hasMatch() || schema.tables.isEmpty()) Refuse("a field reads \"  NAME : TYPE   # note\"");
        SchemaFile::Field field{.name = found.captured(1), .kind = {}, .target = {}, .note = found.captured(3)};
        const QString type = found.captured(2);
        if (plainKinds.contains(type))
            field.kind = plainKinds[type];
        else {
            const auto kind = std::find_if(kindsWithTarget.begin(), kindsWithTarget.end(),
                                           [&](const auto& one) { return type.startsWith(one.first); });
            if (kind == kindsWithTarget.end()) Refuse("no such type: " + type);
            field.kind = kind->second;
            field.target = type.mid(kind->first.size());
            if (field.kind == FieldKind::Hashtable) ReadHashtable(field);
        }
        schema.tables.last().fields.append(field);
    }

    void ReadHashtable(SchemaFile::Field& field) const {
        const QStringList sides = field.target.split(" -> ");
        if (sides.size() != 2) Refuse("a hashtable reads \"hashtable KEY -> VALUE\"");
        field.target = sides[0].startsWith("enum ") ? sides[0].mid(5) : QString();
        field.keys = field.target.isEmpty() ? plainKinds.value(sides[0], FieldKind::Name) : FieldKind::Int;
        field.values = plainKinds.value(sides[1], FieldKind::Name);
        const QList keys{FieldKind::Int, FieldKind::Id};
        const QList values{FieldKind::Int, FieldKind::Float, FieldKind::String};
        if (!keys.contains(field.keys) || !values.contains(field.values))
            Refuse("no such hashtable: " + sides.join(" -> "));
    }

    void Check() {
        QSet<QString> enumerations;
        for (const auto& enumeration : schema.enumerations) enumerations.insert(enumeration.name);
        for (auto& table : schema.tables) {
            const QString where = "table " + table.name + ": ";
            if (table.fields.isEmpty() || table.fields[0].name != "name" || table.fields[0].kind != FieldKind::Name)
                throw Fault(where + "the first field is the row's name");
            if (!table.owner.isEmpty() && schema.TableNumber(table.owner) < 0)
                throw Fault(where + "there is no table " + table.owner);
            int ownerLinks = 0;
            QSet<QString> names;
            for (auto& field : table.fields) {
                const QString here = where + field.name + ": ";
                if (names.contains(field.name)) throw Fault(here + "stands there twice");
                names.insert(field.name);
                const int target = schema.TableNumber(field.target);
                if (RefersToTable(field.kind) && target < 0) throw Fault(here + "there is no table " + field.target);
                if (!RefersToTable(field.kind) && !field.target.isEmpty() && !enumerations.contains(field.target))
                    throw Fault(here + "there is no enumeration " + field.target);
                if (field.kind == FieldKind::NestedRows && schema.tables[target].owner != table.name)
                    throw Fault(here + "rows of " + field.target + " are nested elsewhere");
                field.isOwnerLink =
                    field.kind == FieldKind::Relation && field.name == table.owner && field.target == table.owner;
                ownerLinks += field.isOwnerLink;
                // Rows of the profile and the run come and go, and their memory is used again.
                if (RefersToTable(field.kind) && schema.tables[target].isSaved && !field.isOwnerLink &&
                    field.kind != FieldKind::NestedRows)
                    throw Fault(here + "nothing refers to saved rows but the rows nested in them");
            }
            if (ownerLinks != (table.kind == TableKind::Nested))
                throw Fault(where + "a nested row names its owner, once");
        }
    }
};

}  // namespace

SchemaFile SchemaFile::Read(const QString& text) {
    Reader reader;
    for (const QString& line : text.split('\n')) {
        ++reader.lineNumber;
        if (line.isEmpty() || line.startsWith('#')) continue;
        if (line.startsWith("enum "))
            reader.ReadEnumeration(line);
        else if (line.startsWith("table "))
            reader.ReadTable(line);
        else
            reader.ReadField(line);
    }
    reader.Check();
    return reader.schema;
}

int SchemaFile::TableNumber(const QString& name) const {
    for (int i = 0; i < tables.size(); ++i)
        if (tables[i].name == name) return i;
    return -1;
}

SchemaFile::Totals SchemaFile::Count() const {
    Totals totals;
    totals.tables = tables.size();
    totals.enumerations = enumerations.size();
    QSet<QString> referenced;
    for (const Table& table : tables) {
        totals.fields += table.fields.size();
        for (const Field& field : table.fields) {
            totals.relationLists += field.kind == FieldKind::RelationList;
            if ((field.kind == FieldKind::Relation && !field.isOwnerLink) || field.kind == FieldKind::RelationList) {
                ++totals.references;
                referenced.insert(field.target);
            }
        }
    }
    totals.referencedTables = referenced.size();
    return totals;
}

}  // namespace Tessaryn::Oathvane
