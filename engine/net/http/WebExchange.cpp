#include "engine/net/http/WebExchange.h"

#include <algorithm>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr qint64 ReadAtOnce = 1 << 20;
constexpr qsizetype LongestHead = 64 << 10;
constexpr qsizetype LongestLine = 1 << 10;
constexpr int MostHops = 5;
constexpr qint64 Unknown = -1;

int PortOf(const QUrl& url) {
    return url.port(url.scheme() == QLatin1String("https") ? 443 : 80);
}

bool HaveOneOrigin(const QUrl& a, const QUrl& b) {
    return a.scheme() == b.scheme() && a.host() == b.host() && PortOf(a) == PortOf(b);
}

bool IsToken(const QString& name) {
    return !name.isEmpty() && std::all_of(name.begin(), name.end(), [](QChar letter) {
        return letter.unicode() < 128 && (letter.isLetterOrNumber() || letter == u'-' || letter == u'_');
    });
}

QByteArray Written(const WebClient::Headers& headers) {
    QByteArray lines;
    for (auto header = headers.begin(); header != headers.end(); ++header) {
        const QByteArray value = header.value().toUtf8();
        if (!IsToken(header.key()) || value.contains('\n') || value.contains('\r') || value.contains('\0'))
            throw Fault(QStringLiteral("no web request can have such a header: ") + header.key());
        lines += header.key().toLatin1() + ": " + value + "\r\n";
    }
    return lines;
}

}  // namespace

WebExchange::WebExchange(const QByteArray& method, const QString& address, const WebClient::Headers& given,
                         const QByteArray& body, const WebClient::Limits& limits)
    : method(method), url(address, QUrl::StrictMode), headers(Written(given)), body(body), limits(limits) {
    const bool isWeb = url.scheme() == QLatin1String("http") || url.scheme() == QLatin1String("https");
    if (!url.isValid() || !isWeb || url.host().isEmpty()) throw Fault(QStringLiteral("no web address"));
    socket.setReadBufferSize(ReadAtOnce);
    silence.setSingleShot(true);
    silence.setInterval(limits.Silence);

    const auto on = [this](void (WebExchange::*work)()) {
        return [this, work] { Guarded("web request", [&] { (this->*work)(); }); };
    };
    QObject::connect(&socket, &QSslSocket::connected, &socket, [this, write = on(&WebExchange::Write)] {
        if (url.scheme() == QLatin1String("http")) write();
    });
    QObject::connect(&socket, &QSslSocket::encrypted, &socket, on(&WebExchange::Write));
    QObject::connect(&socket, &QSslSocket::readyRead, &socket, on(&WebExchange::Read));
    QObject::connect(&socket, &QSslSocket::disconnected, &socket, on(&WebExchange::End));
    QObject::connect(&socket, &QSslSocket::bytesWritten, &silence, qOverload<>(&QTimer::start));
    QObject::connect(&socket, &QSslSocket::errorOccurred, &socket, [this](QSslSocket::SocketError error) {
        if (error != QSslSocket::RemoteHostClosedError) Fail(socket.errorString());
    });
    QObject::connect(&silence, &QTimer::timeout, &socket,
                     [this] { Fail(QStringLiteral("the server has gone silent")); });
    Connect();
}

WebExchange::~WebExchange() {
    socket.disconnect();
    socket.abort();
}

// ---------------------------------------------------------------- asking

void WebExchange::Connect() {
    silence.start();
    // Who the server says it is, is checked by default, and nothing here forgives an error.
    if (url.scheme() == QLatin1String("https"))
        socket.connectToHostEncrypted(url.host(), quint16(PortOf(url)));
    else
        socket.connectToHost(url.host(), quint16(PortOf(url)));
}

void WebExchange::Write() {
    QByteArray path = url.path(QUrl::FullyEncoded).toLatin1();
    if (path.isEmpty()) path = "/";
    if (url.hasQuery()) path += '?' + url.query(QUrl::FullyEncoded).toLatin1();
    const QUrl host = url.adjusted(QUrl::RemoveScheme | QUrl::RemoveUserInfo | QUrl::RemovePath | QUrl::RemoveQuery |
                                   QUrl::RemoveFragment);
    // A packed answer could unfold without end, so none is asked for.
    socket.write(method + ' ' + path + " HTTP/1.1\r\nHost: " + host.toEncoded().mid(2) +
                 "\r\nConnection: close\r\nAccept-Encoding: identity\r\nContent-Length: " +
                 QByteArray::number(body.size()) + "\r\n" + headers + "\r\n" + body);
}

// ---------------------------------------------------------------- reading

void WebExchange::Read() {
    while (!Answer && socket.bytesAvailable() > 0) {
        silence.start();
        received += socket.read(ReadAtOnce);
        while (code == 0 && !Answer && ReadHead()) continue;
        if (Answer || code == 0) continue;
        isChunked ? ReadChunks() : ReadPlain();
    }
}

