#pragma once
#include "engine/kernel/Listeners.h"
#include "engine/net/sockets/ISocket.h"
#include "engine/net/sockets/SocketProtocol.h"

namespace Tessaryn {

/// Is told by sockets what happens to them, at once and outside the game's steps.
class SocketListener : public QObject {
public:
    virtual void OnMessage(ISocket& socket, const QByteArray& frame) = 0;
    virtual void OnClose(ISocket& socket, bool fromRemote) = 0;
    /// Nobody answered in time.
    virtual void OnIdle(ISocket& socket) = 0;
    virtual void OnOpen(ISocket& socket) = 0;
    virtual void OnError(ISocket& socket, const QString& text) = 0;
    /// While it isn't, sockets keep what arrives.
    bool IsReady() const { return !MessageQueueHandler::IsFull(); }

    Listeners<ISocket&> Opened;
    Listeners<ISocket&> ConnectTimeout;
    /// Told in a step of the loop, when all messages that came before have been handed on.
    Listeners<ISocket&, bool> Closed;
    Listeners<ISocket&, const QString&> Error;

protected:
    struct Received {
        quint8 Control;
        quint16 Command;
        QByteArray Payload;
    };
    /// A fault when the frame is too short.
    static Received Open(const ISocket& socket, const QByteArray& frame);
    /// Decodes the message and lets it wait for the next step. One that nobody here knows is dropped.
    static void Take(const ISocketProtocol& protocol, const Received& received);
};

/// Turns frames into messages for `MessageQueueHandler`, and leaves a line for all else.
class DefaultSocketListener : public SocketListener {
public:
    /// The queue is there as long as somebody fills it.
    DefaultSocketListener(const ISocketProtocol& protocol, const MessageQueueHandler&) : protocol(protocol) {}

    void OnMessage(ISocket& socket, const QByteArray& frame) override;
    void OnClose(ISocket& socket, bool fromRemote) override;
    void OnIdle(ISocket& socket) override;
    void OnOpen(ISocket& socket) override { Opened(socket); }
    void OnError(ISocket& socket, const QString& text) override;

private:
    const ISocketProtocol& protocol;
};

/// For servers that scramble their messages behind the command. It has no notices: what happens waits in the queue, or
/// is a line.
class MyListner : public SocketListener {
public:
    MyListner(const ISocketProtocol& protocol, const MessageQueueHandler&) : protocol(protocol) {}

    void OnMessage(ISocket& socket, const QByteArray& frame) override;
    void OnClose(ISocket& socket, bool fromRemote) override;
    void OnIdle(ISocket& socket) override;
    void OnOpen(ISocket& socket) override;
    void OnError(ISocket& socket, const QString& text) override;

private:
    const ISocketProtocol& protocol;
};

}  // namespace Tessaryn
