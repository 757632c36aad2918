#include "engine/net/sockets/SocketProtocol.h"

#include <QtEndian>

#include "engine/net/sockets/Framers.h"

namespace Tessaryn {

namespace {
constexpr int ControlSize = 1;
constexpr int CommandSize = 2;
}  // namespace

QByteArray SocketProtocol::EncodeMessage(const SocketContent& message, bool kcp) const {
    const quint16 command = MessageQueueHandler::GetProtocolCMD(typeid(message));
    const QByteArray serialized = Serialize.Serialize(message.View());
    const bool isPacked = serialized.size() > LongestUnpacked;
    QByteArray payload = Crypto.Encryption(serialized);
    if (isPacked) payload = Zip.Encode(command, payload);

    const int head = kcp ? 0 : LengthFramer::HeaderSize;
    const qsizetype length = ControlSize + CommandSize + payload.size();
    if (length > LengthFramer::MostBytes) throw Fault(QStringLiteral("a message of %1 bytes is too long").arg(length));
    QByteArray frame(head + ControlSize + CommandSize, Qt::Uninitialized);
    if (!kcp) qToBigEndian(qint32(length), frame.data());
    frame[head] = char(isPacked << PKG_CTRL_COMPRESS_OFFSET);
    qToBigEndian(command, frame.data() + head + ControlSize);
    return frame + payload;
}

std::any SocketProtocol::DecodeMessage(const MessageClass& type, const QByteArray& stream, quint8 controlFlag,
                                       qsizetype* size) const {
    return type.Make([&](MessageSlot data) {
        const bool isPacked = controlFlag >> PKG_CTRL_COMPRESS_OFFSET & 1;
        const QByteArray payload = isPacked ? Zip.Decode(type.Command, stream) : stream;
        if (size) *size = payload.size();
        Deserialize.Deserialize(data, Crypto.Decryption(payload));
    });
}

}  // namespace Tessaryn
