/*
 * Turns a schema into C++ source by joining strings and replacing placeholders. main reads the
 * schema once, and the generators then build whole files as text without changing it, leaving the
 * disk to Write. The output belongs together: row headers declare what Tables.cpp defines, and a
 * table's position in the schema is its number in both, so they must come from the same schema.
 * TypeOf and EachReference are used on both sides or by several generators, which keeps members,
 * accessors and definitions in step. Errors travel as exceptions to main, which turns them into a
 * message and exit code 1.
 */
#include <QFile>
#include <cstdio>

#include "engine/kernel/Log.h"
#include "tables/schema/NamedRowsFile.h"
#include "tables/schema/SchemaFile.h"

/// Writes the row classes: tablegen SCHEMA NAMES FOLDER makes FOLDER/BG_Skill.h and so on, FOLDER/Enums.h,
/// FOLDER/Tables.cpp and, of the rows that NAMES lists, FOLDER/NamedRows.h. It leaves a file alone that would not
/// change.
namespace {

using namespace Tessaryn;
using namespace Tessaryn::Oathvane;
using Field = SchemaFile::Field;

const QString opening = "// Made by tablegen from tables/schema.txt.\n";
const QString openDatabase = "namespace Tessaryn::Oathvane::Project::Database {\n";
const QString closeDatabase = "}  // namespace Tessaryn::Oathvane::Project::Database\n";
// Ends the row headers and Enums.h, so code in the Game namespace can use the generated names
// without qualifying them.
const QString visibleInGame = "namespace Tessaryn::Oathvane::Game {\nusing namespace Oathvane::Project::Database;\n}\n";

// NULL is a macro.
QString MemberName(const QString& name) {
    // Only the C++ spelling changes. Layout writes the schema's own name into the member list, so
    // looking up the name of `Null` still gives "NULL".
    return name == "NULL" ? "Null" : name;
}

// Covers the kinds whose C++ type follows from the kind alone. The rest give an empty string:
// TypeOf handles those that need a target or key and value kinds before it falls back here, and
// IsShared relies on the empty result being harmless.
QString PlainType(FieldKind kind) {
    switch (kind) {
        case FieldKind::Int:
            return "int";
        case FieldKind::Long:
            return "std::int64_t";
        case FieldKind::Float:
            return "float";
        case FieldKind::Bool:
            return "bool";
        case FieldKind::Name:
        case FieldKind::LocalizedText:
        case FieldKind::String:
            return "QString";
        case FieldKind::Id:
            return "BGId";
        case FieldKind::ByteArray:
            return "Shared<QByteArray>";
        case FieldKind::Vector2:
            return "Vector2";
        case FieldKind::Vector3:
            return "Vector3";
        case FieldKind::Vector4:
            return "Vector4";
        case FieldKind::IntList:
            return "Shared<IntList>";
        case FieldKind::StringList:
            return "Shared<TextList>";
        case FieldKind::IdList:
            return "Shared<IdList>";
        case FieldKind::Sprite:
            return "SpriteAddress";
        case FieldKind::ObjectTemplate:
            return "TemplateAddress";
        default:
            return {};
    }
}

// The type of the private member, which the accessors build on. With target Skill, a Relation
// becomes `BG_Skill*` and a RelationList `QList<BG_Skill*>`, so the headers need only a forward
// declaration of BG_Skill. Enums are qualified with `Database::` so that lookup goes to the
// namespace and not to a member of the same name in the surrounding class.
QString TypeOf(const Field& field) {
    switch (field.kind) {
        case FieldKind::Enum:
            return "Database::" + field.target;
        case FieldKind::EnumList:
            return "QList<Database::" + field.target + ">";
        case FieldKind::Relation:
            return "BG_" + field.target + "*";
        case FieldKind::RelationList:
        case FieldKind::NestedRows:
            return "QList<BG_" + field.target + "*>";
        case FieldKind::Hashtable:
            return "Shared<Hashtable<" + PlainType(field.keys) + ", " + PlainType(field.values) + ">>";
        default:
            return PlainType(field.kind);
    }
}

// Decides between passing by value and by const reference. Relation counts as cheap because TypeOf
// makes it a pointer; lists, strings and vectors go by reference.
bool IsCheap(FieldKind kind) {
    return kind == FieldKind::Int || kind == FieldKind::Long || kind == FieldKind::Float || kind == FieldKind::Bool ||
           kind == FieldKind::Enum || kind == FieldKind::Relation;
}

/// The game reads lists of content rows all the time and never changes them: those are handed out as they are. Lists of
/// saved rows change while they are walked, so each reader gets its own.
QString Accessors(const Field& field, bool isSaved) {
    // These hold a %1 of their own, which the replacements at the end fill in along with the rest.
    const QString list = isSaved ? "const %1" : "const %1&";
    const QString type = TypeOf(field);
    const QString name = "f_" + field.name;
    const QString member = field.name + "_";
    const QString comment = field.note.isEmpty() ? QString() : "    /// " + field.note + "\n";
    const QString argument = IsCheap(field.kind) ? type + " value" : "const " + type + "& value";

    // The default pair, which the branches below override where a kind needs more. For an Int
    // field Cost it ends as `int f_Cost() const { return Cost_; }` and `void f_Cost(int value)`,
    // which calls MustExist before it assigns Cost_.
    QString read = IsCheap(field.kind) ? QString("    %1 %2() const { return %3; }\n")
                                       : "    const %1& %2() const { return %3; }\n";
    QString write = "    void %2(%4) {\n        MustExist();\n        %3 = value;\n    }\n";
    // This test comes before those on the kind, so an owner link never gets the plain setter.
    // Assigning the member alone would leave the rows nested in the old and the new owner as they
    // were; the change has to go through the table's SetOwner.
    if (field.isOwnerLink) {
        read = "    %1 %2() const { return Present(%3); }\n";
        write = "    void %2(%4) { OwnTable().SetOwner(*this, AsRow(value)); }\n";
    } else if (field.kind == FieldKind::Relation)
        read = "    %1 %2() const { return Present(%3); }\n";
    else if (field.kind == FieldKind::RelationList) {
        // The filter and the return type belong together. Saved rows return a list by value, so
        // the result of Present may be a temporary; content rows return a reference, so
        // PresentInContent has to hand back something that outlives the call.
        read = "    " + list + " %2() const { return " + (isSaved ? "Present" : "PresentInContent") + "(%3); }\n";
        // Besides replacing the whole list, callers can add or remove one row. %5 is the pointer
        // type of a single related row, as %1 is here the type of the list.
        write =
            "    void %2(%4) {\n        MustExist();\n        %3 = WithoutNothing(value);\n    }\n"
            "    void %2_Add(%5 value) {\n        MustExist();\n        AddRelated(%3, value);\n    }\n"
            "    void %2_Remove(%5 value) {\n        MustExist();\n        RemoveRelated(%3, value);\n    }\n";
    } else if (field.kind == FieldKind::NestedRows || field.kind == FieldKind::EnumList) {
        read = "    " + list + " %2() const { return %3; }\n";
        // Nested rows get no setter. They get a second reader by position instead, which relies on
        // QList::value giving a null pointer for a place out of range, negative ones included.
        if (field.kind == FieldKind::NestedRows) {
            read +=
                "    /// Nothing when there are fewer.\n    BG_%4* %2(int place) const { return %3.value(place); }\n";
            // Here %4 stands for the target table, so it must be filled in before the common
            // replacements, which would put the setter's argument there.
            read.replace("%4", field.target);
            write.clear();
        }
    } else if (field.kind == FieldKind::Sprite || field.kind == FieldKind::ObjectTemplate)
        write.clear();
    QString code = read + write;
    code.replace("%1", type).replace("%2", name).replace("%3", member).replace("%4", argument);
    // The note is joined on after the replacements, so a percent sign in it comes through
    // unchanged.
    return comment + code.replace("%5", "BG_" + field.target + "*");
}

/// Calls `visit` for each field of any table that names rows of this one, but for owner links.
template <class Visit>
void EachReference(const SchemaFile& schema, const SchemaFile::Table& table, Visit&& visit) {
    // RowClass takes its declarations from here and Layout its definitions, so the getter's
    // signature can't drift apart between them. The field's name is part of it because one table
    // may refer to another through several fields: a field Source in Buff that names a Skill gives
    // BG_Skill the method `RelatedBuffListUsingSourceRelation() const`.
    for (const SchemaFile::Table& from : schema.tables)
        for (const Field& field : from.fields)
            if (field.target == table.name && !field.isOwnerLink &&
                (field.kind == FieldKind::Relation || field.kind == FieldKind::RelationList))
                visit("BG_" + from.name, "Related" + from.name + "ListUsing" + field.name + "Relation() const", field);
}

// `number` is the table's position in the schema. It ends up in the generated OwnTable as the
// index into GameDatabase(), so it has to agree with the order in which Layout lists the tables.
QString RowClass(const SchemaFile& schema, int number) {
    const SchemaFile::Table& table = schema.tables[number];
    const QString name = "BG_" + table.name;
    QStringList related;
    // Collects the classes to declare in advance, each once and without the class itself. The
    // comparison relies on Relation and the row kinds after it standing behind Enum and EnumList
    // in FieldKind; otherwise an enum that shares its name with a table would pull in a needless
    // class.
    for (const Field& field : table.fields)
        if (schema.TableNumber(field.target) >= 0 && field.kind >= FieldKind::Relation &&
            !related.contains(field.target) && field.target != table.name)
            related += field.target;
    QString references;
    EachReference(schema, table, [&](const QString& from, const QString& getter, const Field&) {
        // Tables that refer to this one appear in the getters' return types, so they need a
        // declaration too, even if this table never names them. mid(3) drops the "BG_" that
        // EachReference put in front.
        if (const QString bare = from.mid(3); !related.contains(bare) && bare != table.name) related += bare;
        references += "    QList<" + from + "*> " + getter + ";\n";
    });

    QString text =
        "#pragma once\n" + opening +
        "#include \"engine/database/RowOf.h\"\n#include \"tables/Enums.h\"\n#include \"tables/GameDatabase.h\"\n\n" +
        openDatabase + "\n";
    for (const QString& one : related) text += "class BG_" + one + ";\n";
    text += "\nclass " + name + " : public RowOf<" + name + "> {\npublic:\n";
    if (!table.owner.isEmpty()) text += "    using OwnerClass = BG_" + table.owner + ";\n";
    // The generated function keeps a static reference, so the lookup in GameDatabase() happens on
    // the first call and later calls reuse it.
    text += "    static Table& OwnTable() {\n        static Table& table = GameDatabase()[" + QString::number(number) +
            "];\n        return table;\n    }\n\n";
    // Name fields get neither accessor nor member here: the base class holds the name, which is
    // why Layout takes its place from `Row::NamePlace()`.
    for (const Field& field : table.fields)
        if (field.kind != FieldKind::Name) text += Accessors(field, table.isSaved) + "\n";
    if (table.kind == TableKind::Localization)
        text +=
            "    /// The text in the language of the game, read anew at every call.\n"
            "    const QString& LocalizedValue() const;\n"
            "    void LocalizedValue(const QString& text);\n\n";
    if (!references.isEmpty())
        text += "    // Those that name this row in that field, in the order of their table.\n" + references + "\n";
    // TableLayout in Tables.cpp needs the private members for offsetof and for copying.
    text += "private:\n    friend struct TableLayout;\n";
    for (const Field& field : table.fields)
        if (field.kind != FieldKind::Name) text += "    " + TypeOf(field) + " " + field.name + "_{};\n";
    return text + "};\n\n" + closeDatabase + "\n" + visibleInGame;
}

// Enums.h only declares InfoOf; the tables of members behind it are defined in Tables.cpp. The
// generated ToText accepts just the types that have an InfoOf, and writes the number for a value
// without a name.
QString Enumerations(const SchemaFile& schema) {
    QString text = "#pragma once\n" + opening + "#include \"engine/database/Schema.h\"\n\n" + openDatabase + "\n";
    for (const auto& enumeration : schema.enumerations) {
        text += "enum class " + enumeration.name + " : int {\n";
        for (const auto& member : enumeration.members)
            text += "    " + MemberName(member.name) + " = " + QString::number(member.value) + ",\n";
        text += "};\nconst EnumInfo& InfoOf(" + enumeration.name + ");\n\n";
    }
    text +=
        "/// The member's name as content and log lines have it, \"NULL\" for `Null`.\n"
        "template <class Enum>\n    requires requires(Enum value) { InfoOf(value); }\n"
        "QString ToText(Enum value) {\n"
        "    const char* name = InfoOf(value).NameOf(static_cast<int>(value));\n"
        "    return name ? QString::fromLatin1(name) : QString::number(static_cast<int>(value));\n}\n\n";
    return text + closeDatabase + "\n" + visibleInGame;
}

// Writes both halves as sixteen hex digits, filled up with zeros: a half of 0x1f becomes
// 0x000000000000001f.
QString Id(const BGId& id) {
    return QString("{0x%1, 0x%2}").arg(id.first, 16, 16, QChar('0')).arg(id.second, 16, 16, QChar('0'));
}
QString Id(const QString& table, const QString& key) {
    return Id(BGId::Of(table, key));
}

// Opens a new namespace whenever the table changes from one row to the next. Rows of Skill, Skill
// and Buff give `SkillRows` with two constants and `BuffRows` with one, so rows of a table should
// stand together to share a block and an include.
QString Constants(const QList<RowName>& rows) {
    QString includes, text, table;
    for (const RowName& row : rows) {
        if (row.table != table) {
            if (!table.isEmpty()) text += "}\n";
            table = row.table;
            includes += "#include \"tables/BG_" + table + ".h\"\n";
            text += "\nnamespace " + table + "Rows {\n";
        }
        text += "inline constexpr NamedRow<BG_" + table + "> " + row.constant + "{" + Id(row.id) + "};\n";
    }
    return "#pragma once\n// Made by tablegen from content/named-rows.yaml.\n" + includes +
           "#include \"tables/NamedRow.h\"\n\n" + openDatabase + text + "}\n\n" + closeDatabase;
}

// The array is indexed by the value of the kind, so its order must be that of FieldKind, starting
// at 0. A kind added to the enum needs its name at the same position here.
QString KindName(FieldKind kind) {
    static const char* const names[] = {
        "Name",      "Int",          "Long",       "Float",   "Bool",          "String",
        "Id",        "ByteArray",    "Vector2",    "Vector3", "Vector4",       "LocalizedText",
        "Hashtable", "IntList",      "StringList", "IdList",  "Enum",          "EnumList",
        "Relation",  "RelationList", "NestedRows", "Sprite",  "ObjectTemplate"};
    return QString("FieldKind::") + names[static_cast<int>(kind)];
}

/// What the row class keeps as an object of its own.
bool IsShared(FieldKind kind) {
    // Hashtable is asked for separately because PlainType knows no type for it and returns an
    // empty string.
    return PlainType(kind).startsWith("Shared<") || kind == FieldKind::Hashtable;
}

// Shared objects are copied through `.Copy()`, as plain assignment would not ask for an object of
// the copy's own. Relations and nested rows are assigned as pointers, so right after Copy both
// rows point to the same others.
QString CopyFunction(const SchemaFile::Table& table) {
    const QString name = "BG_" + table.name;
    QString text = "    static void Copy(const " + name + "& from, " + name + "& to) {\n";
    for (const Field& field : table.fields)
        text += field.kind == FieldKind::Name
                    ? QString("        to.TakeName(from);\n")
                    : QString("        to.%1_ = from.%1_%2;\n").arg(field.name, IsShared(field.kind) ? ".Copy()" : "");
    return text + "    }\n";
}

// Builds Tables.cpp, the one generated file that includes all row headers. Code that needs
// complete row classes, such as sizeof, offsetof and the searches for references, therefore goes
// here and not in the headers.
QString Layout(const SchemaFile& schema) {
    QString text =
        opening + "#include <cstddef>\n\n#include \"engine/database/ListAccess.h\"\n#include \"engine/kernel/Log.h\"\n";
    for (const auto& table : schema.tables) text += "#include \"tables/BG_" + table.name + ".h\"\n";
    text +=
        "\n// Rows begin with their `Row` and hold no virtual function: the place of a member is well defined here.\n"
        "#pragma GCC diagnostic ignored \"-Winvalid-offsetof\"\n\n" +
        openDatabase + "namespace {\n\n";
    for (const auto& enumeration : schema.enumerations) {
        text += "constexpr EnumMember membersOf" + enumeration.name + "[] = {\n";
        for (const auto& member : enumeration.members)
            text += "    {\"" + member.name + "\", " + QString::number(member.value) + "},\n";
        text += "};\nconstexpr EnumInfo infoOf" + enumeration.name + " = {\"" + enumeration.name + "\", membersOf" +
                enumeration.name + "};\n";
    }
    // These templates give the tables plain function pointers for handling rows whose class the
    // caller doesn't know. Destroy must cast to the real class first, since Row has no virtual
    // destructor to find it.
    text +=
        "\ntemplate <class Class>\nRow* Construct(void* place) {\n    return new (place) Class;\n}\n"
        "template <class Class>\nvoid Destroy(Row* row) {\n    static_cast<Class*>(row)->~Class();\n}\n\n}  // "
        "namespace\n\n";
    for (const auto& enumeration : schema.enumerations)
        text += "const EnumInfo& InfoOf(" + enumeration.name + ") { return infoOf" + enumeration.name + "; }\n";

    text += "\nstruct TableLayout {\n";
    for (const auto& table : schema.tables) {
        text += "    static constexpr FieldInfo " + table.name + "[] = {\n";
        for (const Field& field : table.fields) {
            const QString place = field.kind == FieldKind::Name
                                      ? QString("Row::NamePlace()")
                                      : "offsetof(BG_" + table.name + ", " + field.name + "_)";
            // The parts appended from here on are designated initializers, which C++ requires in
            // the order of FieldInfo's members. A new part has to go in at its matching position.
            text += "        {.name = \"" + field.name + "\", .kind = " + KindName(field.kind) + ", .place = " + place;
            // Kinds before Relation skip the table lookup, so the target of an enum field is taken
            // as an enumeration even if a table has the same name. A relation to the table at
            // position 4 writes `.table = 4`; an enum field with target Element writes
            // `.enumeration = &infoOfElement`.
            const int target = field.kind >= FieldKind::Relation ? schema.TableNumber(field.target) : -1;
            if (target >= 0)
                text += ", .table = " + QString::number(target);
            else if (!field.target.isEmpty())
                text += ", .enumeration = &infoOf" + field.target;
            if (field.kind == FieldKind::Hashtable)
                text += ", .keys = " + KindName(field.keys) + ", .values = " + KindName(field.values);
            if (field.kind == FieldKind::RelationList || field.kind == FieldKind::NestedRows)
                text += ", .rows = &rowListAccess<BG_" + field.target + ">";
            if (field.kind == FieldKind::EnumList)
                text += ", .members = &enumListAccess<Database::" + field.target + ">";
            // The id is made from the names of class and accessor, not from the position, so
            // reordering fields keeps it while renaming one gives another.
            text += ", .id = " + Id("BG_" + table.name, "f_" + field.name) + "},\n";
        }
        text += "    };\n" + CopyFunction(table);
    }
    // Each table adds its own overload of Copy to TableLayout. CopyRow casts to the row class and
    // thereby picks the overload, which gives all tables a function of the same signature.
    text +=
        "    template <class Class>\n    static void CopyRow(const Row& from, Row& to) {\n"
        "        Copy(static_cast<const Class&>(from), static_cast<Class&>(to));\n    }\n\n";
    text += "    static constexpr TableInfo tables[] = {\n";
    // Indexed by the value of TableKind, so the order must match that enum.
    const char* const kinds[] = {"Top", "Nested", "Localization", "LocaleSettings"};
    for (const auto& table : schema.tables) {
        text += "        {.name = \"" + table.name + "\", .kind = TableKind::" + kinds[static_cast<int>(table.kind)] +
                ", .isSaved = " + (table.isSaved ? "true" : "false") + ", .fields = " + table.name;
        if (!table.owner.isEmpty()) {
            const auto& owner = schema.tables[schema.TableNumber(table.owner)];
            // Gives the position of the first field that fits. With fields Name, Owner and Level,
            // where Owner is the owner link, a table Skill gets `.ownerLink = &Skill[1]`. An owned
            // table needs an owner link, and its owner a NestedRows field with this table as
            // target, for both positions to lie within their arrays.
            const auto indexOf = [](const SchemaFile::Table& in, auto&& fits) {
                return QString::number(std::find_if(in.fields.begin(), in.fields.end(), fits) - in.fields.begin());
            };
            text += ", .owner = " + QString::number(schema.TableNumber(table.owner)) + ", .ownerLink = &" + table.name +
                    "[" + indexOf(table, [](const Field& f) { return f.isOwnerLink; }) + "], .placeInOwner = &" +
                    table.owner + "[" +
                    indexOf(owner,
                            [&](const Field& f) { return f.kind == FieldKind::NestedRows && f.target == table.name; }) +
                    "]";
        }
        text += ", .rowSize = sizeof(BG_" + table.name + "), .construct = Construct<BG_" + table.name +
                ">, .destroy = Destroy<BG_" + table.name + ">, .copy = CopyRow<BG_" + table.name +
                ">, .id = " + Id("Table", "BG_" + table.name) + "},\n";
    }
    text += "    };\n};\n\nstd::span<const TableInfo> AllTables() { return TableLayout::tables; }\n\n";

    for (const auto& table : schema.tables) {
        if (table.kind != TableKind::Localization) continue;
        // The language columns become a chain of comparisons with the current locale, and a locale
        // without a column throws. The setter finds its column by calling the getter and casting
        // away const. That works because the getter returns a reference to the member itself, so
        // it must not be changed to return a copy.
        text += "const QString& BG_" + table.name +
                "::LocalizedValue() const {\n    const QString& locale = GameDatabase().Locale();\n";
        for (const Field& field : table.fields)
            if (field.kind == FieldKind::LocalizedText)
                text += "    if (locale == QLatin1String(\"" + field.name + "\")) return " + field.name + "_;\n";
        text += "    throw Fault(QStringLiteral(\"no text has the language \") + locale);\n}\nvoid BG_" + table.name +
                "::LocalizedValue(const QString& text) {\n    MustExist();\n"
                "    const_cast<QString&>(LocalizedValue()) = text;\n}\n";
    }
    for (const auto& table : schema.tables)
        EachReference(schema, table, [&](const QString& from, const QString& getter, const Field& field) {
            // A single relation is compared with `this`, a list is searched for it. Both read
            // through the accessor and not the member, so they see what its Present filter lets
            // through.
            const bool isList = field.kind == FieldKind::RelationList;
            text += "QList<" + from + "*> BG_" + table.name + "::" + getter + " {\n    return " + from +
                    "::FindEntities([this](const " + from + "& row) { return row.f_" + field.name +
                    (isList ? "().contains(this)" : "() == this") + "; });\n}\n";
        });
    return text + "\n" + closeDatabase;
}

void Write(const QString& path, const QString& text) {
    QFile file(path);
    // Compares bytes, not modification times. An unchanged file keeps its time stamp, so a build
    // that goes by time stamps doesn't recompile everything that includes it.
    if (file.open(QIODevice::ReadOnly) && file.readAll() == text.toUtf8()) return;
    // A QFile that is still open can't be opened again in another mode. If the file didn't exist,
    // closing does nothing.
    file.close();
    // Without the flush, an error in writing the buffered rest, such as a full disk, would only
    // occur when the file closes and would go unreported.
    if (!file.open(QIODevice::WriteOnly) || file.write(text.toUtf8()) < 0 || !file.flush())
        throw Fault("can't write " + path + ": " + file.errorString());
}

}  // namespace

int main(int count, char** words) try {
    if (count != 4) throw Fault("tablegen SCHEMA NAMES FOLDER");
    QFile file(QString::fromLocal8Bit(words[1]));
    if (!file.open(QIODevice::ReadOnly)) throw Fault("can't read " + file.fileName());
    const SchemaFile schema = SchemaFile::Read(QString::fromUtf8(file.readAll()));

    // The folder must exist already, since QFile creates files but no directories.
    const QString folder = QString::fromLocal8Bit(words[3]) + "/";
    Write(folder + "Enums.h", Enumerations(schema));
    Write(folder + "Tables.cpp", Layout(schema));
    // The names are read only now, so an error in them leaves Enums.h and Tables.cpp already
    // written.
    Write(folder + "NamedRows.h", Constants(ReadNamedRows(QString::fromLocal8Bit(words[2]))));
    for (int i = 0; i < schema.tables.size(); ++i)
        Write(folder + "BG_" + schema.tables[i].name + ".h", RowClass(schema, i));
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "tablegen: %s\n", error.what());
    return 1;
}
