#pragma once
#include "engine/kernel/EventBus.h"
#include "engine/net/sockets/KcpSocket.h"
#include "engine/net/sockets/SocketListener.h"
#include "engine/net/sockets/TcpSocket.h"
#include "engine/utility/Messenger.h"

namespace Tessaryn {

/// A server with which the game exchanges messages:
///
///     auto channel = sockets.Create("127.0.0.1", 4000, SocketType::Tcp);
///     subscriptions += channel->Receive<Chat>().Subscribe([](const Chat& chat) { … });
///     channel->Connect();
///     channel->Send(Chat(line));   // once it is connected; before that it does nothing
class ISocketChannel {
public:
    virtual ~ISocketChannel() = default;

    bool AutoReconnect = false;
    QString IP;
    int Port = 0;
    Subscription HeartbeatDisposable;
    int RetryCount = 1;
    int MaxRetryCount = 1;
    Subscription LoadingDisposable;
    // Raised by `Disconnect` and `Reconnect`, which whoever watches over the connection calls.
    Listeners<ISocket&> SocketDisconnectEvent;
    Listeners<ISocket&> SocketReconnectEvent;

    virtual std::shared_ptr<ISocket> Socket() const = 0;
    /// A fault when the channel goes another way.
    virtual void SetSocket(std::shared_ptr<ISocket> socket) = 0;
    virtual void CreateNewSocket() = 0;
    virtual bool IsConnect() const = 0;
    virtual void Connect() = 0;
    virtual void Close(bool serverClose) = 0;
    virtual void Disconnect(ISocket& socket) = 0;
    virtual void Reconnect(ISocket& socket) = 0;
    virtual void Send(const SocketContent& message) = 0;

    /// All messages of that class, from every server: they come through `Messenger`.
    template <class T>
    class Received {
    public:
        Subscription Subscribe(std::function<void(const T&)> handler) const {
            return Messenger::AddListener(QStringLiteral("Receive ") + TypeName<T>(), Callback<T>(std::move(handler)));
        }
    };
    template <class T>
    Received<T> Receive([[maybe_unused]] bool selfHandleError = false) const {
        return {};
    }
    Listeners<ISocket&>& DisconnectAsObservable() { return SocketDisconnectEvent; }
    Listeners<ISocket&>& ReconnectAsObservable() { return SocketReconnectEvent; }
};

/// What channels share, whatever way their messages go.
class SocketChannel : public ISocketChannel {
public:
    void Disconnect(ISocket& socket) override { SocketDisconnectEvent(socket); }
    void Reconnect(ISocket& socket) override { SocketReconnectEvent(socket); }

    bool Login = false;

protected:
    SocketChannel(const QString& ip, int port, EventBus& events, const ISocketProtocol& socketProtocol)
        : events(events), socketProtocol(socketProtocol) {
        IP = ip;
        Port = port;
    }

    EventBus& events;
    const ISocketProtocol& socketProtocol;
};

class TcpSocketChannel : public SocketChannel {
public:
    TcpSocketChannel(const QString& ip, int port, const LengthFramer& protocol, EventBus& events,
                     const ISocketProtocol& socketProtocol, SocketListener& listener);

    std::shared_ptr<ISocket> Socket() const override { return socket; }
    void SetSocket(std::shared_ptr<ISocket> next) override;
    void CreateNewSocket() override;
    bool IsConnect() const override { return socket->IsConnected(); }
    void Connect() override;
    void Close(bool serverClose) override;
    void Send(const SocketContent& message) override;

private:
    std::shared_ptr<TcpSocket> socket;
    const LengthFramer& protocol;
    SocketListener& listener;
};

class KcpSocketChannel : public SocketChannel {
public:
    KcpSocketChannel(const QString& ip, int port, const PassThroughFramer& protocol, EventBus& events,
                     const ISocketProtocol& socketProtocol, SocketListener& listener);

    std::shared_ptr<ISocket> Socket() const override { return kcpSocket; }
    void SetSocket(std::shared_ptr<ISocket> next) override;
    void CreateNewSocket() override;
    bool IsConnect() const override { return kcpSocket->IsConnected(); }
    void Connect() override;
    void Close(bool serverClose) override;
    void Send(const SocketContent& message) override;

private:
    std::shared_ptr<KcpSocket> kcpSocket;
};

template <class Channel, class Framer>
class SocketChannelFactory {
public:
    SocketChannelFactory(const Framer& framer, EventBus& events, const ISocketProtocol& protocol,
                         SocketListener& listener)
        : framer(framer), events(events), protocol(protocol), listener(listener) {}
    std::shared_ptr<ISocketChannel> operator()(const QString& ip, int port) const {
        return std::make_shared<Channel>(ip, port, framer, events, protocol, listener);
    }

private:
    const Framer& framer;
    EventBus& events;
    const ISocketProtocol& protocol;
    SocketListener& listener;
};
using TcpChannelFactory = SocketChannelFactory<TcpSocketChannel, LengthFramer>;
using KcpChannelFactory = SocketChannelFactory<KcpSocketChannel, PassThroughFramer>;

}  // namespace Tessaryn
