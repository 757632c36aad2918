#pragma once
#include "engine/net/messages/MessageMembers.h"

namespace Tessaryn {

/// A request failed, or its answer can't be read. `ErrorCode` is that of the web server; 0 when none answered.
class HttpException : public Fault {
public:
    HttpException(const QString& message, int code, const QString& module = {})
        : Fault(message), ErrorCode(code), Module(module) {}
    int ErrorCode;
    QString Module;  ///< the part of the server that was asked
};

/// The server refused; `ErrorCode` is the one in its answer.
class HttpMessageException : public HttpException {
    using HttpException::HttpException;
};

/// What every request tells, whatever it carries.
class HttpRequestContent {
public:
    virtual ~HttpRequestContent() = default;
    /// The part of the server that is asked: "login".
    virtual QString Module() const = 0;
    QString Path() const { return u'/' + Module(); }
    virtual MessageView View() const = 0;

    /// A refusal is not handed to the error handler. It is thrown all the same.
    bool IgnoreError = false;
};

/// A request with its data:
///
///     struct LoginRequest : HttpRequestMessage<Login> {
///         QString Module() const override { return "login"; }
///     };
template <class T>
class HttpRequestMessage : public HttpRequestContent {
public:
    MessageView View() const override { return Data; }
    T Data{};
};

/// What every answer tells, whatever it carries.
class HttpResponseContent {
public:
    virtual ~HttpResponseContent() = default;
    virtual bool IsOK() const = 0;
    virtual QString ErrorMessage() const = 0;
    virtual int ErrorCode() const = 0;
    virtual MessageSlot Slot() = 0;
};

template <class TResponse, class TData>
class HttpResponseMessage : public HttpResponseContent {
public:
    virtual const TData& Data() const = 0;
    MessageSlot Slot() override { return Response; }

    QMap<int, QString> errorMessages;  ///< by code, in place of the server's own words
    TResponse Response{};
};

/// The server's record. One without a code is no answer.
template <class T>
struct HttpResponseData {
    int code = -1;
    QString msg;
    T data{};
    void Describe(MessageMembers& members) { members("code", code)("msg", msg)("data", data); }
};

/// The answer of a server that says 0 when all is well.
template <class T>
class DefaultHttpResponseMessage : public HttpResponseMessage<HttpResponseData<T>, T> {
public:
    bool IsOK() const override { return this->Response.code == 0; }
    QString ErrorMessage() const override { return this->errorMessages.value(ErrorCode(), this->Response.msg); }
    int ErrorCode() const override { return this->Response.code; }
    const T& Data() const override { return this->Response.data; }
};

}  // namespace Tessaryn
