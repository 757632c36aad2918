#pragma once
#include <QString>
#include <QStringList>
#include <concepts>
#include <type_traits>
#include <typeinfo>

namespace Tessaryn {

/// "tessaryn::…::CardAction" of a C++ type, as people write it: with "::" between the parts.
QString TypeName(const std::type_info& type);
template <class T>
const QString& TypeName() {
    static const QString name = TypeName(typeid(T));
    return name;
}

/// An event as one line for people: its name, then its fields. An event says what it holds in
///
///     void Tell(EventText& text) const { text("Role", Role)("TimePoint", TimePoint); }
///
/// and a type of its own becomes text by a free function `QString ToText(const T&)` beside it.
class EventText {
public:
    template <class Event>
    static QString Of(const Event& event) {
        EventText text;
        if constexpr (requires { event.Tell(text); }) event.Tell(text);
        const QString& full = TypeName<Event>();
        const QString name =
            full.mid(full.lastIndexOf(QLatin1String("::")) + (full.contains(QLatin1String("::")) ? 2 : 0));
        return text.fields.isEmpty() ? name : name + QLatin1Char(' ') + text.fields.join(QLatin1Char(' '));
    }

    template <class Value>
    EventText& operator()(const char* name, const Value& value) {
        fields += QLatin1String(name) + QLatin1Char('=') + Text(value);
        return *this;
    }

    template <class Value>
    static QString Text(const Value& value) {
        if constexpr (requires {
                          { ToText(value) } -> std::convertible_to<QString>;
                      })
            return ToText(value);
        else if constexpr (std::is_same_v<Value, bool>)
            return value ? QStringLiteral("true") : QStringLiteral("false");
        else if constexpr (std::is_enum_v<Value>)
            return QString::number(static_cast<long long>(value));
        else if constexpr (std::is_arithmetic_v<Value>)
            return QString::number(value);
        else if constexpr (std::is_convertible_v<const Value&, QString>)
            return QLatin1Char('"') + QString(value) + QLatin1Char('"');
        else if constexpr (std::is_pointer_v<Value>) {
            if constexpr (std::is_function_v<std::remove_pointer_t<Value>> ||
                          std::is_void_v<std::remove_pointer_t<Value>>)
                return value ? QStringLiteral("set") : QStringLiteral("none");
            else
                return value ? Text(*value) : QStringLiteral("none");
        } else if constexpr (requires {
                                 value.begin();
                                 value.end();
                             }) {
            QStringList parts;
            for (const auto& part : value) parts += Text(part);
            return QLatin1Char('[') + parts.join(QLatin1Char(',')) + QLatin1Char(']');
        } else
            return QStringLiteral("…");
    }

private:
    QStringList fields;
};

}  // namespace Tessaryn
