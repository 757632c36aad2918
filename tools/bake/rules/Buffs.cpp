#include "battle/rules/components/Influence.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Effect.h"
#include "tables/BG_EffectGroup.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tables/NamedRows.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

/// A buff's behaviour: only the first group is read.
const BG_EffectGroup* GroupOf(const BG_Buff& buff) {
    return buff.f_AllEffects().value(0);
}

struct EffectList {
    const char* name;
    QList<BG_Effect*> effects;
};
/// What happens at moments of a battle, without whatever happens when the buff comes or is full.
QList<EffectList> MomentsOf(const BG_EffectGroup& group) {
    return {{"RoundStart", group.f_RoundStart()},         {"RoundEnd", group.f_RoundEnd()},
            {"OnShieldUp", group.f_OnShieldUp()},         {"OnAttack", group.f_OnAttack()},
            {"BeAttacked", group.f_BeAttacked()},         {"OnLayerAdd", group.f_OnLayerAdd()},
            {"CampRoundStart", group.f_CampRoundStart()}, {"OnGetHurt", group.f_OnGetHurt()},
            {"OnGetDebuff", group.f_OnGetDebuff()}};
}

bool IsCorrection(SkillEffectType type) {
    const int number = int(type);
    return (number >= 4 && number <= 6) || (number >= 10 && number <= 12) || (number >= 23 && number <= 25);
}

template <class Action>
void ForEachGroup(Action&& action) {
    for (const BG_Buff* buff : BG_Buff::FindEntities())
        if (const BG_EffectGroup* group = GroupOf(*buff)) action(*buff, *group);
}

// C47
void BuffsAreComplete(Findings& wrong) {
    for (const BG_Buff* buff : BG_Buff::FindEntities()) {
        if (!GroupOf(*buff)) wrong(*buff, "needs an effect group");
        if (!InfoOf(BuffType()).NameOf(int(buff->f_BuffType()))) wrong(*buff, "needs a kind: Buff, DeBuff or Ability");
        if (buff->f_BuffImage().IsEmpty() || buff->f_RoleBuffImg().IsEmpty()) wrong(*buff, "needs an icon");
    }
    ForEachGroup([&](const BG_Buff& buff, const BG_EffectGroup& group) {
        for (const EffectList& moment : MomentsOf(group))
            for (const BG_Effect* effect : moment.effects)
                if (!IsCorrection(effect->f_effectType()) && !buff.f_BuffAnimation())
                    return wrong(buff, QString("does something at %1, so it needs `looks`").arg(moment.name));
    });
}

// C48
void BuffsHaveRoomForLayers(Findings& wrong) {
    ForEachGroup([&](const BG_Buff& buff, const BG_EffectGroup& group) {
        if (group.f_maxLayer() < 1) wrong(buff, "must hold at least one layer (most)");
        if (group.f_TargetLayerNumbers() > 0 &&
            (group.f_TargetLayerNumbersEffect().isEmpty() || group.f_TargetLayerNumbersTimePoint() == TimePoints::Null))
            wrong(buff, "bursts, so it must do something then, and at a time point");
    });
}

// C49
void BuffEffectsHaveTheirNumbers(Findings& wrong) {
    ForEachGroup([&](const BG_Buff&, const BG_EffectGroup& group) {
        auto lists = MomentsOf(group);
        lists += {{"RightNow", group.f_RightNow()}, {"burst", group.f_TargetLayerNumbersEffect()}};
        for (const EffectList& list : lists)
            for (const BG_Effect* effect : list.effects) {
                if (effect->f_basic_value().x > effect->f_basic_value().y)
                    wrong(*effect, "must say its lower number first");
                const bool gives = effect->f_effectType() == SkillEffectType::Buff ||
                                   effect->f_effectType() == SkillEffectType::Debuff;
                if (gives && effect->f_buff_type().isEmpty()) wrong(*effect, "gives a buff: which?");
            }
    });
}

// C50
void NobodyIsChosenAtAMoment(Findings& wrong) {
    ForEachGroup([&](const BG_Buff&, const BG_EffectGroup& group) {
        auto lists = MomentsOf(group);
        lists.append({"burst", group.f_TargetLayerNumbersEffect()});
        for (const EffectList& list : lists)
            for (const BG_Effect* effect : list.effects) {
                const bool isCounter =
                    list.name == QLatin1String("BeAttacked") && effect->f_target() == SkillTargetType::EnemySingle;
                if (Game::Battlefield::AsksForOneRole(effect->f_target()) && !isCounter)
                    wrong(*effect, QString("nobody has chosen a target at %1").arg(list.name));
            }
    });
}

