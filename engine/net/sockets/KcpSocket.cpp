#include "engine/net/sockets/KcpSocket.h"

#include <QRandomGenerator>
#include <QtEndian>
#include <limits>

#include "engine/net/sockets/SocketListener.h"

namespace Tessaryn {

namespace {

constexpr std::chrono::milliseconds AskAgain{200};
constexpr std::chrono::seconds LongestConnecting{10};
constexpr std::chrono::milliseconds UpdateInterval{10};
constexpr quint32 LeastNumber = 1000;
constexpr int Goodbyes = 4;  // some may be lost
constexpr qsizetype HeadSize = 9;
constexpr int TakenAtOnce = 256;  // more would hold up the game
constexpr qsizetype MostUnsent = 32 << 20;

}  // namespace

KcpSocket::KcpSocket(SocketListener& listener, const IFramer& framer)
    : ISocket(listener, framer),
      localConnection(QRandomGenerator::system()->bounded(LeastNumber, quint32(std::numeric_limits<qint32>::max()))) {
    disposable.setInterval(AskAgain);
    timeoutDisposable.setSingleShot(true);
    timeoutDisposable.setInterval(LongestConnecting);
    updates.setTimerType(Qt::PreciseTimer);
    updates.setInterval(UpdateInterval);
    connect(&udp, &QUdpSocket::connected, this, [this] {
        disposable.start();
        timeoutDisposable.start();
    });
    connect(&udp, &QUdpSocket::readyRead, this, [this] { TakeAll(); });
    // Later: it may be told in the middle of a write.
    connect(
        &udp, &QUdpSocket::errorOccurred, this,
        [this] {
            if (kcp || timeoutDisposable.isActive()) Guarded("socket", [this] { Fail(udp.errorString()); });
        },
        Qt::QueuedConnection);
    connect(&disposable, &QTimer::timeout, this,
            [this] { Guarded("socket", [this] { Write(Asks, {}, localConnection); }); });
    connect(&timeoutDisposable, &QTimer::timeout, this, [this] { Guarded("socket", [this] { TimeOut(); }); });
    connect(&updates, &QTimer::timeout, this, [this] { Guarded("socket", [this] { Update(); }); });
}

void KcpSocket::Connect(const QString& ip, int port) {
    Drop();
    address = QStringLiteral("%1:%2").arg(ip).arg(port);
    timeoutDisposable.start();  // the name may lead nowhere
    udp.connectToHost(ip, quint16(port));
}

void KcpSocket::Drop() {
    disposable.stop();
    timeoutDisposable.stop();
    updates.stop();
    kcp.reset();
    udp.abort();
}

void KcpSocket::Close(bool fromRemote) {
    if (kcp && !fromRemote)
        for (int i = 0; i < Goodbyes; ++i) Write(Ends, {}, localConnection, remoteConnection, quint32(0));
    Drop();
    listener.OnClose(*this, fromRemote);
}

void KcpSocket::Send(const QByteArray& frame) {
    if (!kcp) return;
    if (kcp->Unsent() > MostUnsent) return Fail(QStringLiteral("the server takes nothing any more"));
    if (!kcp->Send(frame))
        LogError(QStringLiteral("a message of %1 bytes is too long for KCP, which takes %2")
                     .arg(frame.size())
                     .arg(Kcp::MostMessage));
}

template <class... Numbers>
void KcpSocket::Write(Kind kind, const QByteArray& rest, Numbers... numbers) {
    QByteArray datagram(1, char(kind));
    const auto append = [&](quint32 number) {
        const quint32 written = qToLittleEndian(number);
        datagram.append(reinterpret_cast<const char*>(&written), sizeof written);
    };
    (append(numbers), ...);
    udp.write(datagram + rest);
}

// ---------------------------------------------------------------- what arrives; UDP itself drops what others send

void KcpSocket::TakeAll() {
    for (int i = 0; i < TakenAtOnce && udp.isValid() && udp.hasPendingDatagrams(); ++i) {
        QByteArray datagram(udp.pendingDatagramSize(), Qt::Uninitialized);
        const qint64 size = udp.readDatagram(datagram.data(), datagram.size());
        if (size < 0) return;
        datagram.truncate(size);
        Guarded("socket", [&] { Take(datagram); });
    }
    Guarded("socket", [this] { Deliver(); });
}

void KcpSocket::Take(const QByteArray& datagram) {
    const int kind = datagram.isEmpty() ? 0 : datagram[0];
    if (kind == Ends) return Close(true);
    const bool isOurs =
        datagram.size() >= HeadSize && qFromLittleEndian<quint32>(datagram.constData() + 5) == localConnection;
    if (!isOurs || (kind != Accepts && kind != Carries))
        return Refuse(QStringLiteral("a datagram that belongs to no connection"));
    if (kind == Accepts) {
        // A late one of the same handshake changes nothing.
        if (kcp || !disposable.isActive()) return;
        remoteConnection = qFromLittleEndian<quint32>(datagram.constData() + 1);
        Open();
    } else if (kcp && !kcp->Input(datagram.mid(HeadSize)))
        Refuse(QStringLiteral("a damaged datagram"));
}

void KcpSocket::Open() {
    disposable.stop();
    timeoutDisposable.stop();
    kcp = std::make_unique<Kcp>(localConnection, [this](const QByteArray& segments) {
        Write(Carries, segments, localConnection, remoteConnection);
    });
    clock.start();
    updates.start();
    listener.OnOpen(*this);
}

void KcpSocket::Update() {
    kcp->Update(quint32(clock.elapsed()));
    if (kcp->IsDead()) return Fail(QStringLiteral("the server has gone silent"));
    Deliver();
}

void KcpSocket::Deliver() {
    while (kcp && listener.IsReady()) {
        const auto message = kcp->Receive();
        if (!message) return;
        qsizetype position = 0;
        const auto frame = framer.Next(*message, position);
        HandOn(frame.value_or(QByteArray()));
    }
}

void KcpSocket::TimeOut() {
    Drop();
    listener.OnIdle(*this);
    listener.OnClose(*this, false);
}

void KcpSocket::Fail(const QString& text) {
    listener.OnError(*this, text);
    Close(false);
}

}  // namespace Tessaryn
