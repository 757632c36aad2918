#include "tools/bake/RowWriter.h"

#include <QRegularExpression>

#include "engine/database/FieldAccess.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/BG_Effect.h"
#include "tables/BG_KeyWords.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tools/bake/Marks.h"
#include "tools/bake/Words.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

QString NameOf(const Table& table) {
    return QString::fromLatin1(table.Info().name);
}

const FieldInfo* FieldOf(const Table& table, const QString& word) {
    const TableInfo& info = table.Info();
    if (info.kind == TableKind::Localization) return info.Find(word.toUpper());
    for (const auto& known : WordsOf(info.name).words)
        if (word == QLatin1String(known.word)) return info.Find(QString(known.field));
    const FieldInfo* field = info.Find(word);
    return field && field->kind != FieldKind::Name && field != info.ownerLink ? field : nullptr;
}

QStringList WordsFor(const Table& table) {
    QStringList words;
    for (const auto& known : WordsOf(table.Info().name).words) words += known.word;
    for (const FieldInfo& field : table.Info().fields)
        if (field.kind != FieldKind::Name && &field != table.Info().ownerLink) words += field.name;
    return words;
}

const QString& Word(const Written& value) {
    if (!value.IsWord()) throw Mistake{value.Where(), QStringLiteral("one word belongs here, not ") + value.Text()};
    return value.Word();
}

bool Flag(const Written& value) {
    const QString& word = Word(value);
    if (word == u"yes" || word == u"true") return true;
    if (word == u"no" || word == u"false") return false;
    throw Mistake{value.Where(), QStringLiteral("\"%1\" is neither yes nor no").arg(word)};
}

/// `Count` only tells how many members there are.
int Member(const EnumInfo& enumeration, const Written& value) {
    const EnumMember* found = enumeration.Find(Word(value));
    if (found && value.Word() != u"Count") return found->value;
    QStringList names;
    for (const EnumMember& member : enumeration.members) names += member.name;
    names.removeOne("Count");
    throw Mistake{value.Where(),
                  QStringLiteral("%1 has no \"%2\", only %3").arg(enumeration.name, value.Text(), names.join(", ")), 4};
}

/// A word such as `pointy-sword` is a picture of the atlas that the field takes its pictures from.
QString Address(const Table& table, const FieldInfo& field, const Written& value) {
    const QString& word = Word(value);
    const QString atlas = AtlasOf(NameOf(table), QString::fromLatin1(field.name));
    if (atlas.isEmpty() || word.isEmpty() || word.contains('.')) return word;
    return QStringLiteral("%1.spriteatlas[%2]").arg(atlas, word);
}

template <class Object, class Read>
void SetList(Row& row, const FieldInfo& field, const Written& value, Read&& read) {
    Object list;
    for (const Written& item : value.AsList()) list.append(read(item));
    ValueIn<Shared<Object>>(row, field) = std::move(list);
}

BGId Id(const Written& value) {
    const auto id = BGId::FromText(Word(value));
    if (!id) throw Mistake{value.Where(), QStringLiteral("\"%1\" is no id").arg(value.Word())};
    return *id;
}

}  // namespace

void RowWriter::Write(Row& row, Table& table, const QString& key, const Written& written,
                      std::optional<int> difficulty) {
    Fill({row, table, key, NameOf(table) + '/' + key, &row, difficulty}, written);
}

