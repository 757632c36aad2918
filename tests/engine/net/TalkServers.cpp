#include "tests/engine/net/TalkServers.h"

#include <QtEndian>

namespace Tessaryn::Talk {

namespace {
constexpr quint32 OwnNumber = 77;
constexpr qsizetype HeadSize = 9;
}  // namespace

TcpServer::TcpServer(QByteArray greeting) : greeting(std::move(greeting)) {
    QObject::connect(&server, &QTcpServer::newConnection, &server, [this] {
        while (QTcpSocket* socket = server.nextPendingConnection()) {
            socket->write(this->greeting);
            QObject::connect(socket, &QTcpSocket::readyRead, socket, [socket] { socket->write(socket->readAll()); });
            if (hangsUp) socket->disconnectFromHost();
        }
    });
    server.listen(QHostAddress::LocalHost);
}

KcpServer::KcpServer() {
    udp.bind(QHostAddress::LocalHost);
    clock.start();
    updates.setTimerType(Qt::PreciseTimer);
    updates.start(10);
    QObject::connect(&updates, &QTimer::timeout, &udp, [this] {
        if (!kcp) return;
        while (const auto message = kcp->Receive()) kcp->Send(*message);
        kcp->Update(quint32(clock.elapsed()));
    });
    QObject::connect(&udp, &QUdpSocket::readyRead, &udp, [this] {
        while (udp.hasPendingDatagrams()) {
            QByteArray datagram(udp.pendingDatagramSize(), '\0');
            udp.readDatagram(datagram.data(), datagram.size(), &client, &clientPort);
            received += datagram;
            there.Carry(datagram, [this](const QByteArray& one) { Take(one); });
        }
    });
}

QByteArray KcpServer::Head(char kind) const {
    QByteArray head(HeadSize, kind);
    qToLittleEndian(OwnNumber, head.data() + 1);
    qToLittleEndian(clientNumber, head.data() + 5);
    return head;
}

void KcpServer::Take(const QByteArray& datagram) {
    if (datagram[0] == 1 && accepts) {
        clientNumber = qFromLittleEndian<quint32>(datagram.constData() + 1);
        if (!kcp)
            kcp = std::make_unique<Kcp>(clientNumber, [this](const QByteArray& segments) {
                back.Carry(Head(4) + segments, [this](const QByteArray& one) { SendRaw(one); });
            });
        SendRaw(Head(2));
    }
    if (datagram[0] == 4 && kcp) kcp->Input(datagram.mid(HeadSize));
}

}  // namespace Tessaryn::Talk
