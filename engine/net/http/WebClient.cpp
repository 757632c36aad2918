#include "engine/net/http/WebClient.h"

#include "engine/net/http/WebExchange.h"

namespace Tessaryn {

Task<WebReply> WebClient::Get(QString url, Headers headers) {
    return Ask("GET", std::move(url), std::move(headers), {});
}
Task<WebReply> WebClient::Post(QString url, Headers headers, QByteArray body) {
    return Ask("POST", std::move(url), std::move(headers), std::move(body));
}

Task<WebReply> WebClient::Ask(QByteArray method, QString url, Headers headers, QByteArray body) {
    WebExchange exchange(method, url, headers, body, Limit);
    const auto isOver = [&exchange] { return exchange.Answer.has_value(); };
    co_await loop.Until(isOver);
    co_return std::move(*exchange.Answer);
}

}  // namespace Tessaryn
