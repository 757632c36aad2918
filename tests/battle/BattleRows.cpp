#include "tests/battle/BattleRows.h"

#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "run/team/MateActionGroups.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_Effect.h"
#include "tables/BG_EffectGroup.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_InitBuffs.h"
#include "tables/BG_Random.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tables/BG_StageConfig.h"
#include "tables/BG_UltimateConfig.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace {

template <class Class>
Class& Named(const QString& name) {
    Class& row = Class::NewEntity();
    row.f_name(name);
    return row;
}

SkillTargetType AimOf(const Deeds& deeds) {
    const SkillTargetType first = deeds.empty() ? SkillTargetType::Null : deeds.front().on;
    return first == SkillTargetType::OurMatesSingle ? SkillTargetType::OurSingle : first;
}

BG_Effect& EffectOfBuff(const Deed& deed) {
    BG_Effect& effect = BG_Effect::NewEntity();
    effect.f_effectType(deed.does);
    effect.f_target(deed.on);
    effect.f_buff_type(deed.buffs);
    const float x = deed.factor != 0 ? deed.factor : static_cast<float>(deed.amount);
    effect.f_basic_value({x, deed.most ? static_cast<float>(*deed.most) : x});
    return effect;
}

QList<BG_Effect*> EffectsOfBuff(const Deeds& deeds) {
    QList<BG_Effect*> effects;
    for (const Deed& deed : deeds) effects += &EffectOfBuff(deed);
    return effects;
}

}  // namespace

BG_Skill& NewSkill(const QString& name, const Deeds& deeds, const CardTraits& traits) {
    BG_Skill& skill = Named<BG_Skill>(name);
    skill.f_costs(traits.costs);
    skill.f_SkillType(traits.type);
    skill.f_CardType(traits.keywords);
    skill.f_SkillTargetType(AimOf(deeds));
    if (!traits.tree.isNull()) skill.f_TreeName(traits.tree);
    BG_EffectLevelGroup& level = BG_EffectLevelGroup::NewEntity(skill);
    for (const Deed& deed : deeds) {
        BG_Effect& kind = BG_Effect::NewEntity();
        kind.f_effectType(deed.does);
        if (deed.does == SkillEffectType::Buff) level.f_Effects_Add(&kind);
        BG_SkillEffectGroup& group = BG_SkillEffectGroup::NewEntity(level);
        group.f_Effect(&kind);
        group.f_TargetType(deed.on);
        group.f_ValueMin(deed.amount);
        group.f_ValueMax(deed.most.value_or(deed.amount));
        group.f_Count(deed.hits);
        group.f_PercentValue(deed.factor);
        group.f_Buffs(deed.buffs);
        group.f_BuffType(deed.kind);
        group.f_OldBuff(deed.from);
        group.f_NewBuff(deed.into);
        group.f_Skill(deed.skills);
        group.f_SkillType(deed.type);
        group.f_IsConsume(deed.consumes);
        group.f_AbilityTreeName(deed.tree);
        group.f_AbilityTreeTimePoint(deed.at);
    }
    return skill;
}

BG_Buff& NewBuff(const QString& name, const BuffTraits& traits) {
    BG_EffectGroup& group = BG_EffectGroup::NewEntity();
    group.f_maxLayer(traits.most);
    group.f_CostLayerTiming(traits.spendsAt);
    group.f_CostLayerType(traits.spends);
    group.f_RightNow(EffectsOfBuff(traits.rightNow));
    group.f_OnAttack(EffectsOfBuff(traits.onAttack));
    group.f_BeAttacked(EffectsOfBuff(traits.beAttacked));
    group.f_RoundStart(EffectsOfBuff(traits.roundStart));
    group.f_RoundEnd(EffectsOfBuff(traits.roundEnd));
    group.f_CampRoundStart(EffectsOfBuff(traits.campRoundStart));
    group.f_OnGetHurt(EffectsOfBuff(traits.getHurt));
    group.f_OnGetDebuff(EffectsOfBuff(traits.getDebuff));
    group.f_TargetLayerNumbers(traits.turnsAt);
    group.f_TargetLayerNumbersTimePoint(traits.turnsAt ? traits.turnsWhen : TimePoints::Null);
    group.f_TargetLayerNumbersEffect(EffectsOfBuff(traits.turnsInto));

    BG_Buff& buff = Named<BG_Buff>(name);
    buff.f_BuffType(traits.type);
    buff.f_Priority(traits.priority);
    buff.f_AllEffects_Add(&group);
    return buff;
}

