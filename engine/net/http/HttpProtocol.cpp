#include "engine/net/http/HttpProtocol.h"

namespace Tessaryn {

QString HttpProtocol::EncodeMessage(const HttpRequestContent& message) const {
    const QByteArray bytes = Crypto.Encryption(Serialize.Serialize(message.View()));
    return QString::fromUtf8(Crypto.KeepsText() ? bytes : bytes.toBase64());
}

void HttpProtocol::Decode(const QString& text, HttpResponseContent& into) const {
    QByteArray bytes = text.toUtf8();
    if (!Crypto.KeepsText()) {
        const auto packed = QByteArray::fromBase64Encoding(std::move(bytes), QByteArray::AbortOnBase64DecodingErrors);
        if (!packed) throw Fault(QStringLiteral("damaged Base64"));
        bytes = *packed;
    }
    Deserialize.Deserialize(into.Slot(), Crypto.Decryption(bytes));
}

QString TextPlainHttpProtocol::EncodeMessage(const HttpRequestContent& message) const {
    return QString::fromUtf8(Serialize.Serialize(message.View()));
}

}  // namespace Tessaryn
