#include "tables/GameDatabase.h"

namespace Tessaryn::Oathvane::Project::Database {

Tessaryn::Database& GameDatabase() {
    // Never taken down: objects that end with the program may still hold rows.
    static auto& database = *new Tessaryn::Database(AllTables());
    return database;
}

}  // namespace Tessaryn::Oathvane::Project::Database