// C51
void MomentsThatNeverComeAreEmpty(Findings& wrong) {
    ForEachGroup([&](const BG_Buff& buff, const BG_EffectGroup& group) {
        if (!group.f_OnShieldUp().isEmpty() || !group.f_OnLayerAdd().isEmpty())
            wrong(buff, "OnShieldUp and OnLayerAdd never come");
        for (const BG_Effect* effect : group.f_OnGetDebuff())
            if (effect->f_effectType() != SkillEffectType::ImmuneDebuff)
                wrong(*effect, "OnGetDebuff knows nothing but ImmuneDebuff");
    });
}

// C52
void LayersAreSpentWhenTheyCanBe(Findings& wrong) {
    ForEachGroup([&](const BG_Buff& buff, const BG_EffectGroup& group) {
        const TimePoints time = group.f_CostLayerTiming();
        if (time == TimePoints::OnAttack || time == TimePoints::BeAttacked)
            wrong(buff,
                  "spends its layers at DOHarmTOEnemy, GetHurt or RoundEnd instead: other buffs can cut this moment "
                  "short");
    });
}

/// What a buff gives by merely being there, or by being full.
QList<BG_Buff*> GivenAtOnce(const BG_Buff& buff) {
    QList<BG_Buff*> given;
    if (const BG_EffectGroup* group = GroupOf(buff))
        for (const BG_Effect* effect : group->f_RightNow() + group->f_TargetLayerNumbersEffect())
            given += effect->f_buff_type();
    return given;
}
QSet<const BG_Buff*> AllGivenAtOnce(const BG_Buff& buff) {
    QSet<const BG_Buff*> all;
    QList<BG_Buff*> next = GivenAtOnce(buff);
    while (!next.isEmpty()) {
        const BG_Buff* one = next.takeFirst();
        if (all.contains(one)) continue;
        all.insert(one);
        next += GivenAtOnce(*one);
    }
    return all;
}

// C53
void NothingMultipliesOrCirclesWithoutEnd(Findings& wrong) {
    ForEachGroup([&](const BG_Buff& buff, const BG_EffectGroup& group) {
        for (const BG_Effect* effect : group.f_RightNow()) {
            const SkillEffectType type = effect->f_effectType();
            const bool isMultiplied = type == SkillEffectType::Damage || type == SkillEffectType::Curing ||
                                      type == SkillEffectType::Shield || type == SkillEffectType::Buff ||
                                      type == SkillEffectType::Debuff;
            const Vector2 range = effect->f_basic_value();
            if (isMultiplied && range.x != 1 && range.x != range.y)
                wrong(*effect, "is multiplied by its lower number once more: use one number, or 1 as the lower one");
        }
        if (AllGivenAtOnce(buff).contains(&buff)) wrong(buff, "leads back to itself without end");
    });
}

bool Stuns(const BG_Buff& buff) {
    const BG_EffectGroup* group = GroupOf(buff);
    const auto effects = group ? group->f_RoundStart() : QList<BG_Effect*>();
    return std::any_of(effects.begin(), effects.end(),
                       [](auto* effect) { return effect->f_effectType() == SkillEffectType::Vertigo; });
}

// C54
void EnemiesDontStun(Findings& wrong) {
    for (const BG_Role* enemy : Enemies())
        for (const BG_Skill* skill : SkillsOf(*enemy))
            for (const BG_EffectLevelGroup* level : skill->f_EffectLevelGroup())
                for (const BG_SkillEffectGroup* entry : level->f_SkillEffectGroup())
                    for (const BG_Buff* buff : entry->f_Buffs()) {
                        auto given = AllGivenAtOnce(*buff);
                        given.insert(buff);
                        if (std::any_of(given.begin(), given.end(), [](auto* one) { return Stuns(*one); }))
                            wrong(*entry, "would stun the main role, who plays on all the same");
                    }
}

}  // namespace

const std::vector<Rule> buffRules = {
    {47, BuffsAreComplete},
    {48, BuffsHaveRoomForLayers},
    {49, BuffEffectsHaveTheirNumbers},
    {50, NobodyIsChosenAtAMoment},
    {51, MomentsThatNeverComeAreEmpty},
    {52, LayersAreSpentWhenTheyCanBe},
    {53, NothingMultipliesOrCirclesWithoutEnd},
    {54, EnemiesDontStun},
};

}  // namespace Tessaryn::Oathvane::Baking
