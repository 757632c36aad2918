#include "tests/engine/net/NetFuzzer.h"

#include "engine/net/http/HttpProtocol.h"
#include "engine/net/http/WebAnswer.h"
#include "engine/net/sockets/Framers.h"
#include "engine/net/sockets/Kcp.h"
#include "engine/net/sockets/SocketProtocol.h"

namespace Tessaryn {

namespace {

struct Inner {
    QMap<QString, double> numbers;
    QList<QList<qint8>> lists;
    void Describe(MessageMembers& members) { members("numbers", numbers)("lists", lists); }
};
struct Everything {
    bool truth = false;
    quint64 large = 0;
    QString text;
    QList<Inner> inner;
    QJsonValue any;
    void Describe(MessageMembers& members) {
        members("truth", truth)("large", large)("text", text)("inner", inner)("any", any);
    }
};
struct Message : SocketMessage<Everything> {};

const MessageClass messageClass{ClassUtil::InfoOf<Message>(), 1, [](const std::function<void(MessageSlot)>& read) {
                                    Message made;
                                    read(made.Slot());
                                    return std::any(std::move(made));
                                }};

const JsonSerialize serialize;
const JsonDeserialize deserialize;
const EmptyCrypto plain;
const LZ4Zip zip;

const AesCrypto& Secret() {
    static const AesCrypto crypto("0123456789abcdef", "fedcba9876543210");
    return crypto;
}

void ReadFrames(const QByteArray& bytes) {
    const LengthFramer framer;
    const SocketProtocol protocol(serialize, deserialize, plain, zip);
    qsizetype position = 0;
    while (const auto frame = framer.Next(bytes, position)) try {
            protocol.DecodeMessage(messageClass, frame->mid(7), quint8((*frame)[4]));
        } catch (const Fault&) {
        }
}

/// Datagrams, each behind its length.
void ReadDatagrams(const QByteArray& bytes) {
    Kcp kcp(1, [](const QByteArray&) {});
    kcp.Send(QByteArray(5000, 'x'));
    quint32 now = 0;
    for (qsizetype at = 0; at + 2 <= bytes.size();) {
        const int length = quint8(bytes[at]) + quint8(bytes[at + 1]) * 256;
        kcp.Input(bytes.mid(at + 2, length));
        at += 2 + length;
        kcp.Update(now += 50);
        if (now % 100 == 0) kcp.Receive();
    }
}

/// In pieces, as the first byte says.
void ReadWebAnswer(const QByteArray& bytes) {
    constexpr qint64 mostBytes = 1000;
    WebAnswer answer(mostBytes);
    const int piece = bytes.isEmpty() ? 1 : 1 + quint8(bytes[0]);
    for (qsizetype at = 1; at < bytes.size() && !answer.IsOver(); at += piece) answer.Take(bytes.mid(at, piece));
    answer.End();
    if (!answer.IsOver() || answer.Body.size() > mostBytes) std::abort();
}

}  // namespace

NetFuzzer::NetFuzzer() {
    Message message;
    message.Data.text = QString(2000, u'灯');
    message.Data.inner = {{{{"a", 0.5}}, {{1, 2}, {}}}};
    const QByteArray json = serialize.Serialize(message.Data);
    const SocketProtocol protocol(serialize, deserialize, plain, zip);
    seeds += '\0' + json;
    seeds += '\1' + Secret().Encryption("{\"truth\":true}");
    seeds += '\2' + zip.Encode(0, json);
    seeds += '\3' + protocol.EncodeMessage(message, false) + protocol.EncodeMessage(Message(), false);
    seeds += "\4{\"code\":0,\"msg\":\"\",\"data\":" + json + '}';
    seeds +=
        "\6\40HTTP/1.1 100 Continue\r\n\r\nHTTP/1.1 200 OK\r\nTransfer-Encoding: "
        "chunked\r\n\r\n5\r\nhello\r\n0\r\n\r\n";
    seeds += "\6\377HTTP/1.1 302 Found\r\nLocation: /here\r\nContent-Length: 5\r\n\r\nhello";
    QByteArray datagrams(1, '\5');
    Kcp kcp(1, [&](const QByteArray& datagram) {
        datagrams += char(datagram.size() % 256);
        datagrams += char(datagram.size() / 256);
        datagrams += datagram;
    });
    kcp.Send("lamp");
    kcp.Send(QByteArray(3000, 'x'));
    kcp.Update(1);
    seeds += datagrams;
}

void NetFuzzer::Try(const QByteArray& bytes) {
    if (bytes.isEmpty()) return;
    const QByteArray rest = bytes.mid(1);
    Everything into;
    try {
        switch (bytes[0]) {
            case 0:
                deserialize.Deserialize(into, rest);
                // What was read can be written, and comes back the same.
                if (const QByteArray again = serialize.Serialize(into); true) {
                    Everything second;
                    deserialize.Deserialize(second, again);
                    if (serialize.Serialize(second) != again) std::abort();
                }
                break;
            case 1:
                Secret().Decryption(rest);
                break;
            case 2:
                zip.Decode(0, rest);
                break;
            case 3:
                ReadFrames(rest);
                break;
            case 4:
                DefaultHttpProtocol(serialize, deserialize, plain).DecodeMessage<Everything>(QString::fromUtf8(rest));
                break;
            case 5:
                ReadDatagrams(rest);
                break;
            default:
                ReadWebAnswer(rest);
                break;
        }
    } catch (const Fault&) {
    }
}

}  // namespace Tessaryn
