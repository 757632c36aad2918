#include <QRegularExpression>

#include "tables/Enums.h"
#include "tools/bake/forms/ShortForms.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

/// What stands behind the name of an effect: `{Damage: 7}`, `{Debuff: Burn 2}`, `{ShieldTimes: 2}`.
enum class Says {
    Amount,
    BuffAndAmount,
    Factor,
    BuffAndFactor,
    CardType,
    Cards,
    BuffKindAndFactor,
    OldAndNew,
    Tree,
    Nothing
};

struct EffectWords {
    SkillEffectType type;
    Says says;
    bool isForEnemies = false;  ///< whom it is for, unless written
};

const EffectWords* FindEffect(const QString& word) {
    using enum SkillEffectType;
    static const EffectWords effects[] = {
        {Damage, Says::Amount, true},
        {RealDamage, Says::Amount, true},
        {ShieldDamage, Says::Nothing, true},
        {DrawCardsDamage, Says::Factor, true},
        {PercentRealDamage, Says::Factor, true},
        {ReduceShield, Says::Amount, true},
        {Debuff, Says::BuffAndAmount, true},
        {Dispel, Says::Amount, true},
        {BuffChange, Says::OldAndNew, true},
        {BuffLayerTimes, Says::BuffAndFactor, true},
        {BuffTypeLayerTimes, Says::BuffKindAndFactor, true},
        {SkillEffectType::Buff, Says::BuffAndAmount},
        {Curing, Says::Amount},
        {SkillEffectType::Shield, Says::Amount},
        {ShieldTimes, Says::Factor},
        {GetShieldByDamage, Says::Nothing},
        {SelfDamage, Says::Amount},
        {RealSelfDamage, Says::Amount},
        {Purify, Says::Amount},
        {DrawCard, Says::Amount},
        {DisCard, Says::Amount},
        {IncreaseCost, Says::Amount},
        {DrawAndPlayCard, Says::Amount},
        {DrawLimite, Says::Amount},
        {UseAndCostReduce, Says::Amount},
        {ConsumeHandCard, Says::Amount},
        {ReShuffleDraw, Says::Nothing},
        {GetCardBySkillType, Says::CardType},
        {ChangeOneTypeCardCost, Says::CardType},
        {ConsumeOneTypeCardOnPlayed, Says::CardType},
        {ConsumeOneTypeHandCard, Says::CardType},
        {ConsumeNotOneTypeHandCard, Says::CardType},
        {GetCardBySkill, Says::Cards},
        {GetCardBySkillPoolRandom, Says::Cards},
        {SkillEffectType::Ability, Says::Tree},
    };
    for (const EffectWords& effect : effects)
        if (word == ToText(effect.type)) return &effect;
    return nullptr;
}

/// "5-9 * fury" is two numbers that grow alike.
void SetAmount(Written& entry, const Written& amount) {
    static const QRegularExpression range("^(-?[0-9]+)-(-?[0-9]+)( \\* \\w+)?$");
    const auto found = range.match(amount.Word());
    entry.Set("ValueMin", found.hasMatch() ? amount.Says(found.captured(1) + found.captured(3)) : amount);
    entry.Set("ValueMax", found.hasMatch() ? amount.Says(found.captured(2) + found.captured(3)) : amount);
}

const Written* EffectOf(const Written& entry, const EffectWords*& effect) {
    for (const auto& field : entry.Fields())
        if (const EffectWords* found = FindEffect(field.name)) {
            effect = found;
            return &field.value;
        }
    return nullptr;
}

SkillTargetType TargetOf(const Written& entry, const EffectWords& effect) {
    const Written* to = entry.Find("to");
    if (!to) return effect.isForEnemies ? SkillTargetType::EnemySingle : SkillTargetType::Self;
    const EnumMember* member = InfoOf(SkillTargetType()).Find(to->Word());
    if (!member) throw Mistake{to->Where(), QStringLiteral("nobody is called \"%1\"").arg(to->Word()), 4};
    return SkillTargetType(member->value);
}

/// A level lists the kinds of its effects, and looks like them. Relics know by "Buff" that it gives buffs or debuffs.
void WriteOutLevel(Written& level, ShortForms& forms) {
    Written* does = level.Find("does");
    if (!does || !does->IsList()) throw Mistake{level.Where(), QStringLiteral("needs a list of what it does")};
    std::vector<Written> kinds;
    const auto list = [&](const Written& where, SkillEffectType kind) {
        for (const Written& listed : kinds)
            if (listed.Word() == ToText(kind)) return;
        kinds.push_back(where.Says(ToText(kind)));
    };
    std::vector<SkillLooks::Step> steps;
    for (Written& entry : does->Items()) {
        if (entry.IsWord()) {  // an effect that needs no number: `[ShieldDamage]`
            Written alone = Written::Map(entry.Where());
            alone.Set(entry.Word(), {});
            entry = alone;
        }
        const EffectWords* effect = nullptr;
        const Written* amount = EffectOf(entry, effect);
        if (!amount) continue;
        list(entry, effect->type);
        if (effect->type == SkillEffectType::Debuff) list(entry, SkillEffectType::Buff);
        const Written* times = entry.Find("times");
        steps.push_back({effect->type, TargetOf(entry, *effect), times ? times->Word().toInt() : 1,
                         effect->says == Says::BuffAndAmount ? BuffAnd(*amount).first.Word() : QString()});
    }
    level.Set("Effects", Written::List(kinds, does->Where()));
    const Written look = level.Take(u"looks");
    level.Set("SkillAnimation2", level.Says(forms.looks.For(steps, look.Word(), level.Where())));
}

}  // namespace

