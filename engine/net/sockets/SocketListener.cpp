#include "engine/net/sockets/SocketListener.h"

#include <QtEndian>

#include "engine/utility/Statics.h"

namespace Tessaryn {

namespace {

constexpr int ClosedCommand = -1;

QString TextOfClose(bool fromRemote) {
    return fromRemote ? QStringLiteral("与服务器连接已断开") : QStringLiteral("关闭连接");
}

}  // namespace

SocketListener::Received SocketListener::Open(const ISocket& socket, const QByteArray& frame) {
    constexpr int Head = 3;
    const int begin = socket.Framer().HeaderLength();
    if (frame.size() < begin + Head) throw Fault(QStringLiteral("a message without a command"));
    return {quint8(frame[begin]), qFromBigEndian<quint16>(frame.constData() + begin + 1), frame.mid(begin + Head)};
}

void SocketListener::Take(const ISocketProtocol& protocol, const Received& received) {
    const MessageClass* type = MessageQueueHandler::GetProtocolType(received.Command);
    if (!type) return;
    qsizetype size = 0;
    std::any message = protocol.DecodeMessage(*type, received.Payload, received.Control, &size);
    MessageQueueHandler::PushQueue(received.Command, std::move(message), size);
}

// ---------------------------------------------------------------- the usual one

void DefaultSocketListener::OnMessage(ISocket& socket, const QByteArray& frame) {
    Take(protocol, Open(socket, frame));
}

void DefaultSocketListener::OnClose(ISocket& socket, bool fromRemote) {
    LogInfo(TextOfClose(fromRemote));
    MessageQueueHandler::PushError(ClosedCommand, MessageQueueHandler::SocketCloseItem{this, &socket, fromRemote});
}

void DefaultSocketListener::OnIdle(ISocket& socket) {
    LogInfo(QStringLiteral("连接超时"));
    ConnectTimeout(socket);
}

void DefaultSocketListener::OnError(ISocket& socket, const QString& text) {
    LogError(QStringLiteral("异常:") + text);
    Error(socket, text);
}

// ---------------------------------------------------------------- the one that unscrambles

void MyListner::OnMessage(ISocket& socket, const QByteArray& frame) {
    Received received = Open(socket, frame);
    Statics::SetXor(received.Payload, 0);
    Take(protocol, received);
}

void MyListner::OnClose(ISocket&, bool fromRemote) {
    MessageQueueHandler::PushError(TextOfClose(fromRemote), 0);
}

void MyListner::OnIdle(ISocket&) {
    LogInfo(QStringLiteral("连接超时"));
}

void MyListner::OnOpen(ISocket& socket) {
    LogInfo(QStringLiteral("连接建立, ip=") + socket.Address());
}

void MyListner::OnError(ISocket&, const QString& text) {
    LogError(QStringLiteral("异常:") + text);
}

}  // namespace Tessaryn
