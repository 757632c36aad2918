#include "engine/database/FieldAccess.h"

#include <cstring>

namespace Tessaryn {
namespace {

QString Show(const QString& text) {
    return text.isNull() ? QStringLiteral("nothing") : QLatin1Char('"') + text + QLatin1Char('"');
}
QString Show(int value) {
    return QString::number(value);
}
QString Show(float value) {
    return QString::number(value);
}
QString Show(const BGId& id) {
    return id.Text();
}
QString Show(const Row* row) {
    if (!row) return QStringLiteral("nothing");
    return row->Name().isEmpty() ? row->Id().Text() : row->Name();
}

template <class List, class ShowOne>
QString ShowAll(const List& list, ShowOne&& show) {
    QStringList parts;
    for (const auto& part : list) parts += show(part);
    return QLatin1Char('[') + parts.join(QLatin1String(", ")) + QLatin1Char(']');
}
template <class Object>
QString ShowList(const Shared<Object>& list) {
    return list ? ShowAll(*list, [](const auto& part) { return Show(part); }) : QStringLiteral("nothing");
}

QString ShowMember(const EnumInfo* enumeration, int member) {
    const char* name = enumeration ? enumeration->NameOf(member) : nullptr;
    return name ? QString::fromLatin1(name) : QString::number(member);
}

template <class Key, class Value>
QString ShowTable(const Row& row, const FieldInfo& field) {
    const auto& table = ValueIn<Shared<Hashtable<Key, Value>>>(row, field);
    if (!table) return QStringLiteral("nothing");
    QStringList parts;
    for (const auto& [key, value] : *table) {
        QString name;
        if constexpr (std::is_same_v<Key, int>)
            name = ShowMember(field.enumeration, key);
        else
            name = Show(key);
        parts += name + QLatin1String(": ") + Show(value);
    }
    return QLatin1Char('{') + parts.join(QLatin1String(", ")) + QLatin1Char('}');
}

QString ShowVector(std::initializer_list<float> parts) {
    QStringList texts;
    for (float part : parts) texts += Show(part);
    return QLatin1Char('(') + texts.join(QLatin1String(", ")) + QLatin1Char(')');
}

}  // namespace

int MemberIn(const Row& row, const FieldInfo& field) {
    int member;
    std::memcpy(&member, &ValueIn<std::byte>(row, field), sizeof member);
    return member;
}

void SetMember(Row& row, const FieldInfo& field, int member) {
    std::memcpy(&ValueIn<std::byte>(row, field), &member, sizeof member);
}

Row* RelatedIn(const Row& row, const FieldInfo& field) {
    void* related;
    std::memcpy(&related, &ValueIn<std::byte>(row, field), sizeof related);
    return AsRow(related);
}

void SetRelated(Row& row, const FieldInfo& field, Row* related) {
    void* pointer = related;
    std::memcpy(&ValueIn<std::byte>(row, field), &pointer, sizeof pointer);
}

QList<Row*> RowsIn(const Row& row, const FieldInfo& field) {
    const void* list = &ValueIn<std::byte>(row, field);
    QList<Row*> rows;
    for (int i = 0, count = field.rows->count(list); i < count; ++i) rows.append(field.rows->at(list, i));
    return rows;
}

void SetRows(Row& row, const FieldInfo& field, const QList<Row*>& rows) {
    field.rows->assign(&ValueIn<std::byte>(row, field), rows.constData(), rows.size());
}

QString TextOf(const Row& row, const FieldInfo& field) {
    switch (field.kind) {
        case FieldKind::Name:
        case FieldKind::String:
        case FieldKind::LocalizedText:
            return Show(ValueIn<QString>(row, field));
        case FieldKind::Int:
            return Show(ValueIn<int>(row, field));
        case FieldKind::Long:
            return QString::number(ValueIn<std::int64_t>(row, field));
        case FieldKind::Float:
            return Show(ValueIn<float>(row, field));
        case FieldKind::Bool:
            return ValueIn<bool>(row, field) ? QStringLiteral("true") : QStringLiteral("false");
        case FieldKind::Id:
            return Show(ValueIn<BGId>(row, field));
        case FieldKind::Vector2: {
            const auto& v = ValueIn<Vector2>(row, field);
            return ShowVector({v.x, v.y});
        }
        case FieldKind::Vector3: {
            const auto& v = ValueIn<Vector3>(row, field);
            return ShowVector({v.x, v.y, v.z});
        }
        case FieldKind::Vector4: {
            const auto& v = ValueIn<Vector4>(row, field);
            return ShowVector({v.x, v.y, v.z, v.w});
        }
        case FieldKind::Sprite:
            return Show(ValueIn<SpriteAddress>(row, field).address);
        case FieldKind::ObjectTemplate:
            return Show(ValueIn<TemplateAddress>(row, field).address);
        case FieldKind::ByteArray: {
            const auto& bytes = ValueIn<Shared<QByteArray>>(row, field);
            return bytes ? QString::fromLatin1(bytes->toHex()) : QStringLiteral("nothing");
        }
        case FieldKind::IntList:
            return ShowList(ValueIn<Shared<IntList>>(row, field));
        case FieldKind::StringList:
            return ShowList(ValueIn<Shared<TextList>>(row, field));
        case FieldKind::IdList:
            return ShowList(ValueIn<Shared<IdList>>(row, field));
        case FieldKind::Hashtable:
            if (field.keys == FieldKind::Id) return ShowTable<BGId, int>(row, field);
            if (field.values == FieldKind::Float) return ShowTable<int, float>(row, field);
            if (field.values == FieldKind::String) return ShowTable<int, QString>(row, field);
            return ShowTable<int, int>(row, field);
        case FieldKind::Enum:
            return ShowMember(field.enumeration, MemberIn(row, field));
        case FieldKind::EnumList:
            return ShowAll(field.members->read(&ValueIn<std::byte>(row, field)),
                           [&](int member) { return ShowMember(field.enumeration, member); });
        case FieldKind::Relation:
            return Show(Present(RelatedIn(row, field)));
        case FieldKind::RelationList:
        case FieldKind::NestedRows:
            return ShowAll(RowsIn(row, field), [](const Row* one) { return Show(one); });
    }
    return {};
}

}  // namespace Tessaryn
