#include <gtest/gtest.h>

#include <QFile>
#include <QSet>

#include "engine/kernel/Log.h"
#include "tables/GameDatabase.h"
#include "tables/schema/SchemaFile.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane;

TEST(Schema, IsWhole) {
    QFile file(SCHEMA_FILE);
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    const SchemaFile::Totals totals = SchemaFile::Read(QString::fromUtf8(file.readAll())).Count();
    EXPECT_EQ(totals.tables, 125);
    EXPECT_EQ(totals.fields, 956);
    EXPECT_EQ(totals.enumerations, 43);
    EXPECT_EQ(totals.relationLists, 81);
    EXPECT_EQ(totals.references, 164);
    EXPECT_EQ(totals.referencedTables, 37);

    QSet<BGId> ids;
    int saved = 0;
    for (const TableInfo& table : Project::Database::AllTables()) {
        saved += table.isSaved;
        ids.insert(table.id);
        for (const FieldInfo& field : table.fields) ids.insert(field.id);
    }
    EXPECT_EQ(saved, 29);
    EXPECT_EQ(ids.size(), 125 + 956);
}

TEST(Schema, NamesTheLineThatIsWrong) {
    const std::pair<const char*, const char*> cases[] = {
        {"table Skill top\n  name : name\n  costs : number", "line 3"},
        {"table Skill top\n  name : name\n  Role : relation Role", "Skill: Role: there is no table Role"},
        {"table Skill top\n  name : name\n  Kind : enum Kind", "there is no enumeration Kind"},
        {"table Skill top\n  name : name\n  costs : int\n  costs : int", "costs: stands there twice"},
        {"table Skill top\n  costs : int", "the first field is the row's name"},
        {"table A top\n  name : name\ntable B in A\n  name : name", "names its owner"},
        {"table A top saved\n  name : name\ntable B top\n  name : name\n  A : relation A",
         "nothing refers to saved rows"},
        {"table A top\n  name : name\n  Counts : hashtable string -> int", "line 3"},
    };
    for (const auto& [text, complaint] : cases) {
        try {
            SchemaFile::Read(text);
            ADD_FAILURE() << text;
        } catch (const Fault& fault) {
            EXPECT_NE(std::string(fault.what()).find(complaint), std::string::npos) << fault.what();
        }
    }
}
