#include "engine/net/messages/Serializers.h"

#include <QUrl>

#include "engine/net/messages/JsonText.h"
#include "engine/net/messages/NotImplemented.h"

namespace Tessaryn {

namespace {

QByteArray Joined(MessageView object, MemberPlace place, const char* before) {
    QByteArray text;
    for (const auto& [name, value] : object.Properties(place)) {
        text += text.isEmpty() ? before : "&";
        text += QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value);
    }
    return text;
}

}  // namespace

QByteArray JsonSerialize::Serialize(MessageView data) const {
    return JsonText::Write(SerializeObject(data));
}

void JsonDeserialize::Deserialize(MessageSlot into, const QByteArray& bytes) const {
    into.FromJson(JsonText::Read(bytes));
}
void JsonDeserialize::Deserialize(MessageSlot, QIODevice&) const {
    throw NotImplemented(QStringLiteral("reading JSON from a device"));
}
void JsonDeserialize::Deserialize(MessageSlot, QDataStream&) const {
    throw NotImplemented(QStringLiteral("reading JSON from a stream"));
}

QString TextPlainSerialize::SerializeText(MessageView object) const {
    return QString::fromLatin1(Joined(object, TextPlainProperty, "?"));
}

QByteArray WWWFormSerialize::SerializeForm(MessageView object) const {
    return Joined(object, WWWFormProperty, "");
}

}  // namespace Tessaryn
