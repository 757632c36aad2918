#include "shell/Modules.h"

#include "engine/assets/AddressableAssetPool.h"
#include "shell/NetworkClasses.h"

namespace Tessaryn {

void NetworkModule::Setup(Scope& scope) {
    NetworkClasses::BindIn(scope);
    scope.BindAs<IHttpProtocol, DefaultHttpProtocol>();
    scope.BindAs<ISocketProtocol, SocketProtocol>();
    scope.BindAs<SocketListener, DefaultSocketListener>();
}

void GameModule::Setup(Scope& scope) {
    MessageClasses::BindIn(scope);
    scope.BindAs<ICrypto, EmptyCrypto>();
    scope.BindAs<IZip, LZ4Zip>();
    scope.BindAs<IErrorHandle, ErrorHandle>();
    // JSON is what whoever asks for any of them means.
    scope.BindAs<ISerialize, JsonSerialize>();
    scope.BindAs<IJsonSerialize, JsonSerialize>();
    scope.BindAs<ITextPlainSerialize, TextPlainSerialize>();
    scope.BindAs<IDeserialize, JsonDeserialize>();
    scope.BindAs<IJsonDeserialize, JsonDeserialize>();
}

void ResourceLoaderModule::Setup(Scope& scope) {
    FileLoaderClasses::BindIn(scope);
    scope.BindAs<ILoadStrategy, LocalPriorLoadStrategy>();
    scope.Bind<AddressableAssetPool>(Lifetime::PerScope);
}

}  // namespace Tessaryn
