#include "engine/net/http/HttpManager.h"

namespace Tessaryn {

std::shared_ptr<IHttpRequest> HttpManager::Create(const QString& ip, int port, HttpRequestType type,
                                                  HttpRequestFunc func) {
    auto& request = requests[func];
    if (type == HttpRequestType::TEXT_PLAIN)
        request = textPlain(ip, port);
    else
        request = standard(ip, port);
    return request;
}

std::shared_ptr<IHttpRequest> HttpManager::GetHttpRequest(HttpRequestFunc func) const {
    const auto request = requests.find(func);
    return request == requests.end() ? nullptr : request->second;
}

IHttpRequest& HttpManager::Get(HttpRequestFunc func) const {
    if (const auto request = GetHttpRequest(func)) return *request;
    throw Fault(QStringLiteral("no server was created for purpose %1").arg(int(func)));
}

}  // namespace Tessaryn
