#pragma once
#include "engine/net/http/HttpMessages.h"
#include "engine/net/messages/Crypto.h"
#include "engine/net/messages/Serializers.h"

namespace Tessaryn {

/// How requests and answers are written as text.
class IHttpProtocol {
public:
    virtual ~IHttpProtocol() = default;
    virtual QString EncodeMessage(const HttpRequestContent& message) const = 0;
    /// A fault when the text can't be read.
    virtual void Decode(const QString& text, HttpResponseContent& into) const = 0;
    template <class T>
    DefaultHttpResponseMessage<T> DecodeMessage(const QString& text) const {
        DefaultHttpResponseMessage<T> message;
        Decode(text, message);
        return message;
    }
};

/// Serialized, then encrypted. What a cipher makes is no text, and travels as Base64.
class HttpProtocol : public IHttpProtocol {
public:
    HttpProtocol(const ISerialize& serialize, const IDeserialize& deserialize, const ICrypto& crypto)
        : Serialize(serialize), Deserialize(deserialize), Crypto(crypto) {}
    QString EncodeMessage(const HttpRequestContent& message) const override;
    void Decode(const QString& text, HttpResponseContent& into) const override;

protected:
    const ISerialize& Serialize;
    const IDeserialize& Deserialize;
    const ICrypto& Crypto;
};

/// JSON both ways.
class DefaultHttpProtocol : public HttpProtocol {
public:
    DefaultHttpProtocol(const JsonSerialize& serialize, const JsonDeserialize& deserialize, const ICrypto& crypto)
        : HttpProtocol(serialize, deserialize, crypto) {}
};

/// A query string, which nobody encrypts; JSON comes back.
class TextPlainHttpProtocol : public HttpProtocol {
public:
    TextPlainHttpProtocol(const TextPlainSerialize& serialize, const JsonDeserialize& deserialize,
                          const ICrypto& crypto)
        : HttpProtocol(serialize, deserialize, crypto) {}
    QString EncodeMessage(const HttpRequestContent& message) const override;
};

}  // namespace Tessaryn
