#include "engine/net/sockets/SocketManager.h"

namespace Tessaryn {

SocketManager::Channel SocketManager::Create(const QString& ip, int port, SocketType type) {
    if (type == SocketType::Udp) return nullptr;
    channels.push_back(type == SocketType::Tcp ? tcpChannelFactory(ip, port) : kcpChannelFactory(ip, port));
    return channels.back();
}

void SocketManager::RemoveAllChannel() {
    for (const Channel& channel : std::exchange(channels, {})) channel->Close(false);
}

SocketManager::Channel SocketManager::Get(int index) const {
    if (index < 0 || index >= int(channels.size())) throw Fault(QStringLiteral("there is no channel %1").arg(index));
    return channels[std::size_t(index)];
}

SocketManager::Channel SocketManager::Get(const ISocket& socket) const {
    const auto found = std::find_if(channels.begin(), channels.end(),
                                    [&](const Channel& one) { return one->Socket().get() == &socket; });
    return found == channels.end() ? nullptr : *found;
}

void SocketManager::Reset() {
    LogInfo(QStringLiteral("Socket Reset"));
    for (const Channel& channel : channels) {
        channel->RetryCount = channel->MaxRetryCount;
        channel->LoadingDisposable.End();
    }
}

}  // namespace Tessaryn
