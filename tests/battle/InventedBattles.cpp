#include "tests/battle/InventedBattles.h"

#include "battle/rules/trees/BattleTrees.h"
#include "engine/trees/source/TreeSource.h"
#include "run/Run.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_HolyRelic.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using Does = SkillEffectType;
using On = SkillTargetType;
using Type = SkillType;

void InventedBattles::Invent(std::uint64_t seed) {
    random.Seed(seed);
    BeginRun(QString::number(seed));
    Run::BasicData().f_Date(2 + Roll(20));
    buffs.clear();
    debuffs.clear();
    cards.clear();
    InventBuffs();

    for (int i = 0; i < 12; ++i) cards += &InventSkill(QStringLiteral("Card%1").arg(i), true);
    QList<BG_Skill*> deck;
    for (int i = 5 + Roll(15); i > 0; --i) deck += cards[Roll(int(cards.size()))];
    SetHero(30 + Roll(90), deck);
    SetUltimate(UltimateType(Roll(12)), 10 + Roll(60));
    Run::BasicData().f_Rage(Roll(60));

    for (int place = 2; place <= 4; ++place) {
        if (Roll(2)) continue;
        QList<BG_Skill*> skills;
        for (int i = 0; i < 3; ++i) skills += &InventSkill(QStringLiteral("Mate%1%2").arg(place).arg(i), false);
        const auto counts = OneOf<ComboType>(
            {ComboType::UseHandCard, ComboType::DrawCard, ComboType::CostUse, ComboType::MainRoleGetDamage});
        const QString tree = QStringLiteral("Combo%1").arg(place);
        const TreeSource source{BattleTreeTasks(), {}, {}};
        battles.Get<Project::Services::BattleTrees>().Add(source.Read(
            tree, YAML::Load(QStringLiteral(
                                 "{all: [{ComboTriggerCount: {type: %1, count: %2}}, {ChangeAIAction: {Level: %3}}]}")
                                 .arg(ToText(counts))
                                 .arg(2 + Roll(5))
                                 .arg(Roll(2) ? "Junior" : "Senior")
                                 .toStdString())));
        AddMate(NewRole(QStringLiteral("Mate%1").arg(place), 10 + Roll(50), skills,
                        {.weights = {100, 0, 0},
                         .comboTree = tree + ".asset",
                         .comboAt = TimePoints(Roll(26)),
                         .counts = counts}),
                place);
    }
    QList<BG_Role*> enemies, lent;
    for (int i = 1 + Roll(Roll(4) ? 4 : 9); i > 0; --i) enemies += &InventEnemy(i);
    if (Roll(4) == 0) lent += &NewRole("Lent", 30, {&InventSkill("Help", false)});
    SetEnemies(enemies, lent);
    InventRelics();
}

