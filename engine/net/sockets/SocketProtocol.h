#pragma once
#include "engine/net/messages/Crypto.h"
#include "engine/net/messages/Serializers.h"
#include "engine/net/messages/Zip.h"
#include "engine/net/sockets/MessageQueueHandler.h"

namespace Tessaryn {

/// How socket messages are written.
class ISocketProtocol {
public:
    virtual ~ISocketProtocol() = default;
    /// As a whole frame. `kcp`: for a way that keeps messages apart by itself, and needs no length.
    virtual QByteArray EncodeMessage(const SocketContent& message, bool kcp) const = 0;
    /// A new message of that class; whoever asks for `size` learns how long its payload is when unpacked. A fault when
    /// it can't be read.
    virtual std::any DecodeMessage(const MessageClass& type, const QByteArray& stream, quint8 controlFlag,
                                   qsizetype* size = nullptr) const = 0;
};

/// A control byte, the command (u16, big-endian) and the payload: serialized, encrypted and, when it is long, packed.
/// The control byte tells whether it is.
class SocketProtocol : public ISocketProtocol {
public:
    static constexpr int PKG_CTRL_COMPRESS_OFFSET = 0;
    static constexpr qsizetype LongestUnpacked = 1024;

    SocketProtocol(const ISerialize& serialize, const IDeserialize& deserialize, const ICrypto& crypto, const IZip& zip)
        : Serialize(serialize), Deserialize(deserialize), Crypto(crypto), Zip(zip) {}
    QByteArray EncodeMessage(const SocketContent& message, bool kcp) const override;
    std::any DecodeMessage(const MessageClass& type, const QByteArray& stream, quint8 controlFlag,
                           qsizetype* size = nullptr) const override;

private:
    const ISerialize& Serialize;
    const IDeserialize& Deserialize;
    const ICrypto& Crypto;
    const IZip& Zip;
};

}  // namespace Tessaryn
