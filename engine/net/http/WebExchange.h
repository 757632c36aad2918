#pragma once
#include <QSslSocket>
#include <QTimer>
#include <QUrl>
#include <optional>

#include "engine/net/http/WebClient.h"

namespace Tessaryn {

/// One request and its answer, in HTTP/1.1. It keeps no more of what a server sends than the limits say, headers
/// included.
class WebExchange {
public:
    /// A fault when no such request can be written.
    WebExchange(const QByteArray& method, const QString& url, const WebClient::Headers& headers, const QByteArray& body,
                const WebClient::Limits& limits);
    ~WebExchange();

    std::optional<WebReply> Answer;

private:
    void Connect();
    void Write();
    void Read();
    /// True when the real one is still to come.
    bool ReadHead();
    void TakeHead(const QList<QByteArray>& lines, const QByteArray& reason);
    void ReadChunks();
    void ReadPlain();
    /// The server has closed the connection.
    void End();
    void GoOn(const QByteArray& location);
    void Complete();
    void Fail(const QString& error);

    QByteArray method;
    QUrl url;
    QByteArray headers;
    QByteArray body;
    WebClient::Limits limits;
    int hops = 0;

    QSslSocket socket;
    QTimer silence;
    QByteArray received;  // and not yet read
    qsizetype headSize = 0;
    int code = 0;  // 0 until the head has come
    bool isChunked = false;
    qint64 left = 0;  // of the answer, or of its chunk; -1 when only its end tells
    QByteArray answer;
};

}  // namespace Tessaryn
