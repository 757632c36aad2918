#include "tables/schema/NamedRowsFile.h"

#include <yaml-cpp/yaml.h>

#include <QFile>

#include "engine/kernel/Log.h"

namespace Tessaryn::Oathvane {
namespace {

QString Text(const YAML::Node& node) {
    return QString::fromStdString(node.Scalar());
}

}  // namespace

QList<RowName> ReadNamedRows(const QString& file) {
    const auto refuse = [&](const YAML::Mark& mark, const QString& why) {
        return Fault(QStringLiteral("%1:%2: %3").arg(file).arg(mark.line + 1).arg(why));
    };
    QFile opened(file);
    if (!opened.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + file);
    QList<RowName> rows;
    try {
        for (const auto& table : YAML::Load(opened.readAll().toStdString()))
            for (const auto& named : table.second) {
                const QString what = Text(named.second);
                RowName row;
                row.table = Text(table.first);
                row.constant = Text(named.first);
                row.line = named.first.Mark().line + 1;
                row.key = what.startsWith(QLatin1String("row ")) ? what.mid(4) : row.constant;
                row.id = BGId::Of(QStringLiteral("BG_") + row.table, row.key);
                if (row.key == row.constant && named.second.IsScalar()) {
                    const auto pinned = BGId::FromText(what);
                    if (!pinned)
                        throw refuse(named.second.Mark(), what + QStringLiteral(" is neither an id nor \"row KEY\""));
                    row.id = *pinned;
                    row.isPinned = true;
                }
                rows.append(row);
            }
    } catch (const YAML::Exception& error) {
        throw refuse(error.mark, QString::fromStdString(error.msg));
    }
    return rows;
}

}  // namespace Tessaryn::Oathvane
