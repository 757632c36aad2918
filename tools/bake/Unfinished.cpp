#include "tools/bake/Unfinished.h"

#include <QFile>
#include <QRegularExpression>

#include "engine/kernel/Log.h"

namespace Tessaryn::Oathvane::Baking {

Unfinished::Unfinished(const QString& path) {
    static const QRegularExpression form("^C([0-9]+) +(\\S.*)$");
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + path);
    for (int number = 1; !file.atEnd(); ++number) {
        const QString line = QString::fromUtf8(file.readLine()).trimmed();
        if (line.isEmpty() || line.startsWith('#')) continue;
        const auto rule = form.match(line);
        if (!rule.hasMatch())
            throw Fault(QStringLiteral("%1:%2: a line reads \"C72 why it may wait\"").arg(path).arg(number));
        reasons[rule.captured(1).toInt()] = rule.captured(2);
    }
}

}  // namespace Tessaryn::Oathvane::Baking
