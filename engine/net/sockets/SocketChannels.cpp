#include "engine/net/sockets/SocketChannels.h"

#include "engine/net/messages/NotImplemented.h"

namespace Tessaryn {

namespace {

template <class Kind>
std::shared_ptr<Kind> As(const std::shared_ptr<ISocket>& socket) {
    if (auto fitting = std::dynamic_pointer_cast<Kind>(socket)) return fitting;
    throw Fault(QStringLiteral("this socket doesn't fit its channel"));
}

}  // namespace

// ---------------------------------------------------------------- TCP

TcpSocketChannel::TcpSocketChannel(const QString& ip, int port, const LengthFramer& protocol, EventBus& events,
                                   const ISocketProtocol& socketProtocol, SocketListener& listener)
    : SocketChannel(ip, port, events, socketProtocol), protocol(protocol), listener(listener) {
    CreateNewSocket();
}

void TcpSocketChannel::SetSocket(std::shared_ptr<ISocket> next) {
    socket = As<TcpSocket>(next);
}
void TcpSocketChannel::CreateNewSocket() {
    socket = ISocket::Make<TcpSocket>(listener, protocol);
}

void TcpSocketChannel::Connect() {
    if (!IsConnect()) socket->Connect(IP, Port);
}
void TcpSocketChannel::Close(bool serverClose) {
    HeartbeatDisposable.End();
    socket->Close(serverClose);
}
void TcpSocketChannel::Send(const SocketContent& message) {
    if (IsConnect()) socket->Send(socketProtocol.EncodeMessage(message, false));
}

// ---------------------------------------------------------------- KCP

KcpSocketChannel::KcpSocketChannel(const QString& ip, int port, const PassThroughFramer& protocol, EventBus& events,
                                   const ISocketProtocol& socketProtocol, SocketListener& listener)
    : SocketChannel(ip, port, events, socketProtocol), kcpSocket(ISocket::Make<KcpSocket>(listener, protocol)) {}

void KcpSocketChannel::SetSocket(std::shared_ptr<ISocket> next) {
    kcpSocket = As<KcpSocket>(next);
}
void KcpSocketChannel::CreateNewSocket() {
    throw NotImplemented(QStringLiteral("a new socket for a KCP channel"));
}

void KcpSocketChannel::Connect() {
    if (!IsConnect()) kcpSocket->Connect(IP, Port);
}
void KcpSocketChannel::Close(bool serverClose) {
    if (IsConnect()) kcpSocket->Close(serverClose);
}
void KcpSocketChannel::Send(const SocketContent& message) {
    if (IsConnect()) kcpSocket->Send(socketProtocol.EncodeMessage(message, true));
}

}  // namespace Tessaryn
