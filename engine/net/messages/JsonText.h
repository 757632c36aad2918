#pragma once
#include <QByteArray>
#include <QJsonValue>

namespace Tessaryn::JsonText {

/// In one line. Whole numbers of up to 64 bits stay exact.
QByteArray Write(const QJsonValue& value);
/// Any value, not only an object or a list. A fault that says where the text breaks, or that it would unfold to more
/// than a million values.
QJsonValue Read(const QByteArray& text);

}  // namespace Tessaryn::JsonText
