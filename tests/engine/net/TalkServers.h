#pragma once
#include <QElapsedTimer>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>
#include <QUdpSocket>

#include "engine/net/sockets/Kcp.h"
#include "tests/engine/net/BadLine.h"

namespace Tessaryn::Talk {

/// Greets whoever connects with some bytes, and then says back whatever it hears.
class TcpServer {
public:
    explicit TcpServer(QByteArray greeting = {});
    int Port() const { return server.serverPort(); }

    /// After the greeting the connection ends.
    bool hangsUp = false;

private:
    QTcpServer server;
    QByteArray greeting;
};

/// The same over KCP, on a bad line both ways.
class KcpServer {
public:
    KcpServer();
    int Port() const { return udp.localPort(); }
    quint16 ClientPort() const { return clientPort; }
    /// Sends that datagram to the client as it is.
    void SendRaw(const QByteArray& datagram) { udp.writeDatagram(datagram, client, clientPort); }
    /// "3" and nothing more.
    void End() { SendRaw("\x03"); }
    QByteArray Head(char kind) const;

    bool accepts = true;
    BadLine there{3}, back{4};
    QList<QByteArray> received;  // datagrams
    quint32 clientNumber = 0;

private:
    void Take(const QByteArray& datagram);

    QUdpSocket udp;
    QTimer updates;
    QElapsedTimer clock;
    std::unique_ptr<Kcp> kcp;
    QHostAddress client;
    quint16 clientPort = 0;
};

}  // namespace Tessaryn::Talk
