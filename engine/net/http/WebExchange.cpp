#include "engine/net/http/WebExchange.h"

#include <algorithm>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr qint64 ReadAtOnce = 1 << 20;
constexpr int MostHops = 5;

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
    : method(method),
      url(address, QUrl::StrictMode),
      headers(Written(given)),
      body(body),
      mostBytes(limits.Bytes),
      answer(mostBytes) {
    socket.setReadBufferSize(ReadAtOnce);
    silence.setSingleShot(true);
    silence.setInterval(limits.Silence);

    const auto on = [this](auto&& signal, auto& from, auto work) {
        QObject::connect(&from, signal, &socket, [work](auto&&...) { Guarded("web request", work); });
    };
    on(&QSslSocket::connected, socket, [this] {
        if (url.scheme() == QLatin1String("http")) Write();
    });
    on(&QSslSocket::encrypted, socket, [this] { Write(); });
    on(&QSslSocket::readyRead, socket, [this] { Read(); });
    on(&QSslSocket::disconnected, socket, [this] { End(); });
    on(&QSslSocket::bytesWritten, socket, [this] { silence.start(); });
    on(&QSslSocket::errorOccurred, socket, [this] {
        if (socket.error() != QSslSocket::RemoteHostClosedError) Fail(socket.errorString());
    });
    on(&QTimer::timeout, silence, [this] { Fail(QStringLiteral("the server has gone silent")); });
    Connect();
}

WebExchange::~WebExchange() {
    socket.disconnect();
    socket.abort();
}

// ---------------------------------------------------------------- asking

void WebExchange::Connect() {
    const bool isWeb = url.scheme() == QLatin1String("http") || url.scheme() == QLatin1String("https");
    if (!url.isValid() || !isWeb || url.host().isEmpty()) return Fail(QStringLiteral("no web address"));
    answer = WebAnswer(mostBytes);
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

// ---------------------------------------------------------------- the answer

void WebExchange::Read() {
    while (!Answer && socket.bytesAvailable() > 0) {
        silence.start();
        answer.Take(socket.read(ReadAtOnce));
        if (answer.IsOver()) Finish();
    }
}

void WebExchange::End() {
    Read();
    if (Answer) return;
    answer.End();
    Finish();
}

void WebExchange::Finish() {
    if (!answer.Error.isEmpty()) return Fail(answer.Error);
    if (answer.Code >= 300) return GoOn();
    silence.stop();
    Answer = WebReply{std::move(answer.Body), answer.Code, {}};
    socket.abort();
}

void WebExchange::GoOn() {
    const QUrl next = url.resolved(QUrl::fromEncoded(answer.Location, QUrl::StrictMode));
    if (answer.Location.isEmpty() || !next.isValid() || !HaveOneOrigin(url, next))
        return Fail(QStringLiteral("the server sends elsewhere"));
    if (++hops > MostHops) return Fail(QStringLiteral("the server sends in a circle"));
    if (answer.Code < 307) {
        method = "GET";
        body.clear();
    }
    url = next;
    socket.blockSignals(true);
    socket.abort();
    socket.blockSignals(false);
    Connect();
}

void WebExchange::Fail(const QString& error) {
    if (Answer) return;
    silence.stop();
    Answer = WebReply{{}, answer.Code, error};
    socket.abort();
}

}  // namespace Tessaryn