void InventedBattles::InventBuffs() {
    const auto amount = [&] { return 1 + Roll(4); };
    const auto spends = [&] {
        return OneOf<TimePoints>({TimePoints::Null, TimePoints::RoundEnd, TimePoints::RoundStart, TimePoints::GetHurt,
                                  TimePoints::CampRoundStart, TimePoints::DOHarmTOEnemy});
    };
    const auto add = [&](const QString& name, BuffTraits traits) -> BG_Buff& {
        traits.priority = Roll(3);
        traits.most = 1 + Roll(20);
        if (traits.spendsAt == TimePoints::Null) traits.spendsAt = spends();
        traits.spends = CostLayerType(Roll(3));
        BG_Buff& buff = NewBuff(name, traits);
        (traits.type == BuffType::DeBuff ? debuffs : buffs) += &buff;
        return buff;
    };
    add("Might", {.onAttack = {{.does = Does::DamageCorrection, .amount = amount(), .on = On::Self}}});
    add("Weak", {.type = BuffType::DeBuff,
                 .onAttack = {{.does = Does::DamagePercentCorrection, .on = On::Self, .factor = -0.25f}}});
    add("Frail", {.type = BuffType::DeBuff,
                  .beAttacked = {{.does = Does::DamagePercentCorrection, .on = On::Self, .factor = 0.5f}}});
    add("Steel", {.beAttacked = {{.does = Does::DamageCorrectionTo, .amount = 1, .on = On::Self}}});
    add("Thorns", {.beAttacked = {{.amount = amount(), .on = On::EnemySingle}}});
    add("Revenge", {.beAttacked = {{.does = Does::Debuff, .amount = 1, .on = On::EnemySingle, .buffs = {debuffs[0]}}}});
    add("Poison",
        {.type = BuffType::DeBuff, .roundStart = {{.does = Does::RealSelfDamage, .amount = amount(), .on = On::Self}}});
    add("Burn", {.type = BuffType::DeBuff, .roundEnd = {{.amount = amount(), .on = On::OurAll}}});
    add("Mend", {.campRoundStart = {{.does = Does::Curing, .amount = amount(), .on = On::OurAll}}});
    add("Wall", {.rightNow = {{.does = Does::Shield, .amount = 1, .on = On::Self}},
                 .getHurt = {{.does = Does::Shield, .amount = amount(), .on = On::Self}}});
    add("Pure", {.spendsAt = TimePoints::GetDebuff, .getDebuff = {{.does = Does::ImmuneDebuff, .on = On::Self}}});
    add("Fury", {.getHurt = {{.does = Does::Buff, .amount = 1, .on = On::Self, .buffs = {buffs[0]}}}});
    add("Pierce", {.onAttack = {{.does = Does::IgnoreShield, .on = On::Self}}});
    add("Chain", {.type = BuffType::DeBuff,
                  .spendsAt = TimePoints::RoundEnd,
                  .rightNow = {{.does = Does::DrawLimite, .amount = 2, .on = On::Self}}});
    add("Seed", {.turnsAt = 3,
                 .turnsInto = {{.amount = 6, .on = On::EnemyAll},
                               {.does = Does::Buff, .amount = 1, .on = On::Self, .buffs = {buffs[0]}}}});
    add("Cards", {.roundStart = {{.does = Does::DrawCard, .amount = 1, .on = On::Self},
                                 {.does = Does::DrawAndPlayCard, .amount = 1, .on = On::Self}}});
    // Named for the ultimate that turns shields into it.
    BG_Buff& power = BG_Buff::NewEntity(BuffRows::ShieldToPower);
    power.f_BuffType(BuffType::Buff);
    power.f_AllEffects(buffs[0]->f_AllEffects());
}

