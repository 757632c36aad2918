#include <array>

#include "battle/rules/RoleText.h"
#include "battle/rules/buffs/BuffRows.h"
#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/Effect.h"
#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/components/StageComponents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace {
template <std::size_t Count>
QString NameOf(const std::array<const char*, Count>& names, int value) {
    if (value >= 0 && value < static_cast<int>(Count)) return QString::fromLatin1(names[value]);
    return QString::number(value);
}
}  // namespace

namespace Enums {

QString ToText(StageState value) {
    return NameOf(std::array{"InCombat", "Victory", "Defeated"}, static_cast<int>(value));
}
QString ToText(DamageType value) {
    return NameOf(std::array{"Transfer", "Pass"}, static_cast<int>(value));
}
QString ToText(StageActions value) {
    return NameOf(std::array{"Init", "StoryFinish"}, static_cast<int>(value));
}
QString ToText(BattleUIEvent value) {
    return NameOf(std::array{"0", "RoundEnd", "Reset", "RoleReset", "BattleVictory", "BattleDefeated", "UpDateShield",
                             "UpdateAllPrediction", "DiceAnimationOver", "OurRoundReport", "EnemyRoundReport", "Over",
                             "OnBattleStatuExitClick", "ShowBattleStatuExit"},
                  static_cast<int>(value));
}

}  // namespace Enums

namespace Struct {

QString ToText(InfluenceType value) {
    return NameOf(std::array{"Damage", "Curing", "Shield", "CounterAttack", "Buff", "BuffTurn", "Purify", "Dispel",
                             "DrawCard", "DisCard", "IncreaseCost"},
                  static_cast<int>(value));
}

QString ToText(const BuffInfluence& changes) {
    QStringList parts;
    for (int i = 0; i < changes.Buff.size(); ++i)
        parts +=
            QStringLiteral("%1 %2>%3").arg(changes.Buff[i]->Name()).arg(changes.OldLayer[i]).arg(changes.NewLayer[i]);
    if (changes.BG_Skill) parts += changes.BG_Skill->Name();
    return parts.join(QLatin1Char('+'));
}

// "Damage(5:Wolf -3/-2=17 5:Wolf -3/0=14)", "Buff(1:Hero Chill 0>2)"
QString ToText(const Influence& influence) {
    QStringList parts;
    if (influence.CauseBuff)
        parts += QStringLiteral("%1 of %2:").arg(influence.CauseBuff->Name(), ToText(RoleText(influence.CauseRole)));
    for (int i = 0; i < influence.Roles.size(); ++i) {
        parts += ToText(RoleText(influence.Roles[i]));
        if (i < influence.Results.size())
            parts += QStringLiteral("%1/%2=%3")
                         .arg(influence.Results[i].x)
                         .arg(influence.Results[i].y)
                         .arg(influence.LastHp[i]);
        if (i < influence.BuffInfluences.size() && !influence.BuffInfluences[i].IsEmpty())
            parts += ToText(influence.BuffInfluences[i]);
    }
    return ToText(influence.Type) + QLatin1Char('(') + parts.join(QLatin1Char(' ')) + QLatin1Char(')');
}

QString ToText(const Prediction& prediction) {
    return QStringLiteral("%1 %2..%3x%4")
        .arg(ToText(prediction.SkillType))
        .arg(prediction.ValueRange.x)
        .arg(prediction.ValueRange.y)
        .arg(prediction.EffectCount);
}

void CalcResultInfo::BeginSegment() {
    Results.emplace_back();
    LastHp.emplace_back();
    TagerRolePos.emplace_back();
}

void CalcResultInfo::AddToSegment(const Influence& report) {
    EffectSegments.push_back(static_cast<int>(Results.size()) - 1);
    for (Redirection redirected : report.Redirected) {
        redirected.Segment = EffectSegments.back();
        redirected.Row += static_cast<int>(Results.back().size());
        Redirected.push_back(redirected);
    }
    Results.back().insert(Results.back().end(), report.Results.begin(), report.Results.end());
    LastHp.back().insert(LastHp.back().end(), report.LastHp.begin(), report.LastHp.end());
    for (const Entity* role : report.Roles)
        TagerRolePos.back().push_back(role->Get<Components::AttrComponent>().Position);
}

void CalcResultInfo::RepeatFirstSegment() {
    if (Results.empty()) return;
    isFirstRepeated = true;
    Results.push_back(Results.front());
    LastHp.push_back(LastHp.front());
    TagerRolePos.push_back(TagerRolePos.front());
}

}  // namespace Struct

namespace Components {

Effect::Effect(const BG_SkillEffectGroup& group)
    : skillEffectType(group.f_Effect() ? group.f_Effect()->f_effectType() : SkillEffectType::Null),
      valueMin(group.f_ValueMin()),
      valueMax(group.f_ValueMax()),
      percentValue(group.f_PercentValue()),
      skillTargetType(group.f_TargetType()),
      bG_Buffs(group.f_Buffs()),
      BuffType(group.f_BuffType()),
      bG_Skills(group.f_Skill()),
      skillType(group.f_SkillType()),
      count(group.f_Count()),
      OldBuff(group.f_OldBuff()),
      NewBuff(group.f_NewBuff()),
      IsConsume(group.f_IsConsume()),
      AbilityTreeName(group.f_AbilityTreeName()),
      AbilityTreeTimePoint(group.f_AbilityTreeTimePoint()) {}

Effect::Effect(const BG_Effect& row)
    : skillEffectType(row.f_effectType()),
      valueMin(static_cast<int>(row.f_basic_value().x)),
      valueMax(static_cast<int>(row.f_basic_value().y)),
      skillTargetType(row.f_target()),
      bG_Buffs(row.f_buff_type()),
      count(1) {}

std::size_t PredictionTable::Index(int position) {
    if (position < 1 || position > Positions)
        throw Fault(QStringLiteral("nobody can be aimed at in position %1").arg(position));
    return static_cast<std::size_t>(position - 1);
}

std::size_t BuffTable::PlaceOf(const BG_Buff& buff) const {
    std::size_t place = 0;
    while (place < slots.size() && slots[place].buff != &buff) ++place;
    return place;
}

int BuffTable::Layers(const BG_Buff& buff) const {
    const std::size_t place = PlaceOf(buff);
    return place < slots.size() ? slots[place].layers : 0;
}

void BuffTable::Set(BG_Buff& buff, int layers) {
    if (const std::size_t place = PlaceOf(buff); place < slots.size()) {
        slots[place].layers = layers;
    } else if (free.empty()) {
        slots.push_back({&buff, layers, MomentsOf(buff)});
    } else {
        slots[free.back()] = {&buff, layers, MomentsOf(buff)};
        free.pop_back();
    }
}

void BuffTable::Remove(const BG_Buff& buff) {
    const std::size_t place = PlaceOf(buff);
    if (place == slots.size()) return;
    slots[place] = {};
    free.push_back(place);
}

BuffTable::EntryList BuffTable::Entries() const {
    EntryList held;
    Each([&](BG_Buff& buff, int layers) { held.emplace_back(&buff, layers); });
    return held;
}

}  // namespace Components

}  // namespace Tessaryn::Oathvane::Game::Battlefield
