#pragma once
#include <QTcpSocket>
#include <QTimer>

#include "engine/net/sockets/ISocket.h"

namespace Tessaryn {

/// Frames over TCP. A server that sends no frames, or takes none, loses the connection.
class TcpSocket : public ISocket {
public:
    static constexpr std::chrono::seconds LongestConnecting{10};

    bool IsConnected() const override { return isLive && socket.state() == QTcpSocket::ConnectedState; }
    void Connect(const QString& ip, int port) override;
    void Close(bool fromRemote) override;
    void Send(const QByteArray& frame) override;
    void Drop() override;

private:
    friend class ISocket;
    TcpSocket(SocketListener& listener, const IFramer& framer);

    void Read();
    void Fail(const QString& text);

    QTcpSocket socket;
    QTimer connecting;
    QTimer again;  // while the listener takes nothing
    QByteArray received;
    bool isLive = false;    // from `Connect` until the listener has heard of the end
    bool hasEnded = false;  // the server has closed; what it said before is still read
};

}  // namespace Tessaryn
