#include <gtest/gtest.h>

#include "engine/database/FieldAccess.h"
#include "engine/database/Snapshot.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Player.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tests/tables/InventedRows.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Project::Database;

namespace {

struct Snapshots : testing::Test {
    EmptyDatabase empty;
    Database& database = GameDatabase();

    void InventContent() {
        InventedRows rows(database);
        for (int pass = 0; pass < 3; ++pass)  // later passes relate to rows of all tables
            for (Table& table : database.Tables()) rows.Add(table, 7);
    }
    QList<const Table*> All() {
        QList<const Table*> all;
        for (Table& table : database.Tables()) all += &table;
        return all;
    }
    QStringList Show() {
        QStringList shown;
        for (Table& table : database.Tables()) shown += ToText(table);
        return shown;
    }
};

}  // namespace

TEST_F(Snapshots, BringEveryValueBack) {
    InventContent();
    const QStringList before = Show();
    const QByteArray bytes = Snapshot::Of(All());
    database.Clear();
    Snapshot::Read(database, bytes).AddRows();
    const QStringList after = Show();
    for (int i = 0; i < before.size(); ++i) ASSERT_EQ(before[i], after[i]);
    EXPECT_EQ(Snapshot::Of(All()), bytes);
}
