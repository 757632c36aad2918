#include "battle/rules/trees/Conditions.h"

#include <algorithm>

#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/skills/CalcService.h"
#include "tables/BG_ComboCount.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Conditions {

using namespace Components;
using Counter = HolyRelicCountType;

namespace {

const Components::AttrComponent* AttrOf(const Entity* role) {
    return role ? role->Find<AttrComponent>() : nullptr;
}

/// What counts the played cards of a type.
struct PlayCounters {
    SkillType type;
    Counter round, battle;
};
PlayCounters CounterOf(SkillType type) {
    static constexpr PlayCounters counters[] = {
        {SkillType::Attack, Counter::OneRoundPlayAttackCardCount, Counter::OneBattlePlayAttackCardCount},
        {SkillType::Skill, Counter::OneRoundPlaySkillCardCount, Counter::OneBattlePlaySkillCardCount},
        {SkillType::Curse, Counter::OneRoundPlayCurseCardCount, Counter::OneBattlePlayCurseCardCount},
        {SkillType::All, Counter::OneRoundPlayCardCount, Counter::OneBattlePlayCardCount},
    };
    for (const auto& counted : counters)
        if (counted.type == type) return counted;
    return {type, Counter::Null, Counter::Null};
}

bool CountIsSet(int count) {
    if (count == 0) LogError(QStringLiteral("PlayCradCount 条件配置有误！Count 不能为0！"));
    return count != 0;
}

}  // namespace

const EnumInfo& InfoOf(CompareMode) {
    static constexpr EnumMember members[] = {{"Equal", 0},    {"Unequal", 1},    {"MoreThan", 2},
                                             {"LessThan", 3}, {"NoMoreThan", 4}, {"NoLessThan", 5}};
    static constexpr EnumInfo info{"CompareMode", members};
    return info;
}

bool HPPercentCompare::Holds(BattleTreeContext& run) const {
    const AttrComponent* attr = AttrOf(run.role);
    if (!attr) return false;
    const float r = float(attr->CurrentHp) / float(attr->MaxHp);
    switch (Mode) {
        case CompareMode::Equal:
            return r == HpPercent;
        case CompareMode::Unequal:
            return r != HpPercent;
        case CompareMode::MoreThan:
            return r > HpPercent;
        case CompareMode::LessThan:
            return r < HpPercent;
        case CompareMode::NoMoreThan:
            return r <= HpPercent;
        case CompareMode::NoLessThan:
            return r >= HpPercent;
    }
    return true;
}

bool ComboTriggerCount::Holds(BattleTreeContext& run) const {
    const AttrComponent* attr = AttrOf(run.role);
    if (!attr || !attr->Mate) {
        LogError(QStringLiteral("mate都能是空！！我透"));
        return false;
    }
    for (int i = 0; const BG_ComboCount* counter = attr->Mate->f_ComboCount(i); ++i)
        if (counter->f_ComboType() == type) return counter->f_TotalCount() >= count;
    const QString name = attr->Role->f_name();
    if (attr->Mate->f_ComboCount().isEmpty())
        LogError(name + QStringLiteral("的comboCount是空！！我透"));
    else
        LogError(name + QStringLiteral("没有") + ToText(type) + QStringLiteral("类型的链接计数！！我透"));
    return false;
}

bool Timepoint::Holds(BattleTreeContext& run) const {
    const auto& latest = run.data.UpdateDataContainer;
    return latest.TimePoint == TimePoint && latest.Role == run.role;
}

bool MateDie::Holds(BattleTreeContext& run) const {
    const Entity* other = run.data.UpdateDataContainer.Role;
    return run.role && other && run.role->Has<EnemyComponent>() != other->Has<EnemyComponent>();
}

bool TargetHasDebuff::Holds(BattleTreeContext& run) const {
    const EffectComponent* effect = run.data.Calc() ? run.data.Calc()->RunningEffect() : nullptr;
    const BG_Buff* buff = BuffID.Find();
    if (!effect || effect->BeAttackers.empty() || !buff) return false;
    const auto* buffs = effect->BeAttackers.front()->Find<BuffComponent>();
    return buffs && buffs->AllBuffs.Holds(*buff);
}

bool PlayCount::Holds(BattleTreeContext& run, Counter counter, bool isRoundEndClear) const {
    if (!CountIsSet(Count)) return false;
    const int played = run.data.GetCountByType(counter);
    run.data.SendRelicCount(played, Count, isRoundEndClear, false);
    if (played == 0 || (Count != -1 && played % Count != 0)) return false;
    run.data.ClearValue(counter);
    run.data.SendRelicCount(0, Count, isRoundEndClear, false);
    return true;
}

bool OneRoundPlayCardCount::Holds(BattleTreeContext& run) const {
    return PlayCount::Holds(run, CounterOf(type).round, true);
}

bool OneBattlePlayCardCount::Holds(BattleTreeContext& run) const {
    Counter counter = CounterOf(type).battle;
    if (type == SkillType::Null && BuffType == BuffType::Buff) counter = Counter::OneBattlePlayBuffCardCount;
    if (type == SkillType::Null && BuffType == BuffType::DeBuff) counter = Counter::OneBattlePlayDebuffCardCount;
    return PlayCount::Holds(run, counter, false);
}

bool PlayCardType::Holds(BattleTreeContext& run) const {
    const auto* card = run.data.Cards() ? run.data.Cards()->GetPlayingCard() : nullptr;
    return card && card->OriginSkill->f_SkillType() == type;
}

bool IsFirstPlayCard::Holds(BattleTreeContext& run) const {
    if (!run.data.Cards()) return false;
    const auto& record = run.data.Cards()->GetPlayRecord();
    const auto* card = run.data.Cards()->GetPlayingCard();
    // Whatever its own skill has played stands behind it.
    return !record.empty() && record.front() == card && std::ranges::count(record, card) == 1;
}

bool CardTopIsOneType::Holds(BattleTreeContext& run) const {
    const auto top = run.data.Cards() ? run.data.Cards()->GetTopCards(1) : QList<BG_Skill*>();
    return !top.isEmpty() && top.first()->f_SkillType() == type;
}

bool IsAllOneTypeCard::Holds(BattleTreeContext& run) const {
    return !run.data.Cards() || run.data.Cards()->IsAllOneTypeCard(type);
}

bool HasnotOneTypeCard::Holds(BattleTreeContext& run) const {
    return !run.data.Cards() || run.data.Cards()->HasnotOneTypeCard(type);
}

bool HandCardCount::Holds(BattleTreeContext& run) const {
    return run.data.GetHandCardCount() == Count;
}

bool CurCostValue::Holds(BattleTreeContext& run) const {
    return run.data.Cards() && run.data.Cards()->GetCurCosts() == value;
}

bool TriggerCount::Holds(BattleTreeContext& run) const {
    const auto budget = run.data.GetMaxTriggerCount(type);
    if (!budget || run.data.GetCountByType(type) >= *budget) return false;
    run.data.AddValue(type, 1);
    return true;
}

bool RoundCount::Holds(BattleTreeContext& run) const {
    return CountIsSet(Count) && run.data.GetCountByType(Counter::RoundCount) == Count;
}

bool IsPlayerRoundCondition::Holds(BattleTreeContext& run) const {
    return run.data.IsPlayerRound;
}

bool MatesCount::Holds(BattleTreeContext& run) const {
    return run.data.GetMatesCount() == Count;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Conditions
