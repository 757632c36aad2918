#include "engine/database/FieldPath.h"

#include <QRegularExpression>

#include "engine/database/FieldAccess.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {
namespace {

Row* FindRow(const Table& table, const QString& key) {
    bool isPlace = false;
    const int place = key.toInt(&isPlace);
    if (isPlace) return place >= 0 && place < table.Count() ? &table.At(place) : nullptr;
    if (const auto id = BGId::FromText(key))
        if (Row* row = table.Find(*id)) return row;
    if (Row* row = table.Find(BGId::Of(QStringLiteral("BG_") + QLatin1String(table.Info().name), key))) return row;
    return table.FindByName(key);
}

Row& NeededRow(const Table& table, const QString& key) {
    Row* row = FindRow(table, key);
    if (!row) throw Fault(QStringLiteral("BG_%1 has no row %2").arg(QLatin1String(table.Info().name), key));
    return *row;
}

/// "[a, b]" and "(1, 2)" as their parts.
QStringList PartsOf(QString list) {
    if (list.size() >= 2 && QStringLiteral("[({").contains(list.front())) list = list.mid(1, list.size() - 2);
    QStringList parts = list.split(u',', Qt::SkipEmptyParts);
    for (QString& part : parts) part = part.trimmed();
    return parts;
}

float Number(const QString& text) {
    bool isNumber = false;
    const float number = text.toFloat(&isNumber);
    if (!isNumber) throw Fault(QStringLiteral("no number: ") + text);
    return number;
}
qint64 WholeNumber(const QString& text) {
    bool isNumber = false;
    const qint64 number = text.toLongLong(&isNumber);
    if (!isNumber) throw Fault(QStringLiteral("no whole number: ") + text);
    return number;
}
int Member(const EnumInfo& enumeration, const QString& text) {
    const EnumMember* member = enumeration.Find(text);
    if (!member) throw Fault(QStringLiteral("%1 is no %2").arg(text, QLatin1String(enumeration.name)));
    return member->value;
}

}  // namespace

FieldPath FieldPath::Find(Database& database, const QString& path) {
    static const QRegularExpression form(QStringLiteral("^(\\w+)\\[([^\\]]+)\\](?:\\.(\\w+))?$"));
    const auto parts = form.match(path);
    if (!parts.hasMatch()) throw Fault(QStringLiteral("a row is named like BG_Skill[Frostblade].f_costs, not ") + path);
    Table* table = database.Find(parts.captured(1));
    if (!table) throw Fault(QStringLiteral("there is no table ") + parts.captured(1));
    const FieldInfo* field = nullptr;
    if (parts.hasCaptured(3)) {
        field = table->Info().Find(parts.captured(3));
        if (!field) throw Fault(QStringLiteral("%1 has no field %2").arg(parts.captured(1), parts.captured(3)));
    }
    return {*table, NeededRow(*table, parts.captured(2)), field};
}

QString FieldPath::Text() const {
    if (field) {
        const QString text = TextOf(row, *field);
        const bool isQuoted = text.size() >= 2 && text.startsWith(u'"');
        return isQuoted ? text.mid(1, text.size() - 2) : text;
    }
    static const QStringList unset = {"0",      "false",     "nothing",      "[]",
                                      "(0, 0)", "(0, 0, 0)", "(0, 0, 0, 0)", BGId().Text()};
    QStringList lines{row.Id().Text()};
    for (const FieldInfo& one : table.Info().fields)
        if (const QString text = TextOf(row, one); !unset.contains(text))
            lines += QStringLiteral("f_%1 %2").arg(QLatin1String(one.name), text);
    return lines.join(u'\n');
}

void FieldPath::Set(const QString& value) const {
    if (!field) throw Fault(QStringLiteral("only a field can be set, not a row"));
    const auto put = [&]<class Value>(Value one) { ValueIn<Value>(row, *field) = std::move(one); };
    const bool isNothing = value == QLatin1String("nothing");
    const auto related = [&](const QString& key) { return &NeededRow(table.All()[field->table], key); };
    const auto numbers = [&](int count) {
        const QStringList parts = PartsOf(value);
        if (parts.size() != count) throw Fault(QStringLiteral("%1 numbers are needed, not %2").arg(count).arg(value));
        std::array<float, 4> all{};
        for (int i = 0; i < count; ++i) all[i] = Number(parts[i]);
        return all;
    };
    switch (field->kind) {
        case FieldKind::Int:
            return put(int(WholeNumber(value)));
        case FieldKind::Long:
            return put(std::int64_t(WholeNumber(value)));
        case FieldKind::Float:
            return put(Number(value));
        case FieldKind::Bool:
            if (value != QLatin1String("true") && value != QLatin1String("false"))
                throw Fault(QStringLiteral("true or false is needed, not ") + value);
            return put(value == QLatin1String("true"));
        case FieldKind::Name:
        case FieldKind::String:
        case FieldKind::LocalizedText:
            return put(isNothing ? QString() : value);
        case FieldKind::Sprite:
            return put(SpriteAddress{value});
        case FieldKind::ObjectTemplate:
            return put(TemplateAddress{value});
        case FieldKind::Id:
            return put(BGId::Parse(value));
        case FieldKind::Vector2: {
            const auto all = numbers(2);
            return put(Vector2{all[0], all[1]});
        }
        case FieldKind::Vector3: {
            const auto all = numbers(3);
            return put(Vector3{all[0], all[1], all[2]});
        }
        case FieldKind::Vector4: {
            const auto all = numbers(4);
            return put(Vector4{all[0], all[1], all[2], all[3]});
        }
        case FieldKind::IntList: {
            if (isNothing) return put(Shared<IntList>());
            IntList list;
            for (const QString& part : PartsOf(value)) list += int(WholeNumber(part));
            return put(Shared<IntList>(list));
        }
        case FieldKind::Hashtable: {
            if (field->keys != FieldKind::Int || field->values != FieldKind::Int) break;
            Hashtable<int, int> counts;
            for (const QString& part : PartsOf(value)) {
                const QStringList pair = part.split(u':');
                counts[int(WholeNumber(pair.value(0).trimmed()))] = int(WholeNumber(pair.value(1).trimmed()));
            }
            return put(Shared<Hashtable<int, int>>(counts));
        }
        case FieldKind::Enum:
            return SetMember(row, *field, Member(*field->enumeration, value));
        case FieldKind::EnumList: {
            QList<int> members;
            for (const QString& part : PartsOf(value)) members += Member(*field->enumeration, part);
            return field->members->write(&ValueIn<std::byte>(row, *field), members);
        }
        case FieldKind::Relation: {
            Row* one = isNothing ? nullptr : related(value);
            return field == table.Info().ownerLink ? table.SetOwner(row, one) : SetRelated(row, *field, one);
        }
        case FieldKind::RelationList: {
            QList<Row*> rows;
            for (const QString& part : PartsOf(value)) rows += related(part);
            return SetRows(row, *field, rows);
        }
        default:
            break;
    }
    throw Fault(QStringLiteral("f_%1 can't be set like this").arg(QLatin1String(field->name)));
}

}  // namespace Tessaryn
