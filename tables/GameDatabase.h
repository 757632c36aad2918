#pragma once
#include <span>

#include "engine/database/Database.h"

namespace Tessaryn::Oathvane::Project::Database {

/// The one database of the game. The row classes lead here: `BG_Skill::GetEntity(0)`.
Tessaryn::Database& GameDatabase();

/// What the schema says of each table, in its order.
std::span<const TableInfo> AllTables();

/// The game's database, empty, for as long as this lives. Tests fill in the rows that they need:
///
///     EmptyDatabase database;
///     BG_Skill& skill = BG_Skill::NewEntity();
///     skill.f_costs(2);
struct EmptyDatabase {
    EmptyDatabase() { GameDatabase().Clear(); }
    ~EmptyDatabase() { GameDatabase().Clear(); }
    EmptyDatabase(const EmptyDatabase&) = delete;
    EmptyDatabase& operator=(const EmptyDatabase&) = delete;
};

}  // namespace Tessaryn::Oathvane::Project::Database

namespace Tessaryn::Oathvane::Game {
using namespace Oathvane::Project::Database;
}
