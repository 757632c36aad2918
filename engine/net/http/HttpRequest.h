#pragma once
#include "engine/net/http/ErrorHandles.h"
#include "engine/net/http/HttpProtocol.h"
#include "engine/net/http/WebClient.h"

namespace Tessaryn {

/// A server that is asked, again and again:
///
///     const Profile profile = co_await server.Post<Profile>(LoginRequest(…));
///
/// Each task sends when it is awaited; dropping it ends the request. What goes wrong is told to the error handler
/// first, and then thrown as an `HttpException`.
class IHttpRequest : public std::enable_shared_from_this<IHttpRequest> {
public:
    virtual ~IHttpRequest() = default;

    QMap<QString, QString> Header;
    QString Url;  ///< "http://…" unless it is changed to "https://…"

    template <class TData, class Message>
    Task<TData> Post(Message message) {
        return Ask<TData>(&IHttpRequest::AskByPost, std::move(message), weak_from_this().lock());
    }
    template <class TData, class Message>
    Task<TData> Get(Message message) {
        return Ask<TData>(&IHttpRequest::AskByGet, std::move(message), weak_from_this().lock());
    }

protected:
    virtual Task<> AskByPost(const HttpRequestContent& message, HttpResponseContent& response) = 0;
    virtual Task<> AskByGet(const HttpRequestContent& message, HttpResponseContent& response) = 0;

private:
    using Way = Task<> (IHttpRequest::*)(const HttpRequestContent&, HttpResponseContent&);
    /// The server is kept, since another may take its place before the task is awaited.
    template <class TData, class Message>
    Task<TData> Ask(Way way, Message message, std::shared_ptr<IHttpRequest>) {
        DefaultHttpResponseMessage<TData> response;
        co_await (this->*way)(message, response);
        co_return response.Data();
    }
};

/// Sends its messages as JSON.
class HttpRequest : public IHttpRequest {
public:
    HttpRequest(const QString& ip, int port, const IHttpProtocol& protocol, IErrorHandle& errorHandle, WebClient& web);

protected:
    Task<> AskByPost(const HttpRequestContent& message, HttpResponseContent& response) override;
    Task<> AskByGet(const HttpRequestContent& message, HttpResponseContent& response) override;

    enum class Refusal { Logged, Quiet };
    /// Fills the response, or tells and throws what is wrong with it.
    void Read(const WebReply& reply, const HttpRequestContent& message, HttpResponseContent& response,
              Refusal refusal) const;

    const IHttpProtocol& protocol;
    IErrorHandle& errorHandle;
    WebClient& web;

private:
    QString Decode(const WebReply& reply, HttpResponseContent& response) const;
};

/// Sends its messages as query strings.
class TextPlainHttpRequest : public HttpRequest {
public:
    TextPlainHttpRequest(const QString& ip, int port, const IHttpProtocol& protocol, IErrorHandle& errorHandle,
                         WebClient& web);

protected:
    Task<> AskByPost(const HttpRequestContent& message, HttpResponseContent& response) override;
    /// What is asked stands in the address, and the body is empty.
    Task<> Send(QString address, const HttpRequestContent& message, HttpResponseContent& response);
};

class HttpRequestFactory {
public:
    HttpRequestFactory(const DefaultHttpProtocol& protocol, HttpErrorHandle& errorHandle, WebClient& web)
        : protocol(protocol), errorHandle(errorHandle), web(web) {}
    std::shared_ptr<HttpRequest> operator()(const QString& ip, int port) const {
        return std::make_shared<HttpRequest>(ip, port, protocol, errorHandle, web);
    }

private:
    const DefaultHttpProtocol& protocol;
    HttpErrorHandle& errorHandle;
    WebClient& web;
};

class TextPlainHttpRequestFactory {
public:
    TextPlainHttpRequestFactory(const TextPlainHttpProtocol& protocol, HttpErrorHandle& errorHandle, WebClient& web)
        : protocol(protocol), errorHandle(errorHandle), web(web) {}
    std::shared_ptr<TextPlainHttpRequest> operator()(const QString& ip, int port) const {
        return std::make_shared<TextPlainHttpRequest>(ip, port, protocol, errorHandle, web);
    }

private:
    const TextPlainHttpProtocol& protocol;
    HttpErrorHandle& errorHandle;
    WebClient& web;
};

}  // namespace Tessaryn
