#pragma once
#include <map>

#include "engine/net/http/HttpRequest.h"

namespace Tessaryn {

/// How messages are written. Forms go the way of JSON, too.
enum class HttpRequestType { JSON = 0, TEXT_PLAIN = 1, WWWFORM = 2 };
/// What a server is there for.
enum class HttpRequestFunc { Default = 0, Translate = 1, TextPlain = 2, Check = 3 };

/// The servers that the game knows, one for each purpose.
class HttpManager {
public:
    HttpManager(TextPlainHttpRequestFactory& textPlain, HttpRequestFactory& standard)
        : textPlain(textPlain), standard(standard) {}

    /// In place of the one that served that purpose before.
    std::shared_ptr<IHttpRequest> Create(const QString& ip, int port, HttpRequestType type, HttpRequestFunc func);
    /// None when there is none for that purpose.
    std::shared_ptr<IHttpRequest> GetHttpRequest(HttpRequestFunc func) const;

    // A fault when there is none.
    IHttpRequest& DefaultHttpRequest() const { return Get(HttpRequestFunc::Default); }
    IHttpRequest& TranslateHttpRequest() const { return Get(HttpRequestFunc::Translate); }
    IHttpRequest& TextPlainHttpRequest() const { return Get(HttpRequestFunc::TextPlain); }
    IHttpRequest& CheckHttpRequest() const { return Get(HttpRequestFunc::Check); }

    void Dispose() { requests.clear(); }

private:
    IHttpRequest& Get(HttpRequestFunc func) const;

    TextPlainHttpRequestFactory& textPlain;
    HttpRequestFactory& standard;
    std::map<HttpRequestFunc, std::shared_ptr<IHttpRequest>> requests;
};

}  // namespace Tessaryn
