#pragma once
#include <QSslSocket>
#include <QTimer>
#include <QUrl>
#include <optional>

#include "engine/net/http/WebAnswer.h"
#include "engine/net/http/WebClient.h"

namespace Tessaryn {

/// One request and its answer, in HTTP/1.1. It keeps no more of what a server sends than the limits say, headers
/// included.
class WebExchange {
public:
    /// A fault when no request can have such headers.
    WebExchange(const QByteArray& method, const QString& url, const WebClient::Headers& headers, const QByteArray& body,
                const WebClient::Limits& limits);
    ~WebExchange();

    std::optional<WebReply> Answer;

private:
    void Connect();
    void Write();
    void Read();
    /// The server has closed the connection.
    void End();
    void Finish();
    void GoOn();
    void Fail(const QString& error);

    QByteArray method;
    QUrl url;
    QByteArray headers;
    QByteArray body;
    qint64 mostBytes;
    WebAnswer answer;
    int hops = 0;

    QSslSocket socket;
    QTimer silence;
};

}  // namespace Tessaryn
