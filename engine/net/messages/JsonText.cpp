#include "engine/net/messages/JsonText.h"

#include <QJsonArray>
#include <QJsonDocument>

#include "engine/kernel/Log.h"

namespace Tessaryn::JsonText {

// Qt's documents are objects or lists. As the only item of a list any value is one.

QByteArray Write(const QJsonValue& value) {
    const QByteArray list = QJsonDocument(QJsonArray{value}).toJson(QJsonDocument::Compact);
    return list.mid(1, list.size() - 2);
}

QJsonValue Read(const QByteArray& text) {
    QJsonParseError error;
    const QJsonArray list = QJsonDocument::fromJson('[' + text + ']', &error).array();
    if (error.error != QJsonParseError::NoError)
        throw Fault(QStringLiteral("no JSON at byte %1: %2").arg(error.offset).arg(error.errorString()));
    if (list.size() != 1) throw Fault(QStringLiteral("expected one JSON value, not %1").arg(list.size()));
    return list.first();
}

}  // namespace Tessaryn::JsonText
