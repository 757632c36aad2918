#pragma once
#include "engine/net/messages/MessageMembers.h"

class QDataStream;
class QIODevice;

namespace Tessaryn {

/// Turns what is sent into bytes.
class ISerialize {
public:
    virtual ~ISerialize() = default;
    virtual QByteArray Serialize(MessageView data) const = 0;
};

class IJsonSerialize {
public:
    virtual ~IJsonSerialize() = default;
    virtual QJsonValue SerializeObject(MessageView object) const = 0;
};

class ITextPlainSerialize {
public:
    virtual ~ITextPlainSerialize() = default;
    virtual QString SerializeText(MessageView object) const = 0;
};

class IWWWFormSerialize {
public:
    virtual ~IWWWFormSerialize() = default;
    virtual QByteArray SerializeForm(MessageView object) const = 0;
};

class IJsonDeserialize {
public:
    virtual ~IJsonDeserialize() = default;
    virtual void Deserialize(MessageSlot into, const QJsonValue& node) const = 0;
};

/// Reads what was received. Bytes that can't be read are a fault.
class IDeserialize {
public:
    virtual ~IDeserialize() = default;
    virtual void Deserialize(MessageSlot into, const QByteArray& bytes) const = 0;
    virtual void Deserialize(MessageSlot into, QIODevice& stream) const = 0;
    virtual void Deserialize(MessageSlot into, QDataStream& stream) const = 0;
    template <class T>
    T Deserialize(const QString& text) const {
        T made{};
        Deserialize(made, text.toUtf8());
        return made;
    }
};

class JsonSerialize : public IJsonSerialize, public ISerialize {
public:
    QJsonValue SerializeObject(MessageView object) const override { return object.ToJson(); }
    QByteArray Serialize(MessageView data) const override;
};

/// Reads no streams: whoever has one waits until a whole message is there.
class JsonDeserialize : public IJsonDeserialize, public IDeserialize {
public:
    using IDeserialize::Deserialize;
    void Deserialize(MessageSlot into, const QJsonValue& node) const override { into.FromJson(node); }
    void Deserialize(MessageSlot into, const QByteArray& bytes) const override;
    void Deserialize(MessageSlot into, QIODevice& stream) const override;
    void Deserialize(MessageSlot into, QDataStream& stream) const override;
};

/// "?name=Ada&level=3", from the members marked `TextPlainProperty`.
class TextPlainSerialize : public ITextPlainSerialize, public ISerialize {
public:
    QString SerializeText(MessageView object) const override;
    QByteArray Serialize(MessageView data) const override { return SerializeText(data).toUtf8(); }
};

/// "name=Ada&level=3", the body of a form with the members marked `WWWFormProperty`.
class WWWFormSerialize : public IWWWFormSerialize, public ISerialize {
public:
    QByteArray SerializeForm(MessageView object) const override;
    QByteArray Serialize(MessageView data) const override { return SerializeForm(data); }
};

}  // namespace Tessaryn
