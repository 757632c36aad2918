#pragma once
#include <QJsonArray>
#include <QJsonObject>
#include <QMap>
#include <limits>
#include <type_traits>
#include <utility>

#include "engine/kernel/Log.h"

namespace Tessaryn {

/// Where a member travels when its message isn't sent as JSON, which has all of them.
enum MemberPlace {
    TextPlainProperty = 1,  ///< in the query string
    WWWFormProperty = 2,    ///< in the form
};

class MessageMembers;

/// What lists its members, and so can travel:
///
///     struct Login {
///         QString Name;
///         qint64 Id = 0;
///         void Describe(MessageMembers& members) { members("name", Name, TextPlainProperty)("id", Id); }
///     };
template <class T>
concept Described = requires(T value, MessageMembers& members) {
    value.Describe(members);
};

/// Visits the members of a message, for whoever reads or writes it. A member may be a number, a truth, a text, an
/// enumeration, a list, a `QMap<QString, …>`, or what has members itself.
class MessageMembers {
public:
    template <class Value>
    MessageMembers& operator()(const char* name, Value& value, int places = 0);

    struct Property {
        QString Name;
        QString Value;
    };

private:
    friend class MessageView;
    friend class MessageSlot;
    template <class Value>
    static QJsonValue Written(const Value& value);
    template <class Value>
    static void Read(const QJsonValue& from, Value& value);
    template <class Value>
    static void ReadNumber(const QJsonValue& from, Value& value);
    static Fault Misfit(const char* wanted) { return Fault(QStringLiteral("expected ") + QLatin1String(wanted)); }
    static QString AsText(const QJsonValue& value);

    const QJsonObject* source = nullptr;  // when reading
    QJsonObject object;                   // when writing
    int wanted = 0;                       // when only the members of one place are asked for
    QList<Property> properties;
};

/// Anything that can be sent, as serializers see it. It must outlive this.
class MessageView {
public:
    template <class T>
    requires(!std::is_same_v<T, MessageView>) MessageView(const T& value)
        : value(&value),
          toJson([](const void* from) { return MessageMembers::Written(*static_cast<const T*>(from)); }),
          list([](const void* from, MessageMembers& members) {
              // A description serves both directions; here it changes nothing.
              if constexpr (Described<T>) const_cast<T*>(static_cast<const T*>(from))->Describe(members);
          }) {}

    QJsonValue ToJson() const { return toJson(value); }
    /// The members that travel there, in the order in which they are described.
    QList<MessageMembers::Property> Properties(MemberPlace place) const;

private:
    const void* value;
    QJsonValue (*toJson)(const void*);
    void (*list)(const void*, MessageMembers&);
};

/// Where something received goes. What the sender leaves out stays as it is, and what nobody here knows is skipped.
class MessageSlot {
public:
    template <class T>
    requires(!std::is_same_v<T, MessageSlot>) MessageSlot(T& value)
        : value(&value),
          fromJson([](const QJsonValue& from, void* into) { MessageMembers::Read(from, *static_cast<T*>(into)); }) {}

    /// A fault when it doesn't fit.
    void FromJson(const QJsonValue& from) const { fromJson(from, value); }

private:
    void* value;
    void (*fromJson)(const QJsonValue&, void*);
};

template <class Value>
MessageMembers& MessageMembers::operator()(const char* name, Value& value, int places) {
    if (source) {
        const auto found = source->constFind(QLatin1String(name));
        if (found == source->constEnd()) return *this;
        try {
            Read(*found, value);
        } catch (const Fault& misfit) {
            throw Fault(QStringLiteral("\"%1\": %2").arg(QLatin1String(name), QString::fromUtf8(misfit.what())));
        }
    } else if (wanted == 0)
        object.insert(QLatin1String(name), Written(value));
    else if (places & wanted)
        properties += {QString::fromLatin1(name), AsText(Written(value))};
    return *this;
}

template <class Value>
QJsonValue MessageMembers::Written(const Value& value) {
    if constexpr (Described<Value>) {
        MessageMembers members;
        const_cast<Value&>(value).Describe(members);
        return members.object;
    } else if constexpr (std::is_enum_v<Value>)
        return Written(static_cast<std::underlying_type_t<Value>>(value));
    else if constexpr (std::is_same_v<Value, bool> || std::is_floating_point_v<Value>)
        return value;
    else if constexpr (std::is_integral_v<Value>) {
        // JSON has no larger numbers that every reader keeps exactly.
        if (!std::in_range<qint64>(value)) return QString::number(value);
        return qint64(value);
    } else if constexpr (requires { value.toStdMap(); }) {
        QJsonObject map;
        for (auto entry = value.begin(); entry != value.end(); ++entry) map.insert(entry.key(), Written(entry.value()));
        return map;
    } else if constexpr (std::is_convertible_v<const Value&, QJsonValue>)
        return value;
    else {
        QJsonArray list;
        for (const auto& one : value) list.append(Written(one));
        return list;
    }
}

template <class Value>
void MessageMembers::Read(const QJsonValue& from, Value& value) {
    if (from.isNull() || from.isUndefined()) return;
    if constexpr (std::is_same_v<Value, QJsonValue>)
        value = from;
    else if constexpr (Described<Value>) {
        if (!from.isObject()) throw Misfit("an object");
        const QJsonObject object = from.toObject();
        MessageMembers members;
        members.source = &object;
        value.Describe(members);
    } else if constexpr (std::is_enum_v<Value>) {
        auto number = static_cast<std::underlying_type_t<Value>>(value);
        ReadNumber(from, number);
        value = static_cast<Value>(number);
    } else if constexpr (std::is_same_v<Value, bool>) {
        if (!from.isBool()) throw Misfit("true or false");
        value = from.toBool();
    } else if constexpr (std::is_arithmetic_v<Value>)
        ReadNumber(from, value);
    else if constexpr (std::is_same_v<Value, QString>) {
        if (!from.isString()) throw Misfit("a text");
        value = from.toString();
    } else if constexpr (requires { value.toStdMap(); }) {
        if (!from.isObject()) throw Misfit("an object");
        const QJsonObject object = from.toObject();
        value.clear();
        for (auto entry = object.begin(); entry != object.end(); ++entry) Read(entry.value(), value[entry.key()]);
    } else {
        if (!from.isArray()) throw Misfit("a list");
        const QJsonArray list = from.toArray();
        value.clear();
        for (const auto& one : list) {
            typename Value::value_type item{};
            Read(one, item);
            value.push_back(std::move(item));
        }
    }
}

template <class Value>
void MessageMembers::ReadNumber(const QJsonValue& from, Value& value) {
    if constexpr (std::is_floating_point_v<Value>) {
        if (!from.isDouble()) throw Misfit("a number");
        value = static_cast<Value>(from.toDouble());
    } else {
        if constexpr (std::is_same_v<Value, quint64>) {
            bool isNumber = false;
            const quint64 large = from.toString().toULongLong(&isNumber);
            if (isNumber) {
                value = large;
                return;
            }
        }
        const qint64 number = from.toInteger(-1);
        // Two different substitutes tell that there is a whole number.
        if (number != from.toInteger(1) || !std::in_range<Value>(number)) throw Misfit("a whole number that fits");
        value = static_cast<Value>(number);
    }
}

}  // namespace Tessaryn