void RowWriter::Fill(const Scope& scope, const Written& written) {
    const auto set = [&](const QString& word, const Written& value) {
        const FieldInfo* field = FieldOf(scope.table, word);
        if (!field)
            throw Mistake{value.Where(), QStringLiteral("%1 has no \"%2\"%3")
                                             .arg(NameOf(scope.table), word, DidYouMean(word, WordsFor(scope.table)))};
        SetField(scope, *field, value);
    };
    // A field that nobody mentions is NULL, where there is such a member.
    for (const FieldInfo& field : scope.table.Info().fields)
        if (field.kind == FieldKind::Enum)
            if (const EnumMember* none = field.enumeration->Find(u"NULL")) SetMember(scope.row, field, none->value);
    for (const auto& usual : WordsOf(NameOf(scope.table)).usually) set(usual.field, {usual.value, written.Where()});

    for (const auto& [word, value, place] : written.Fields()) {
        try {
            if (word == u"as")
                continue;
            else if (word == u"f_name")
                scope.row.f_name(Word(value));
            else if (!value.IsNothing())
                set(word, value);
        } catch (const Mistake& mistake) {
            tell({mistake.place, book.Rows().Title(scope.row) + QStringLiteral(": ") + mistake.what, mistake.rule});
        }
    }
    if (const Written* name = written.Find(u"as")) Remember(scope, Word(*name));
}

void RowWriter::SetField(const Scope& scope, const FieldInfo& field, const Written& value) {
    Row& row = scope.row;
    switch (field.kind) {
        case FieldKind::Int:
            ValueIn<int>(row, field) = numbers.Whole(value, scope.difficulty);
            break;
        case FieldKind::Long:
            ValueIn<std::int64_t>(row, field) = numbers.Whole(value, scope.difficulty);
            break;
        case FieldKind::Float:
            ValueIn<float>(row, field) = numbers.Number(value, scope.difficulty);
            break;
        case FieldKind::Bool:
            ValueIn<bool>(row, field) = Flag(value);
            break;
        case FieldKind::String:
            ValueIn<QString>(row, field) = Address(scope.table, field, value);
            break;
        case FieldKind::LocalizedText:
            ValueIn<QString>(row, field) = Word(value);
            break;
        case FieldKind::Id:
            ValueIn<BGId>(row, field) = Id(value);
            break;
        case FieldKind::Sprite:
            ValueIn<SpriteAddress>(row, field).address = Address(scope.table, field, value);
            break;
        case FieldKind::ObjectTemplate:
            ValueIn<TemplateAddress>(row, field).address = Word(value);
            break;
        case FieldKind::Vector2: {
            const auto [x, y] = numbers.Range(value, scope.difficulty);
            ValueIn<Vector2>(row, field) = {x, y};
            break;
        }
        case FieldKind::IntList:
            SetList<IntList>(row, field, value,
                             [&](const Written& item) { return numbers.Whole(item, scope.difficulty); });
            break;
        case FieldKind::StringList:
            SetList<TextList>(row, field, value, [](const Written& item) { return Word(item); });
            break;
        case FieldKind::IdList:
            SetList<IdList>(row, field, value, [](const Written& item) { return Id(item); });
            break;
        case FieldKind::Hashtable:
            SetHashtable(scope, field, value);
            break;
        case FieldKind::Enum:
            SetMember(row, field, Member(*field.enumeration, value));
            break;
        case FieldKind::EnumList: {
            QList<int> members;
            for (const Written& item : value.AsList()) members.append(Member(*field.enumeration, item));
            field.members->write(&ValueIn<std::byte>(row, field), members);
            break;
        }
        case FieldKind::Relation:
            SetRelated(row, field, &Related(scope, field, value, QString::fromLatin1(field.name)));
            break;
        case FieldKind::RelationList:
            SetRows(row, field, RelatedRows(scope, field, value));
            break;
        case FieldKind::NestedRows:
            AddNested(scope, field, value);
            break;
        case FieldKind::Name:
        case FieldKind::ByteArray:
        case FieldKind::Vector3:
        case FieldKind::Vector4:
            throw Mistake{value.Where(), QStringLiteral("content has no say in ") + field.name};
    }
}

