#include "engine/net/messages/MessageMembers.h"

#include "engine/net/messages/JsonText.h"

namespace Tessaryn {

QString MessageMembers::AsText(const QJsonValue& value) {
    return value.isString() ? value.toString() : QString::fromUtf8(JsonText::Write(value));
}

QList<MessageMembers::Property> MessageView::Properties(MemberPlace place) const {
    MessageMembers members;
    members.wanted = place;
    list(value, members);
    return members.properties;
}

}  // namespace Tessaryn
