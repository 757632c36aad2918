#include "tables/Content.h"

#include <QFile>
#include <QSaveFile>

#include "engine/database/Snapshot.h"
#include "tables/GameDatabase.h"

namespace Tessaryn::Oathvane::Project::Database {
namespace {

QString FileIn(const QString& dataFolder) {
    return dataFolder + QStringLiteral("/content.rows");
}

}  // namespace

void ReadContent(const QString& dataFolder) {
    QFile file(FileIn(dataFolder));
    if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + file.fileName());
    const QByteArray bytes = file.readAll();
    Snapshot::Read(GameDatabase(), bytes).AddRows();
}

void WriteContent(const QString& dataFolder) {
    QList<const Table*> tables;
    for (const Table& table : GameDatabase().Tables())
        if (table.Count() > 0) tables.append(&table);
    const QByteArray bytes = Snapshot::Of(tables);
    QSaveFile file(FileIn(dataFolder));
    if (!file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size() || !file.commit())
        throw Fault(QStringLiteral("can't write %1: %2").arg(file.fileName(), file.errorString()));
}

}  // namespace Tessaryn::Oathvane::Project::Database
