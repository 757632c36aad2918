#pragma once

namespace Tessaryn {

class Scope;

// What the whole app can ask for and the game doesn't use yet. A module only says how things are made: none is there
// before somebody asks for it.

/// Web servers and sockets: ask for `HttpManager` or `SocketManager`.
struct NetworkModule {
    static void Setup(Scope& scope);
};

/// How messages are written, and who is told when a request fails.
struct GameModule {
    static void Setup(Scope& scope);
};

/// Assets, and files from the net: ask for `AddressableAssetPool` or `ImageLoader`.
struct ResourceLoaderModule {
    static void Setup(Scope& scope);
};

}  // namespace Tessaryn
