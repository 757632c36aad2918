#include "engine/net/http/HttpRequest.h"

#include <QHostAddress>

namespace Tessaryn {

namespace {

constexpr int LongestLine = 1000;

QString HostOf(const QString& ip) {
    const bool isIPv6 = QHostAddress(ip).protocol() == QAbstractSocket::IPv6Protocol;
    return isIPv6 ? u'[' + ip + u']' : ip;
}

}  // namespace

HttpRequest::HttpRequest(const QString& ip, int port, const IHttpProtocol& protocol, IErrorHandle& errorHandle,
                         WebClient& web)
    : protocol(protocol), errorHandle(errorHandle), web(web) {
    Url = QStringLiteral("http://%1:%2").arg(HostOf(ip)).arg(port);
    Header[QStringLiteral("Content-Type")] = QStringLiteral("application/json");
}

Task<> HttpRequest::AskByPost(const HttpRequestContent& message, HttpResponseContent& response) {
    const QByteArray body = protocol.EncodeMessage(message).toUtf8();
    const WebReply reply = co_await web.Post(Url + message.Path(), Header, body);
    Read(reply, message, response, Refusal::Logged);
}

Task<> HttpRequest::AskByGet(const HttpRequestContent& message, HttpResponseContent& response) {
    const WebReply reply = co_await web.Get(Url + message.Path(), Header);
    Read(reply, message, response, Refusal::Quiet);
}

/// Fills the response. Says why it can't, or nothing.
QString HttpRequest::Decode(const WebReply& reply, HttpResponseContent& response) const {
    if (!reply.IsComplete()) return reply.Error;
    try {
        protocol.Decode(QString::fromUtf8(reply.Body), response);
        return {};
    } catch (const Fault& unreadable) {
        return QStringLiteral("the answer can't be read: ") + QString::fromUtf8(unreadable.what());
    }
}

void HttpRequest::Read(const WebReply& reply, const HttpRequestContent& message, HttpResponseContent& response,
                       Refusal refusal) const {
    const QString trouble = Decode(reply, response);
    if (!trouble.isEmpty()) {
        const HttpException error(trouble, reply.Code, message.Module());
        errorHandle.Handle(error);
        throw error;
    }
    if (response.IsOK()) return;
    if (refusal == Refusal::Logged)
        LogError((QStringLiteral("HttpRequest Response: ") + QString::fromUtf8(reply.Body)).left(LongestLine));
    const HttpMessageException error(response.ErrorMessage(), response.ErrorCode(), message.Module());
    if (!message.IgnoreError) errorHandle.Handle(error);
    throw error;
}

TextPlainHttpRequest::TextPlainHttpRequest(const QString& ip, int port, const IHttpProtocol& protocol,
                                           IErrorHandle& errorHandle, WebClient& web)
    : HttpRequest(ip, port, protocol, errorHandle, web) {
    Header[QStringLiteral("Content-Type")] = QStringLiteral("text/plain");
}

Task<> TextPlainHttpRequest::AskByPost(const HttpRequestContent& message, HttpResponseContent& response) {
    return Send(Url + message.Path() + protocol.EncodeMessage(message), message, response);
}

Task<> TextPlainHttpRequest::Send(QString address, const HttpRequestContent& message, HttpResponseContent& response) {
    const WebReply reply = co_await web.Post(address, Header, {});
    Read(reply, message, response, Refusal::Logged);
}

}  // namespace Tessaryn