/// `single` is the one kind of chosen target that the whole skill has.
Deed InventedBattles::InventDeed(SkillTargetType single, bool isCard) {
    const auto at = [&](std::vector<On> targets) { return OneOf(targets); };
    const std::vector<On> foes = {single == On::EnemySingle ? On::EnemySingle : On::EnemyRandom, On::EnemyRandom,
                                  On::EnemyAll, On::Asbefore};
    const std::vector<On> friends = {single == On::OurSingle ? On::OurSingle : On::Self,
                                     On::Self,
                                     On::OurAll,
                                     On::OurRandom,
                                     On::OurMatesRandom,
                                     On::Player};
    const int amount = 1 + Roll(8);
    const auto range = std::optional(amount + Roll(4));
    static const std::vector<Does> all = {Does::Damage,
                                          Does::Damage,
                                          Does::Damage,
                                          Does::Damage,
                                          Does::ShieldDamage,
                                          Does::RealDamage,
                                          Does::PercentRealDamage,
                                          Does::DrawCardsDamage,
                                          Does::Curing,
                                          Does::Shield,
                                          Does::Shield,
                                          Does::GetShieldByDamage,
                                          Does::ShieldTimes,
                                          Does::ReduceShield,
                                          Does::SelfDamage,
                                          Does::RealSelfDamage,
                                          Does::Buff,
                                          Does::Buff,
                                          Does::Debuff,
                                          Does::Debuff,
                                          Does::Purify,
                                          Does::Dispel,
                                          Does::BuffChange,
                                          Does::BuffLayerTimes,
                                          Does::BuffTypeLayerTimes,
                                          Does::Ability,
                                          Does::DrawCard,
                                          Does::DisCard,
                                          Does::IncreaseCost,
                                          Does::DrawAndPlayCard,
                                          Does::DrawLimite,
                                          Does::GetCardBySkillType,
                                          Does::GetCardBySkill,
                                          Does::GetCardBySkillPoolRandom,
                                          Does::UseAndCostReduce,
                                          Does::ChangeOneTypeCardCost,
                                          Does::ConsumeOneTypeCardOnPlayed,
                                          Does::ConsumeHandCard,
                                          Does::ConsumeOneTypeHandCard,
                                          Does::ConsumeNotOneTypeHandCard,
                                          Does::ReShuffleDraw};
    const Does does = isCard || Roll(8) == 0 ? OneOf(all) : all[Roll(26)];
    Deed deed{.does = does,
              .amount = amount,
              .most = range,
              .on = at(friends),
              .hits = 1 + Roll(3),
              .factor = 0.5f * float(Roll(5)),
              .type = Type(Roll(5))};
    switch (does) {
        case Does::Damage:
        case Does::ShieldDamage:
        case Does::RealDamage:
        case Does::PercentRealDamage:
        case Does::DrawCardsDamage:
            deed.on = at(foes);
            deed.factor = 0.1f * float(Roll(4));
            break;
        case Does::Debuff:
            deed.on = at(foes);
            deed.buffs = {debuffs[Roll(int(debuffs.size()))]};
            break;
        case Does::Buff:
            deed.buffs = {buffs[Roll(int(buffs.size()))], buffs[Roll(int(buffs.size()))]};
            break;
        case Does::BuffLayerTimes:
            deed.buffs = buffs;
            break;
        case Does::BuffTypeLayerTimes:
            deed.kind = BuffType(1 + Roll(2));
            break;
        case Does::BuffChange:
            deed.from = buffs[Roll(int(buffs.size()))];
            deed.into = buffs[Roll(int(buffs.size()))];
            break;
        case Does::Dispel:
            deed.on = at(foes);
            break;
        case Does::Ability:
            deed.tree = InventTree(QStringLiteral("Ability%1").arg(Roll(1000)));
            deed.at = TimePoints(Roll(26));
            break;
        case Does::SelfDamage:
        case Does::RealSelfDamage:
            deed.on = On::Self;
            break;
        default:
            deed.amount = 1 + Roll(2);
            deed.most = deed.amount;
            deed.skills = cards;
    }
    return deed;
}

BG_Skill& InventedBattles::InventSkill(const QString& name, bool isCard) {
    const On single = OneOf<On>({On::EnemySingle, On::EnemySingle, On::OurSingle, On::Self});
    Deeds deeds;
    if (single == On::EnemySingle) deeds.push_back({.amount = 1 + Roll(6), .on = single, .hits = 1 + Roll(2)});
    if (single == On::OurSingle) deeds.push_back({.does = Does::Shield, .amount = Roll(7), .on = single});
    if (single == On::Self) deeds.push_back({.does = Does::Shield, .amount = Roll(4), .on = single});
    for (int more = Roll(3); more > 0; --more) deeds.push_back(InventDeed(single, isCard));
    QList<HandCardType> keywords;
    if (Roll(3) == 0) keywords += HandCardType(1 + Roll(6));
    return NewSkill(name, deeds, {.costs = Roll(4), .type = Type(Roll(5)), .keywords = keywords});
}

BG_Role& InventedBattles::InventEnemy(int number) {
    QList<BG_Skill*> skills;
    for (int i = 1 + Roll(3); i > 0; --i) skills += &InventSkill(QStringLiteral("Foe%1%2").arg(number).arg(i), false);
    skills += &NewSkill(QStringLiteral("Bite%1").arg(number), {{.amount = 1 + Roll(6)}});
    // Patience runs out: a point more of damage to everybody each round.
    BG_Buff& wrath = NewBuff(QStringLiteral("Wrath%1").arg(number),
                             {.type = BuffType::Ability,
                              .most = 10000,
                              .roundEnd = {{.does = Does::RealDamage, .amount = 1, .on = On::EnemyAll}}});
    BG_Buff& grudge = NewBuff(QStringLiteral("Grudge%1").arg(number),
                              {.type = BuffType::Ability,
                               .roundStart = {{.does = Does::Buff, .amount = 1, .on = On::Self, .buffs = {&wrath}}}});
    return NewRole(QStringLiteral("Foe%1").arg(number), 5 + Roll(60), skills,
                   {.type = NpcTypes(3 + Roll(3)), .buffs = {{&grudge, 1}}});
}

