#include "engine/net/messages/JsonText.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <algorithm>

#include "engine/kernel/Log.h"

namespace Tessaryn::JsonText {

namespace {

// Each takes some forty times the room of its letters.
constexpr std::ptrdiff_t MostValues = 1 << 20;

bool BeginsValue(char letter) {
    return letter == '[' || letter == '{' || letter == ',';
}

}  // namespace

// Qt's documents are objects or lists. As the only item of a list any value is one.

QByteArray Write(const QJsonValue& value) {
    const QByteArray list = QJsonDocument(QJsonArray{value}).toJson(QJsonDocument::Compact);
    return list.mid(1, list.size() - 2);
}

QJsonValue Read(const QByteArray& text) {
    if (std::count_if(text.begin(), text.end(), BeginsValue) > MostValues)
        throw Fault(QStringLiteral("more JSON values than anybody needs"));
    QJsonParseError error;
    const QJsonArray list = QJsonDocument::fromJson('[' + text + ']', &error).array();
    if (error.error != QJsonParseError::NoError)
        throw Fault(QStringLiteral("no JSON at byte %1: %2").arg(error.offset).arg(error.errorString()));
    if (list.size() != 1) throw Fault(QStringLiteral("expected one JSON value, not %1").arg(list.size()));
    return list.first();
}

}  // namespace Tessaryn::JsonText
