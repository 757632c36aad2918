#include "battle/rules/RoleText.h"

#include "battle/rules/components/RoleComponents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

QString ToText(const RoleText& named) {
    if (!named.role) return QStringLiteral("none");
    const auto* attr = named.role->Find<Components::AttrComponent>();
    if (!attr) return Tessaryn::ToText(*named.role);
    return QString::number(attr->Position) + QLatin1Char(':') + (attr->Role ? attr->Role->Name() : QStringLiteral("?"));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