QString InventedBattles::InventTree(const QString& name) {
    static const std::vector<QString> conditions = {"{HPPercentCompare: {Mode: LessThan, HpPercent: 0.5}}",
                                                    "{OneRoundPlayCardCount: {type: Attack, Count: 2}}",
                                                    "{OneBattlePlayCardCount: {type: All, Count: 3}}",
                                                    "{TriggerCount: {type: LostPinTriggerCount}}",
                                                    "{CardTopIsOneType: {type: Attack}}",
                                                    "{IsAllOneTypeCard: {type: Skill}}",
                                                    "{HasnotOneTypeCard: {type: Curse}}",
                                                    "{PlayCardType: {type: Attack}}",
                                                    "IsFirstPlayCard",
                                                    "IsPlayerRoundCondition",
                                                    "{HandCardCount: {Count: 3}}",
                                                    "{MatesCount: {Count: 1}}",
                                                    "{CurCostValue: {value: 0}}",
                                                    "{TargetHasDebuff: {BuffID: Poison}}",
                                                    "MateDie",
                                                    "{RoundCount: {Count: 2}}"};
    static const std::vector<QString> actions = {
        "{AddBuffAction: {TargetType: %1, BuffID: Might, Layer: 1}}",
        "{AddBuffAction: {TargetType: %1, BuffID: Poison, Layer: 1}}",
        "{BaseDataAction: {TargetType: %1, ValueType: Damage, Value: 2}}",
        "{BaseDataAction: {TargetType: %1, ValueType: Shield, Value: 2}}",
        "{BaseDataAction: {TargetType: %1, ValueType: Curing, Value: 2}}",
        "RetainCostAction",
        "{IncreaseCostAction: {Value: 1}}",
        "{DrawCardAction: {Number: 1}}",
        "{ValuesCorrectionAction: {DamageCorrection: 1, CostCorrection: -1}}",
        "{ValuesCorrectionAction: {RoundDamageAddCorrection: 1, RoundDamageAddCorrectionMax: 3}}"};
    QStringList parts;
    if (Roll(4)) parts += OneOf(conditions);
    for (int i = 1 + Roll(2); i > 0; --i) {
        const QString action = OneOf(actions);
        parts += action.contains("%1") ? action.arg(ToText(ActionTargetType(Roll(10)))) : action;
    }
    const TreeSource source{
        BattleTreeTasks(),
        [](const Table& table, const QString& key) { return std::optional(table.FindByName(key)->Id()); },
        [](int, const QString& mistake) { throw Fault(mistake); }};
    battles.Get<Project::Services::BattleTrees>().Add(
        source.Read(name, YAML::Load(("{all: [" + parts.join(", ") + "]}").toStdString())));
    return name + ".asset";
}

void InventedBattles::InventRelics() {
    for (int i = Roll(6); i > 0; --i) {
        BG_HolyRelic& relic = BG_HolyRelic::NewEntity();
        relic.f_name(QStringLiteral("Relic%1").arg(i));
        relic.f_TreeName(InventTree(relic.f_name()));
        relic.f_TargetType(ActionTargetType(Roll(10)));
        relic.f_TreeRunTimepoint(TimePoints(Roll(26)));
        relic.f_LastCount(Roll(2) ? -1 : 1 + Roll(20));
        relic.f_LastDay(-1);
        BG_ActiveHolyRelic& held = BG_ActiveHolyRelic::NewEntity(Run::Player());
        held.f_Relic(&relic);
        held.f_Layer(relic.f_LastCount());
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
