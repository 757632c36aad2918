#include "tools/bake/Problems.h"

namespace Tessaryn::Oathvane::Baking {

QString Problem::Text() const {
    const QString text = place.file.isEmpty() ? what : place.Text() + QLatin1String(": ") + what;
    return rule > 0 ? text + QStringLiteral(" (C%1)").arg(rule) : text;
}

QString Origins::Title(const Row& row) const {
    const auto found = origins.find(&row);
    if (found != origins.end()) return found->title;
    return row.Name().isEmpty() ? row.Id().Text() : row.Name();
}

}  // namespace Tessaryn::Oathvane::Baking
