#include "tales/talks/DreyActor.h"

#include "tables/BG_RoleLocalzation.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

QString DreyActor::NameOf(const TalkActor& actor, const QString& otherwise) {
    const auto id = BGId::FromText(actor.fields.value(QStringLiteral("Description")));
    const BG_RoleLocalzation* name = id ? BG_RoleLocalzation::GetEntity(*id) : nullptr;
    return name ? name->LocalizedValue() : otherwise;
}

QString DreyActor::GetActorName() const {
    const QString name = ConversationActor::GetActorName();
    const TalkActor* known = talks ? talks->Book().Actor(name) : nullptr;
    return known ? NameOf(*known, name) : name;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
