#pragma once
#include <QByteArray>
#include <QMap>
#include <QString>
#include <chrono>

#include "engine/kernel/FrameLoop.h"

namespace Tessaryn {

/// What a web server answered.
struct WebReply {
    QByteArray Body;
    int Code = 0;   ///< 0 when nobody answered
    QString Error;  ///< why there is no whole, successful answer; without the address, which may hold secrets
    bool IsComplete() const { return Error.isEmpty(); }
};

/// Speaks with web servers, over "http" and "https". A certificate that isn't in order ends the request, and a server
/// may only send it on to itself.
///
/// The request leaves when its task is awaited, and ends when the task is dropped. The answer comes in a step of the
/// loop.
class WebClient {
public:
    using Headers = QMap<QString, QString>;
    struct Limits {
        std::chrono::milliseconds Silence = std::chrono::seconds(30);  ///< so long may nothing happen
        qint64 Bytes = 16 << 20;                                       ///< of an answer
    };

    explicit WebClient(FrameLoop& loop) : loop(loop) {}

    Task<WebReply> Get(QString url, Headers headers = {});
    Task<WebReply> Post(QString url, Headers headers, QByteArray body);

    /// For requests from now on.
    Limits Limit;

private:
    Task<WebReply> Ask(QByteArray method, QString url, Headers headers, QByteArray body);

    FrameLoop& loop;
};

}  // namespace Tessaryn