BG_Role& NewRole(const QString& name, int hitPoints, const QList<BG_Skill*>& skills, const RoleTraits& traits) {
    BG_Role& role = Named<BG_Role>(name);
    role.f_NpcType(traits.type);
    role.f_BasicRole(&BG_BasicRole::NewEntity());
    role.f_ComboTreeName(traits.comboTree);
    role.f_ComboCheckTime(traits.comboAt);
    role.f_ComboCountType(traits.counts);
    BG_RoleGrow& growth = BG_RoleGrow::NewEntity(role);
    growth.f_Level(1);
    growth.f_HP(hitPoints);
    for (const auto& [buff, layers] : traits.buffs) {
        BG_InitBuffs& first = BG_InitBuffs::NewEntity(growth);
        first.f_Buff(buff);
        first.f_Layer(layers);
    }
    const auto addGroup = [&](const QList<BG_Skill*>& actions, int weight) {
        BG_ActionTemplate& sequence = BG_ActionTemplate::NewEntity();
        sequence.f_Skills(actions);
        BG_RealActionGroups& group = BG_RealActionGroups::NewEntity(growth);
        group.f_Actions(&sequence);
        group.f_Weight(weight);
    };
    if (traits.weights.empty()) addGroup(skills, 100);
    for (std::size_t i = 0; i < traits.weights.size(); ++i) addGroup({skills[i]}, traits.weights[i]);
    return role;
}

void BeginRun(const QString& seed) {
    GameDatabase().Clear();
    BG_SystemData& system = BG_SystemData::NewEntity();
    system.f_DefaultDifficulty(GameDifficulty::Easy);
    BG_GameConfig& config = BG_GameConfig::NewEntity();
    BG_UltimateConfig& rage = BG_UltimateConfig::NewEntity(config);
    rage.f_RoundRage(10);
    rage.f_InjuredToRage(50);
    BG_StageConfig& tomorrow = BG_StageConfig::NewEntity();
    tomorrow.f_Dates(3);

    BG_Player& player = BG_Player::NewEntity();
    BG_BasicData& basic = BG_BasicData::NewEntity(player);
    basic.f_Date(2);
    basic.f_Cost(3);
    BG_Role& hero = Named<BG_Role>(QStringLiteral("Hero"));
    hero.f_BasicRole(&BG_BasicRole::NewEntity());
    basic.f_MainRole(&hero);
    BG_Stage::NewEntity(player);
    BG_Random::NewEntity(player).f_OriginalSeed(seed);
    Services::RandomService::UpdataDaySeeds(2);
    SetHero(100, {});
    SetUltimate(UltimateType::IncreaseEnergy, 100);
    BG_Buff::NewEntity(BuffRows::OnOneRope);
}

void SetHero(int hitPoints, const QList<BG_Skill*>& deck) {
    BG_BasicData& basic = Run::BasicData();
    basic.f_MaxHp(hitPoints);
    basic.f_CurHp(hitPoints);
    basic.f_Skill(deck);
}

void SetUltimate(UltimateType type, int rage) {
    BG_UltimateSkill& ultimate = BG_UltimateSkill::NewEntity();
    ultimate.f_Type(type);
    ultimate.f_Rage(rage);
    Run::BasicData().f_MainRole()->f_UltimateSkill(&ultimate);
}

BG_Mates& AddMate(BG_Role& role, int position) {
    BG_Mates& mate = BG_Mates::NewEntity(Run::Player());
    mate.f_Role(&role);
    mate.f_Level(1);
    mate.f_MaxHp(role.f_RoleGrow().front()->f_HP());
    mate.f_CurHP(mate.f_MaxHp());
    mate.f_MatesStatus(MatesStatus::GoToBattle);
    mate.f_Position(position);
    for (const ComboType type : {ComboType::SelfCombo, role.f_ComboCountType()})
        BG_ComboCount::NewEntity(mate).f_ComboType(type);
    Project::Services::MakeActionGroups(mate);
    return mate;
}

void SetEnemies(const QList<BG_Role*>& enemies, const QList<BG_Role*>& lentPartners) {
    BG_EnemyGroup& group = BG_EnemyGroup::NewEntity();
    group.f_Enemy(enemies);
    group.f_Mate(lentPartners);
    Run::Stage().f_CurStage(group.Id());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
