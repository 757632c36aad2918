#pragma once
#include <QString>

namespace Tessaryn::Oathvane::Project::Database {

/// Fills the database with all rows that ship with the game: `content.rows` in its data folder. Once, before anything
/// reads a row. A fault when the file is missing or broken.
void ReadContent(const QString& dataFolder);

/// Writes the rows that the database holds as such a file.
void WriteContent(const QString& dataFolder);

}  // namespace Tessaryn::Oathvane::Project::Database
