#include "tests/tables/InventedRows.h"

#include "engine/database/FieldAccess.h"

namespace Tessaryn {
namespace {

template <class Value>
void Put(Row& row, const FieldInfo& field, Value value) {
    ValueIn<Value>(row, field) = std::move(value);
}

}  // namespace

QString InventedRows::Text() {
    static const QStringList texts = {
        QString(), "", "Frostblade", QStringLiteral("寒霜之刃"), "a\nb \"c\"", QString(QChar(0xd800))};
    return texts[Roll(texts.size())];
}

Row* InventedRows::SomeRow(int table) {
    Table& related = database[table];
    return related.Count() == 0 || Roll(4) == 0 ? nullptr : &related.At(Roll(related.Count()));
}

void InventedRows::Add(Table& table, int count) {
    for (int i = 0; i < count; ++i) {
        Row& row = table.Create();
        Invent(table, row);
        const int owner = table.Info().owner;
        if (owner >= 0 && database[owner].Count() > 0)
            table.SetOwner(row, &database[owner].At(Roll(database[owner].Count())));
    }
}

void InventedRows::Invent(Table& table, Row& row) {
    for (const FieldInfo& field : table.Info().fields) {
        const auto fill = [&](auto list, auto make) {
            for (int i = Roll(4); i > 0; --i) list.append(make());
            return list;
        };
        const auto number = [&] { return Roll(2'000'000) - 1'000'000; };
        const auto member = [&] {
            return field.enumeration->members[Roll(int(field.enumeration->members.size()))].value;
        };
        switch (field.kind) {
            case FieldKind::Name:
            case FieldKind::String:
            case FieldKind::LocalizedText:
                Put(row, field, Text());
                break;
            case FieldKind::Int:
                Put(row, field, number());
                break;
            case FieldKind::Long:
                Put(row, field, std::int64_t(random()));
                break;
            case FieldKind::Float:
                Put(row, field, float(number()) / 7);
                break;
            case FieldKind::Bool:
                Put(row, field, Roll(2) == 1);
                break;
            case FieldKind::Id:
                Put(row, field, SomeId());
                break;
            case FieldKind::Vector2:
                Put(row, field, Vector2{float(number()), 0.1f});
                break;
            case FieldKind::Vector3:
                Put(row, field, Vector3{float(number()), 0.1f, 3});
                break;
            case FieldKind::Vector4:
                Put(row, field, Vector4{float(number()), 0.1f, 3, 4});
                break;
            case FieldKind::Sprite:
                Put(row, field, SpriteAddress{Text()});
                break;
            case FieldKind::ObjectTemplate:
                Put(row, field, TemplateAddress{Text()});
                break;
            case FieldKind::Enum:
                SetMember(row, field, member());
                break;
            case FieldKind::EnumList:
                field.members->write(&ValueIn<std::byte>(row, field), fill(QList<int>(), member));
                break;
            case FieldKind::ByteArray:
                if (Roll(4)) Put(row, field, Shared(fill(QByteArray(), [&] { return char(Roll(256)); })));
                break;
            case FieldKind::IntList:
                if (Roll(4)) Put(row, field, Shared(fill(IntList(), number)));
                break;
            case FieldKind::StringList:
                if (Roll(4)) Put(row, field, Shared(fill(TextList(), [&] { return Text(); })));
                break;
            case FieldKind::IdList:
                if (Roll(4)) Put(row, field, Shared(fill(IdList(), [&] { return SomeId(); })));
                break;
            case FieldKind::Hashtable: {
                if (!Roll(4)) break;
                const int key = field.enumeration ? member() : number();
                if (field.keys == FieldKind::Id)
                    Put(row, field, Shared(Hashtable<BGId, int>{{SomeId(), number()}, {SomeId(), 0}}));
                else if (field.values == FieldKind::Float)
                    Put(row, field, Shared(Hashtable<int, float>{{key, 0.57f}}));
                else if (field.values == FieldKind::String)
                    Put(row, field, Shared(Hashtable<int, QString>{{key, Text()}}));
                else
                    Put(row, field, Shared(Hashtable<int, int>{{key, number()}}));
                break;
            }
            case FieldKind::Relation:
                if (&field != table.Info().ownerLink) SetRelated(row, field, SomeRow(field.table));
                break;
            case FieldKind::RelationList: {
                QList<Row*> rows;
                for (int i = Roll(4); i > 0; --i)
                    if (Row* one = SomeRow(field.table)) rows += {one, one};
                SetRows(row, field, rows);
                break;
            }
            case FieldKind::NestedRows:
                break;
        }
    }
}

QString ToText(const Table& table) {
    QStringList lines;
    for (Row* row : table.Rows()) {
        QString line = row->Id().Text();
        for (const FieldInfo& field : table.Info().fields)
            line += QLatin1Char(' ') + QLatin1String(field.name) + QLatin1Char('=') + TextOf(*row, field);
        lines += line;
    }
    return lines.join(QLatin1Char('\n'));
}

}  // namespace Tessaryn