void RowWriter::SetHashtable(const Scope& scope, const FieldInfo& field, const Written& value) {
    if (!value.IsMap() || field.keys != FieldKind::Int)
        throw Mistake{value.Where(), QStringLiteral("%1 is written as {key: value}").arg(field.name)};
    const auto fill = [&](auto table, auto&& read) {
        for (const auto& [name, entry, place] : value.Fields()) {
            const Written key(name, place);
            table[field.enumeration ? Member(*field.enumeration, key) : numbers.Whole(key, {})] = read(entry);
        }
        ValueIn<Shared<decltype(table)>>(scope.row, field) = std::move(table);
    };
    if (field.values == FieldKind::Float)
        fill(Hashtable<int, float>(), [&](const Written& entry) { return numbers.Number(entry, scope.difficulty); });
    else if (field.values == FieldKind::String)
        fill(Hashtable<int, QString>(), [&](const Written& entry) { return Address(scope.table, field, entry); });
    else
        fill(Hashtable<int, int>(), [&](const Written& entry) { return numbers.Whole(entry, scope.difficulty); });
}

Row& RowWriter::Related(const Scope& scope, const FieldInfo& field, const Written& value, const QString& place) {
    Table& table = database[field.table];
    if (value.IsWord()) return book.Refer(table, value, scope.difficulty);
    if (!value.IsMap()) throw Mistake{value.Where(), QStringLiteral("%1 names one %2").arg(field.name, NameOf(table))};

    // A row that only this one needs is written where it is used.
    const QString key = scope.path + '/' + place;
    Written written = value;
    forms.WriteOut(NameOf(table), key, written);
    Row& row = book.Make(table, key, key, book.Rows().Title(scope.row) + QStringLiteral(", ") + place, value.Where());
    Fill({row, table, key, key, scope.root, scope.difficulty}, written);
    if (table.Info().kind == TableKind::Localization) texts.push_back({row, scope.row, scope.table, scope.root});
    return row;
}

QList<Row*> RowWriter::RelatedRows(const Scope& scope, const FieldInfo& field, const Written& value) {
    static const QRegularExpression copies("^(.+) x([0-9]+)$");
    Table& table = database[field.table];
    QList<Row*> rows;
    for (const Written& item : value.AsList()) {
        const QString word = item.IsWord() ? item.Word() : QString();
        if (word.startsWith(QLatin1String("all "))) {
            const QList<Row*> tagged = book.Tagged(table, word.mid(4));
            if (tagged.isEmpty())
                throw Mistake{item.Where(), QStringLiteral("no %1 is in \"%2\"").arg(NameOf(table), word.mid(4)), 1};
            rows += tagged;
        } else if (const auto found = copies.match(word); found.hasMatch())
            rows += QList<Row*>(found.captured(2).toInt(),
                                &book.Refer(table, item.Says(found.captured(1)), scope.difficulty));
        else
            rows += &Related(scope, field, item, QStringLiteral("%1 %2").arg(field.name).arg(rows.size() + 1));
    }
    return rows;
}

void RowWriter::AddNested(const Scope& owner, const FieldInfo& field, const Written& value) {
    const Table& table = database[field.table];
    const TableWords& words = WordsOf(NameOf(table));
    if (value.IsList()) {
        int place = 0;
        for (const Written& item : value.Items()) AddNestedRow(owner, field, QString::number(++place), {}, item);
        return;
    }
    if (!value.IsMap() || value.Fields().empty())
        throw Mistake{value.Where(), QStringLiteral("%1 holds rows").arg(field.name)};
    if (FieldOf(table, value.Fields()[0].name)) return AddNestedRow(owner, field, QStringLiteral("1"), {}, value);

    for (const auto& [key, inner, place] : value.Fields()) {
        Written row = inner;
        if (words.pairKey) {
            // The second of the pair may be a table itself.
            if (!inner.IsMap() || inner.Fields().empty() || !FieldOf(table, inner.Fields()[0].name)) {
                row = Written::Map(place);
                row.Set(words.pairValue, inner);
            }
            row.Set(words.pairKey, {key, place});
        }
        AddNestedRow(owner, field, key, words.pairKey ? QString() : key, row);
    }
}