std::pair<Written, Written> BuffAnd(const Written& value) {
    const QString& word = value.Word();
    const qsizetype blank = word.indexOf(' ');
    if (blank < 0) return {value, value.Says("1")};
    return {value.Says(word.left(blank)), value.Says(word.mid(blank + 1))};
}

void WriteOutSkillEffect(Written& row, const QString& key, ShortForms& forms) {
    const EffectWords* effect = nullptr;
    const Written* found = EffectOf(row, effect);
    if (!found) {
        if (row.Find("Effect")) return;
        throw Mistake{row.Where(), QStringLiteral("there is no such effect: %1").arg(row.Text())};
    }
    const QString name = ToText(effect->type);
    const Written value = row.Take(name);
    row.Set("Effect", row.Says(name));
    if (!row.Find("to"))
        row.Set("to", row.Says(ToText(effect->isForEnemies ? SkillTargetType::EnemySingle : SkillTargetType::Self)));
    if (const Written amount = row.Take(u"amount"); !amount.IsNothing()) SetAmount(row, amount);
    switch (effect->says) {
        case Says::Amount:
            SetAmount(row, value);
            break;
        case Says::BuffAndAmount: {
            const auto [buff, layers] = BuffAnd(value);
            row.Set("Buffs", buff);
            SetAmount(row, layers);
            break;
        }
        case Says::Factor:
            row.Set("PercentValue", value);
            break;
        case Says::BuffAndFactor: {
            const auto [buff, factor] = BuffAnd(value);
            row.Set("Buffs", buff);
            row.Set("PercentValue", factor);
            break;
        }
        case Says::BuffKindAndFactor: {
            const auto [kind, factor] = BuffAnd(value);
            row.Set("BuffType", kind);
            row.Set("PercentValue", factor);
            break;
        }
        case Says::OldAndNew: {
            const QStringList buffs = value.Word().split(" to ");
            if (buffs.size() != 2) throw Mistake{value.Where(), QStringLiteral("BuffChange reads \"Burn to Ash\"")};
            row.Set("OldBuff", value.Says(buffs[0]));
            row.Set("NewBuff", value.Says(buffs[1]));
            if (!row.Find("factor")) row.Set("factor", value.Says("1"));
            break;
        }
        case Says::CardType:
            row.Set("SkillType", value);
            break;
        case Says::Cards:
            row.Set("Skill", value);
            break;
        case Says::Tree:
            row.Set("AbilityTreeName", value.IsWord() ? value : forms.AddTree(key.section('/', 0, 0), value));
            row.Set("AbilityTreeTimePoint", row.Take(u"when"));
            break;
        case Says::Nothing:
            break;
    }
}

void WriteOutSkill(Written& row, const QString& key, ShortForms& forms) {
    if (Written does = row.Take(u"does"); !does.IsNothing()) {
        Written level = Written::Map(does.Where());
        level.Set("does", std::move(does));
        if (const Written looks = row.Take(u"looks"); !looks.IsNothing()) level.Set("looks", looks);
        row.Set("levels", Written::List({level}, level.Where()));
    }
    Written* levels = row.Find("levels");
    if (!levels) throw Mistake{row.Where(), QStringLiteral("does nothing")};

    // One chosen target serves the whole card.
    QString aim = ToText(SkillTargetType::Self);
    for (Written& level : levels->Items()) {
        WriteOutLevel(level, forms);
        for (const Written& entry : level.Find("does")->Items()) {
            const EffectWords* effect = nullptr;
            if (!EffectOf(entry, effect)) continue;
            const SkillTargetType target = TargetOf(entry, *effect);
            if (target == SkillTargetType::EnemySingle)
                aim = ToText(target);
            else if (target == SkillTargetType::OurSingle || target == SkillTargetType::OurMatesSingle)
                aim = ToText(SkillTargetType::OurSingle);
        }
    }
    if (!row.Find("aim")) row.Set("aim", row.Says(aim));

    // Cards have a cost. Mates and enemies pay nothing for what they do, and it is shown on dark plates.
    if (Written* icon = row.Find("icon"); icon && !icon->Word().contains('.')) {
        const Written* type = row.Find("type");
        const char* atlas = !row.Find("cost")                  ? "RoleSkillIcon"
                            : type && type->Word() == u"Curse" ? "CurseIcon"
                                                               : "SkillIcon";
        row.Set("icon", icon->Says(QStringLiteral("%1.spriteatlas[%2]").arg(QLatin1String(atlas), icon->Word())));
    }
    if (const Written tree = row.Take(u"decides"); !tree.IsNothing()) row.Set("tree", forms.AddTree(key, tree));

    // What happens to the card itself stands in its last line.
    const Written* words = row.Find("words");
    Written* text = row.Find("text");
    if (!words || !text || !text->IsMap()) return;
    QStringList marks;
    for (const Written& word : words->AsList()) marks += QStringLiteral("{key %1}").arg(word.Word());
    for (auto& language : text->Fields())
        language.value = language.value.Says(language.value.Word() + '\n' + marks.join(' '));
}

}  // namespace Tessaryn::Oathvane::Baking