bool WebExchange::ReadHead() {
    const qsizetype end = received.indexOf("\r\n\r\n");
    if (headSize + (end < 0 ? received.size() : end) > LongestHead) Fail(QStringLiteral("endless headers"));
    if (Answer || end < 0) return false;
    headSize += end;
    const QList<QByteArray> lines = received.left(end).split('\n');
    received.remove(0, end + 4);

    const QByteArray status = lines.front().trimmed();  // "HTTP/1.1 200 OK"
    const int told = status.startsWith("HTTP/1.") ? status.mid(9, 3).toInt() : 0;
    if (told < 100) Fail(QStringLiteral("this is no web server"));
    if (told < 200) return true;  // only says that it is still there
    code = told;
    TakeHead(lines.mid(1), status.mid(13));
    return false;
}

void WebExchange::TakeHead(const QList<QByteArray>& lines, const QByteArray& reason) {
    left = Unknown;
    isChunked = false;
    QByteArray location;
    for (const QByteArray& line : lines) {
        const qsizetype colon = line.indexOf(':');
        const QByteArray name = line.left(colon).toLower(), value = line.mid(colon + 1).trimmed();
        if (name == "location") location = value;
        if (name == "transfer-encoding") isChunked = value.toLower() == "chunked";
        if (name == "content-length") {
            bool isNumber = false;
            const qint64 length = value.toLongLong(&isNumber);
            if (!isNumber || length < 0 || (left != Unknown && left != length))
                return Fail(QStringLiteral("an answer without a sound length"));
            left = length;
        }
    }
    if (code >= 300 && code < 400) return GoOn(location);
    if (code >= 400) return Fail(reason.isEmpty() ? QStringLiteral("the server refuses") : QString::fromUtf8(reason));
    if (isChunked) left = 0;
    if (left > limits.Bytes) return Fail(QStringLiteral("the answer is too long"));
    if (code == 204 || (left == 0 && !isChunked)) Complete();
}

void WebExchange::ReadPlain() {
    answer += received;
    received.clear();
    if (answer.size() > limits.Bytes) return Fail(QStringLiteral("the answer is too long"));
    if (left == Unknown || answer.size() < left) return;
    answer.truncate(left);
    Complete();
}

/// Before each chunk stands its length, and behind it a line break, which is counted as a part of it here.
void WebExchange::ReadChunks() {
    while (!received.isEmpty()) {
        if (left == 0) {
            const qsizetype end = received.indexOf("\r\n");
            if (end < 0 && received.size() <= LongestLine) return;
            bool isNumber = false;
            const qint64 length =
                received.left(std::max<qsizetype>(end, 0)).split(';').front().trimmed().toLongLong(&isNumber, 16);
            if (!isNumber || length < 0 || length > limits.Bytes) return Fail(QStringLiteral("damaged chunks"));
            if (length == 0) return Complete();
            received.remove(0, end + 2);
            left = length + 2;
        }
        const qint64 taken = std::min<qint64>(left, received.size());
        answer += received.left(taken);
        received.remove(0, taken);
        left -= taken;
        if (answer.size() > limits.Bytes + 2) return Fail(QStringLiteral("the answer is too long"));
        if (left > 0) continue;
        if (!answer.endsWith("\r\n")) return Fail(QStringLiteral("damaged chunks"));
        answer.chop(2);
    }
}

// ---------------------------------------------------------------- how it ends

void WebExchange::End() {
    Read();
    if (Answer) return;
    if (code != 0 && !isChunked && left == Unknown) return Complete();
    Fail(code == 0 ? QStringLiteral("no answer") : QStringLiteral("the answer is cut off"));
}

void WebExchange::GoOn(const QByteArray& location) {
    const QUrl next = url.resolved(QUrl::fromEncoded(location, QUrl::StrictMode));
    if (location.isEmpty() || !next.isValid() || !HaveOneOrigin(url, next))
        return Fail(QStringLiteral("the server sends elsewhere"));
    if (++hops > MostHops) return Fail(QStringLiteral("the server sends in a circle"));
    if (code < 307) {
        method = "GET";
        body.clear();
    }
    url = next;
    code = 0;
    headSize = 0;
    received.clear();
    socket.blockSignals(true);
    socket.abort();
    socket.blockSignals(false);
    Connect();
}

void WebExchange::Complete() {
    silence.stop();
    Answer = WebReply{std::move(answer), code, {}};
    socket.abort();
}

void WebExchange::Fail(const QString& error) {
    if (Answer) return;
    silence.stop();
    Answer = WebReply{{}, code, error};
    socket.abort();
}

}  // namespace Tessaryn