void RowWriter::AddNestedRow(const Scope& owner, const FieldInfo& field, const QString& key, const QString& name,
                             Written written) {
    Table& table = database[field.table];
    if (!written.IsMap())
        throw Mistake{written.Where(), QStringLiteral("a row is written as fields with their values")};
    forms.WriteOut(NameOf(table), owner.key + '/' + key, written);

    const auto add = [&](std::optional<int> difficulty, bool isForAll) {
        const QString own = isForAll ? KeyFor(key, difficulty) : key;
        const QString place = QStringLiteral("%1 %2").arg(field.name, own);
        const QString ownKey = owner.key + '/' + own;
        Row& row = book.Make(table, ownKey, name, book.Rows().Title(owner.row) + QStringLiteral(", ") + place,
                             written.Where());
        table.SetOwner(row, &owner.row);
        Fill({row, table, ownKey, owner.path + '/' + place, owner.root, difficulty}, written);
    };
    const char* differing = WordsOf(NameOf(table)).difficulty;
    if (!differing) return add(owner.difficulty, false);
    const FieldInfo& field_ = *table.Info().Find(QString(differing));
    if (const Written* difficulty = written.Find(differing))
        return add(Member(*field_.enumeration, *difficulty), false);
    for (int i = 0; i < Numbers::difficulties; ++i) {
        written.Set(differing, written.Says(ToText(GameDifficulty(i))));
        add(i, true);
    }
}

void RowWriter::Remember(const Scope& scope, const QString& name) {
    Amount amount;
    if (&scope.table == &BG_SkillEffectGroup::OwnTable()) {
        const auto& entry = static_cast<const BG_SkillEffectGroup&>(scope.row);
        amount = {std::abs(entry.f_ValueMin()), std::abs(entry.f_ValueMax()), entry.f_Count()};
    } else if (&scope.table == &BG_Effect::OwnTable()) {
        const Vector2 range = static_cast<const BG_Effect&>(scope.row).f_basic_value();
        amount = {std::abs(int(range.x)), std::abs(int(range.y)), 1};
    }
    amounts[scope.root][name] = amount;
}

void RowWriter::FillMarks() {
    for (const WrittenText& written : texts) FillMarks(written);
    texts.clear();
}

void RowWriter::FillMarks(const WrittenText& written) {
    const QHash<QString, Amount> known = amounts.value(written.root);
    QList<Row*> keywords;
    const auto fill = [&](QString& text, const QString& (BG_BuffLocalization::*nameOf)() const) {
        const Marks marks{.number = [&](const QString& name) -> std::optional<QString> {
                              const auto amount = known.find(name.section('.', 0, 0));
                              if (amount == known.end()) return {};
                              if (name.endsWith(QLatin1String(".count"))) return QString::number(amount->times);
                              if (amount->least == amount->most) return QString::number(amount->least);
                              return QStringLiteral("%1-%2").arg(amount->least).arg(amount->most);
                          },
                          .keyword = [&](const QString& key) -> std::optional<QString> {
                              auto* keyword = static_cast<BG_KeyWords*>(book.Find(BG_KeyWords::OwnTable(), key));
                              if (!keyword || !keyword->f_Name()) return {};
                              if (!keywords.contains(keyword)) keywords.append(keyword);
                              return (keyword->f_Name()->*nameOf)();
                          }};
        QString mistake;
        text = marks.Fill(text, mistake);
        if (!mistake.isEmpty())
            tell({book.Rows().Where(written.text), book.Rows().Title(written.text) + QStringLiteral(": ") + mistake});
    };
    const TableInfo& info = BG_BuffLocalization::OwnTable().Info();  // all localization tables are alike
    fill(ValueIn<QString>(written.text, *info.Find(u"CN")), &BG_BuffLocalization::f_CN);
    fill(ValueIn<QString>(written.text, *info.Find(u"EN")), &BG_BuffLocalization::f_EN);

    for (const FieldInfo& field : written.ownerTable.Info().fields)
        if (field.kind == FieldKind::RelationList && field.table == BG_KeyWords::OwnTable().Number()) {
            QList<Row*> all = RowsIn(written.owner, field);
            for (Row* keyword : keywords)
                if (!all.contains(keyword)) all.append(keyword);
            SetRows(written.owner, field, all);
        }
}

}  // namespace Tessaryn::Oathvane::Baking
