#include <QRegularExpression>

#include "tables/Enums.h"
#include "tools/bake/forms/ShortForms.h"

namespace Tessaryn::Oathvane::Baking {

using namespace Project::Database;

/// `{Damage: 2, to: EnemyAll}`, `{Buff: Might 1}`: what a buff does. It does it to its bearer unless it says otherwise.
void WriteOutEffect(Written& row, const QString&, ShortForms&) {
    const EnumInfo& types = InfoOf(SkillEffectType());
    for (const auto& [word, value, place] : row.Fields()) {
        if (!types.Find(word)) continue;
        const Written type(word, place);
        Written amount = row.Take(word);
        if (type.Word() == u"Buff" || type.Word() == u"Debuff") {
            const auto [buff, layers] = BuffAnd(amount);
            row.Set("buff_type", buff);
            amount = layers;
        }
        row.Set("effectType", type);
        if (!amount.IsNothing()) row.Set("basic_value", amount);
        if (!row.Find("target") && !row.Find("to")) row.Set("target", type.Says(ToText(SkillTargetType::Self)));
        return;
    }
}

/// A buff's behaviour is a row of its own, which people write as part of the buff.
void WriteOutBuff(Written& row, const QString&, ShortForms&) {
    if (const Written icon = row.Take(u"icon"); icon.IsWord()) {
        const Written* kind = row.Find("kind");
        const QString atlas = !kind || kind->Word() == u"Buff" ? "Buff"
                              : kind->Word() == u"DeBuff"      ? "Debuff"
                                                               : "Ability";
        const Written picture = icon.Says(QStringLiteral("%1.spriteatlas[%2]").arg(atlas, icon.Word()));
        row.Set("BuffImage", picture);
        row.Set("RoleBuffImg", picture);
    }
    Written group = Written::Map(row.Where());
    for (const char* moment :
         {"RoundStart", "RoundEnd", "OnAttack", "BeAttacked", "CampRoundStart", "RightNow", "OnGetHurt", "OnGetDebuff"})
        if (const Written effects = row.Take(moment); !effects.IsNothing()) group.Set(moment, effects);

    const Written most = row.Take(u"most");
    group.Set("maxLayer", most.IsNothing() ? row.Says("99") : most);

    if (const Written spends = row.Take(u"spends"); spends.IsWord()) {
        static const QRegularExpression form("^(one|half|all) at (\\w+)$");
        const auto found = form.match(spends.Word());
        if (!found.hasMatch()) throw Mistake{spends.Where(), QStringLiteral("spends one, half or all at a time point")};
        const QString much = found.captured(1);
        group.Set("CostLayerType", spends.Says(much == u"one" ? "Single" : much == u"half" ? "Half" : "All"));
        group.Set("CostLayerTiming", spends.Says(found.captured(2)));
    }
    // `bursts: {at: 10, when: OnLayerAdd, does: {Damage: 30}}`
    if (Written bursts = row.Take(u"bursts"); bursts.IsMap()) {
        group.Set("TargetLayerNumbers", bursts.Take(u"at"));
        group.Set("TargetLayerNumbersTimePoint", bursts.Take(u"when"));
        group.Set("TargetLayerNumbersEffect", bursts.Take(u"does"));
    }
    if (!row.Find("AllEffects")) row.Set("AllEffects", group);
}

}  // namespace Tessaryn::Oathvane::Baking
