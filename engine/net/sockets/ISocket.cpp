#include "engine/net/sockets/ISocket.h"

#include "engine/net/sockets/SocketListener.h"

namespace Tessaryn {

namespace {
constexpr std::chrono::milliseconds Gathering{250};
}

ISocket::ISocket(SocketListener& listener, const IFramer& framer) : listener(listener), framer(framer) {
    gathering.setSingleShot(true);
    gathering.setInterval(Gathering);
    connect(&gathering, &QTimer::timeout, this, [this] { TellRefused(); });
}

ISocket::~ISocket() {
    TellRefused();
}

void ISocket::HandOn(const QByteArray& frame) {
    try {
        listener.OnMessage(*this, frame);
    } catch (const std::exception& error) {
        Refuse(QString::fromUtf8(error.what()));
    }
}

void ISocket::Refuse(const QString& why) {
    if (refused++) return;
    firstRefused = why;
    gathering.start();
}

void ISocket::TellRefused() {
    if (const int count = std::exchange(refused, 0))
        LogError(count == 1 ? QStringLiteral("socket: %1").arg(firstRefused)
                            : QStringLiteral("socket: %1, and %2 more can't be read").arg(firstRefused).arg(count - 1));
}

}  // namespace Tessaryn
