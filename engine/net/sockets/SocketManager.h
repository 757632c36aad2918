#pragma once
#include "engine/net/sockets/SocketChannels.h"

namespace Tessaryn {

/// `Udp` alone carries no messages.
enum class SocketType { Tcp = 0, Udp = 1, Kcp = 2 };

/// The game's connections to its servers. The first one is the usual one.
class SocketManager {
public:
    using Channel = std::shared_ptr<ISocketChannel>;

    SocketManager(TcpChannelFactory& tcpChannelFactory, KcpChannelFactory& kcpChannelFactory)
        : tcpChannelFactory(tcpChannelFactory), kcpChannelFactory(kcpChannelFactory) {}

    const std::vector<Channel>& Channels() const { return channels; }
    /// Or none.
    Channel DefaultChannel() const { return channels.empty() ? nullptr : channels.front(); }

    /// Not yet connected. None for a type that has no channels.
    Channel Create(const QString& ip, int port, SocketType type);
    void AddChannel(Channel channel) { channels.push_back(std::move(channel)); }
    void RemoveChannel(const Channel& channel) { std::erase(channels, channel); }
    void RemoveAllChannel();
    /// A fault when there are fewer.
    Channel Get(int index) const;
    /// The one that has this socket, or none.
    Channel Get(const ISocket& socket) const;
    /// Every channel may try again as often as at first.
    void Reset();

private:
    TcpChannelFactory& tcpChannelFactory;
    KcpChannelFactory& kcpChannelFactory;
    std::vector<Channel> channels;
};

}  // namespace Tessaryn
