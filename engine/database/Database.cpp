#include "engine/database/Database.h"

#include "engine/kernel/Log.h"

namespace Tessaryn {

Database::Database(std::span<const TableInfo> schema) {
    for (const TableInfo& info : schema) tables.emplace_back(*this, int(tables.size()), info);
}

Table* Database::Find(QStringView name) {
    if (name.startsWith(QLatin1String("BG_"))) name = name.mid(3);
    for (Table& table : tables)
        if (name == QLatin1String(table.Info().name)) return &table;
    return nullptr;
}

void Database::Clear() {
    for (Table& table : tables) table.Empty();
    contentRowsAreMissing = false;
}

void Database::ForgetDeletedRows() {
    for (Table& table : tables)
        if (table.Info().isSaved) table.ForgetDeleted();
}

}  // namespace Tessaryn
