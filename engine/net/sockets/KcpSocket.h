#pragma once
#include <QElapsedTimer>
#include <QTimer>
#include <QUdpSocket>

#include "engine/net/sockets/ISocket.h"
#include "engine/net/sockets/Kcp.h"

namespace Tessaryn {

/// Messages over UDP. Before they flow, both ends tell each other a number, by which they know their datagrams:
///
///     1, own number                          asks for a connection, until it is accepted
///     2, the server's number, ours           accepts it
///     3, own number, the server's, 0         ends it; the server's may be shorter
///     4, sender's number, receiver's, KCP    carries messages
///
/// The first is a byte, the numbers are u32, little-endian.
class KcpSocket : public ISocket {
public:
    bool IsConnected() const override { return kcp != nullptr; }
    void Connect(const QString& ip, int port) override;
    void Close(bool fromRemote) override;
    /// A message of more than 64 segments is refused with an error line.
    void Send(const QByteArray& frame) override;
    void Drop() override;

    /// How long it asks for a connection. For tests.
    void SetLongestConnecting(std::chrono::milliseconds time) { timeoutDisposable.setInterval(time); }

private:
    friend class ISocket;
    KcpSocket(SocketListener& listener, const IFramer& framer);

    enum Kind : quint8 { Asks = 1, Accepts = 2, Ends = 3, Carries = 4 };

    template <class... Numbers>
    void Write(Kind kind, const QByteArray& rest, Numbers... numbers);
    void TakeAll();
    void Take(const QByteArray& datagram);
    void Open();
    void Update();
    void Deliver();
    void TimeOut();
    void Fail(const QString& text);

    QUdpSocket udp;
    QTimer disposable;         // asks again
    QTimer timeoutDisposable;  // gives up
    QTimer updates;
    QElapsedTimer clock;
    std::unique_ptr<Kcp> kcp;  // while it runs
    quint32 localConnection;
    quint32 remoteConnection = 0;
};

}  // namespace Tessaryn
