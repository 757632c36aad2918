#include "engine/net/sockets/TcpSocket.h"

#include "engine/net/sockets/SocketListener.h"

namespace Tessaryn {

namespace {
constexpr qint64 ReadAtOnce = 16 << 10;  // thousands of frames: no more may hold up the game
constexpr qint64 MostUnsent = 2 * qint64(LengthFramer::MostBytes);
constexpr std::chrono::milliseconds Pause{10};
}  // namespace

TcpSocket::TcpSocket(SocketListener& listener, const IFramer& framer) : ISocket(listener, framer) {
    socket.setReadBufferSize(ReadAtOnce);
    connecting.setSingleShot(true);
    connecting.setInterval(LongestConnecting);
    again.setSingleShot(true);
    again.setInterval(Pause);
    connect(&socket, &QTcpSocket::connected, this, [this] {
        connecting.stop();
        Guarded("socket", [this] { this->listener.OnOpen(*this); });
    });
    connect(&socket, &QTcpSocket::readyRead, this, [this] { Guarded("socket", [this] { Read(); }); });
    connect(&again, &QTimer::timeout, this, [this] { Guarded("socket", [this] { Read(); }); });
    connect(&socket, &QTcpSocket::disconnected, this, [this] {
        hasEnded = true;
        Guarded("socket", [this] { Read(); });
    });
    connect(&socket, &QTcpSocket::errorOccurred, this, [this](QTcpSocket::SocketError error) {
        if (error != QTcpSocket::RemoteHostClosedError) Guarded("socket", [this] { Fail(socket.errorString()); });
    });
    connect(&connecting, &QTimer::timeout, this, [this] {
        Guarded("socket", [this] {
            this->listener.OnIdle(*this);
            Close(false);
        });
    });
}

void TcpSocket::Connect(const QString& ip, int port) {
    Drop();
    isLive = true;
    hasEnded = false;
    address = QStringLiteral("%1:%2").arg(ip).arg(port);
    connecting.start();
    socket.connectToHost(ip, quint16(port));
}

void TcpSocket::Drop() {
    isLive = false;
    connecting.stop();
    again.stop();
    received.clear();
    socket.abort();
}

void TcpSocket::Close(bool fromRemote) {
    if (!std::exchange(isLive, false)) return;
    // While it connects, it would first open and only then end.
    if (socket.state() != QTcpSocket::ConnectedState) socket.abort();
    socket.flush();  // what was said before the end still leaves
    socket.disconnectFromHost();
    connecting.stop();
    again.stop();
    received.clear();
    listener.OnClose(*this, fromRemote);
}

void TcpSocket::Send(const QByteArray& frame) {
    if (!IsConnected()) return;
    if (socket.bytesToWrite() > MostUnsent) return Fail(QStringLiteral("the server takes nothing any more"));
    socket.write(frame);
}

void TcpSocket::Read() {
    qsizetype position = 0;
    try {
        while (isLive) {
            if (!listener.IsReady()) {
                again.start();
                break;
            }
            if (const auto frame = framer.Next(received, position)) {
                HandOn(*frame);
                continue;
            }
            received.remove(0, std::exchange(position, 0));
            if (socket.bytesAvailable() == 0) break;
            received += socket.read(ReadAtOnce);
        }
    } catch (const Fault& noFrame) {
        return Fail(QString::fromUtf8(noFrame.what()));
    }
    received.remove(0, position);
    if (!isLive || !hasEnded || again.isActive()) return;
    if (!received.isEmpty()) listener.OnError(*this, QStringLiteral("the connection ended inside a frame"));
    Close(true);
}

void TcpSocket::Fail(const QString& text) {
    if (!isLive) return;
    listener.OnError(*this, text);
    Close(false);
    socket.abort();
}

}  // namespace Tessaryn
