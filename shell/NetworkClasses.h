#pragma once
#include "engine/container/Scope.h"
#include "engine/net/files/Loaders.h"
#include "engine/net/http/HttpManager.h"
#include "engine/net/sockets/SocketManager.h"
#include "shell/ErrorHandle.h"

namespace Tessaryn {

/// All that speaks with servers, or helps to.
using NetworkClasses =
    ClassList<WebClient, HttpManager, DefaultHttpProtocol, SocketManager, SocketProtocol, MessageQueueHandler,
              DefaultSocketListener, LengthFramer, PassThroughFramer, TcpChannelFactory, KcpChannelFactory>;

using MessageClasses =
    ClassList<EmptyCrypto, LZ4Zip, JsonSerialize, JsonDeserialize, TextPlainSerialize, HttpErrorHandle, ErrorHandle,
              TextPlainHttpProtocol, TextPlainHttpRequestFactory, HttpRequestFactory>;

using FileLoaderClasses = ClassList<LocalPriorLoadStrategy, LocalFileLoader, RemoteFileLoader, ImageLoader>;

}  // namespace Tessaryn
