#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/relics/BehaviorService.h"
#include "engine/trees/source/TreeSource.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "run/events/RelicEvents.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tests/battle/BattleTest.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using Does = SkillEffectType;
using On = SkillTargetType;
using Type = SkillType;
using Counter = HolyRelicCountType;
using Project::Services::BehaviorService;

/// A hero with one mate against a wolf and a bear, who do nothing. Trees are written here as content has them.
class BehaviourInBattle : public BattleTest {
protected:
    BehaviourInBattle() {
        BG_Skill& growl = NewSkill("Growl", {{.does = Does::Shield, .on = On::Self}});
        BG_Skill& blow = NewSkill("Blow", {{.amount = 5}}, {.costs = 0});
        BG_Skill& ward =
            NewSkill("Ward", {{.does = Does::Shield, .amount = 5, .on = On::Self}}, {.costs = 0, .type = Type::Skill});
        SetHero(100, {&blow, &ward, &blow, &ward, &blow, &ward, &blow});
        // The first lesson of the tutorial leaves the deck as it is.
        Run::System().f_TeachingEnable(true);
        Run::BasicData().f_Date(1);
        hound = &AddMate(NewRole("Hound", 40, {&growl}, {.counts = ComboType::DrawCard}), 2);
        SetEnemies({&NewRole("Wolf", 50, {&growl}), &NewRole("Bear", 60, {&growl}, {.type = NpcTypes::Elite})});
        might = &NewBuff("Might", {});
    }

    std::shared_ptr<const Tree> Write(const QString& name, const QString& written) {
        const TreeSource source{BattleTreeTasks(),
                                [](const Table& table, const QString& key) {
                                    const Row* row = table.FindByName(key);
                                    return row ? std::optional(row->Id()) : std::nullopt;
                                },
                                [&](int, const QString& mistake) { throw Fault(name + ": " + mistake); }};
        auto tree = source.Read(name, YAML::Load(written.toStdString()));
        battles.Get<Project::Services::BattleTrees>().Add(tree);
        return tree;
    }
    /// Runs a tree for the role at the position, and tells whether it succeeds.
    bool Try(const QString& written, int position = 1) {
        BattleTreeContext run(position ? &At(position) : nullptr, Data(), nullptr);
        return Write("Now", written)->Run(run);
    }
    BG_ActiveHolyRelic& Relic(const QString& name, ActionTargetType on, TimePoints at, const QString& tree,
                              int uses = -1) {
        Write(name, tree);
        BG_HolyRelic& relic = BG_HolyRelic::NewEntity();
        relic.f_name(name);
        relic.f_TreeName(name + ".asset");
        relic.f_TargetType(on);
        relic.f_TreeRunTimepoint(at);
        relic.f_LastCount(uses);
        relic.f_LastDay(-1);
        BG_ActiveHolyRelic& held = BG_ActiveHolyRelic::NewEntity(Run::Player());
        held.f_Relic(&relic);
        held.f_Layer(uses);
        return held;
    }

    HolyRelicDataService& Data() { return battles.Get<HolyRelicDataService>(); }
    Services::HandCardService& Hand() { return battles.Get<Services::HandCardService>(); }
    BG_Buff* might = nullptr;
    BG_Mates* hound = nullptr;
};

TEST_F(BehaviourInBattle, AsksForTheStateOfTheBattle) {
    const auto hitPoints = [&](int left) { return [=, this] { Attr(1).CurrentHp = left; }; };
    const auto hasDrawn = [&](int times) { return [=, this] { hound->f_ComboCount()[1]->f_TotalCount(times); }; };
    const auto played = [&](const char* card) { return [=, this] { Play(card); }; };
    const struct {
        const char* condition;
        bool holds;
        int position = 1;
        std::function<void()> given = [] {};
    } cases[] = {
        // It is the hero's first turn, with Blow, Ward, Blow, Ward, Blow in his hand.
        {"IsPlayerRoundCondition", true},
        {"RoundCount: {Count: 1}", true},
        {"RoundCount: {Count: 2}", false},
        {"RoundCount: {Count: 0}", false},
        {"MatesCount: {Count: 1}", true},
        {"HandCardCount: {Count: 5}", true},
        {"HandCardCount: {Count: 4}", false},
        {"CurCostValue: {value: 3}", true},
        {"HasnotOneTypeCard: {type: Skill}", false},
        {"HasnotOneTypeCard: {type: Curse}", true},
        {"Timepoint: {TimePoint: RoundRunning}", true},
        {"Timepoint: {TimePoint: RoundRunning}", false, 2},
        {"Timepoint: {TimePoint: RoundStart}", false},
        {"MateDie", false, 2},
        {"MateDie", true, 5},
        {"TargetHasDebuff: {BuffID: Might}", false},

        {"HPPercentCompare: {Mode: LessThan, HpPercent: 0.5}", false, 1, hitPoints(50)},
        {"HPPercentCompare: {Mode: NoMoreThan, HpPercent: 0.5}", true, 1, hitPoints(50)},
        {"HPPercentCompare: {Mode: Equal, HpPercent: 0.5}", true, 1, hitPoints(50)},
        {"HPPercentCompare: {Mode: Unequal, HpPercent: 0.5}", false, 1, hitPoints(50)},
        {"HPPercentCompare: {Mode: LessThan, HpPercent: 0.5}", true, 1, hitPoints(49)},
        {"HPPercentCompare: {Mode: NoLessThan, HpPercent: 0.5}", false, 1, hitPoints(49)},
        {"HPPercentCompare: {Mode: MoreThan, HpPercent: 0.5}", true, 2},

        {"ComboTriggerCount: {type: DrawCard, count: 3}", false, 2, hasDrawn(2)},
        {"ComboTriggerCount: {type: DrawCard, count: 3}", true, 2, hasDrawn(3)},
        {"ComboTriggerCount: {type: Shuffle, count: 0}", false, 2},
        {"ComboTriggerCount: {type: DrawCard, count: 0}", false, 5},

        {"IsFirstPlayCard", false},
        {"IsFirstPlayCard", true, 1, played("Ward")},
        {"PlayCardType: {type: Attack}", false},
        {"PlayCardType: {type: Skill}", true, 1, played("Ward")},
        {"CardTopIsOneType: {type: Skill}", true},
        {"CardTopIsOneType: {type: Attack}", false},
        {"CardTopIsOneType: {type: Skill}", false, 1, [&] { Hand().DrawCard(9); }},
        {"IsAllOneTypeCard: {type: Attack}", false},
        {"IsAllOneTypeCard: {type: Attack}", true, 1, [&] { Hand().ConsumeOneTypeHandCard(Type::Skill, false); }},
        {"IsAllOneTypeCard: {type: Curse}", true, 1, [&] { Hand().ConsumeHandCard(9); }},
    };
    for (const auto& one : cases) {
        Start();
        one.given();
        const QString written = one.condition;
        EXPECT_EQ(Try(written.contains(':') ? '{' + written + '}' : written, one.position), one.holds) << one.condition;
    }
}

TEST_F(BehaviourInBattle, CountsPlaysAndBeginsAnewAtEachYes) {
    Relic("Drum", ActionTargetType::Self, TimePoints::PlayCard,
          "{all: [{OneRoundPlayCardCount: {type: Attack, Count: 2}}, {IncreaseCostAction: {Value: 1}}]}");
    Start();
    ListenFromNow();
    Play("Blow", 5);
    Play("Ward");
    Play("Blow", 5);
    EXPECT_EQ(Hand().GetCurCosts(), 4);
    EXPECT_EQ(Events({"HolyRelicCountEvent", "StatusEventClass"}).join('\n').replace("bG_HolyRelic=BG_HolyRelic ", ""),
              "HolyRelicCountEvent Drum count=1 MaxCount=2 IsRoundEndClear=true EndClear=false\n"
              "HolyRelicCountEvent Drum count=1 MaxCount=2 IsRoundEndClear=true EndClear=false\n"
              "HolyRelicCountEvent Drum count=2 MaxCount=2 IsRoundEndClear=true EndClear=false\n"
              "HolyRelicCountEvent Drum count=0 MaxCount=2 IsRoundEndClear=true EndClear=false\n"
              "StatusEventClass statusEvent=0");
    // The end of the round takes what was counted.
    Play("Blow", 5);
    EndTurn();
    Play("Blow", 5);
    EXPECT_EQ(Hand().GetCurCosts(), 3);

    const struct {
        const char* condition;
        Counter counter;
        int count;
        bool holds;
        int left;
    } cases[] = {
        {"OneBattlePlayCardCount: {type: Attack, Count: 3}", Counter::OneBattlePlayAttackCardCount, 2, false, 2},
        {"OneBattlePlayCardCount: {type: Attack, Count: 3}", Counter::OneBattlePlayAttackCardCount, 6, true, 0},
        {"OneBattlePlayCardCount: {type: Curse, Count: -1}", Counter::OneBattlePlayCurseCardCount, 4, true, 0},
        {"OneBattlePlayCardCount: {type: Skill, Count: -1}", Counter::OneBattlePlaySkillCardCount, 0, false, 0},
        {"OneBattlePlayCardCount: {type: All, Count: 1}", Counter::OneBattlePlayCardCount, 1, true, 0},
        {"OneBattlePlayCardCount: {type: \"NULL\", BuffType: Buff, Count: 1}", Counter::OneBattlePlayBuffCardCount, 1,
         true, 0},
        {"OneBattlePlayCardCount: {type: \"NULL\", BuffType: DeBuff, Count: 1}", Counter::OneBattlePlayDebuffCardCount,
         1, true, 0},
        {"OneRoundPlayCardCount: {type: Curse, Count: 2}", Counter::OneRoundPlayCurseCardCount, 2, true, 0},
        {"OneRoundPlayCardCount: {type: All, Count: 2}", Counter::OneRoundPlayCardCount, 3, false, 3},
        {"OneRoundPlayCardCount: {type: All, Count: 0}", Counter::OneRoundPlayCardCount, 3, false, 3},
    };
    for (const auto& one : cases) {
        Data().ClearValue(one.counter);
        Data().AddValue(one.counter, one.count);
        EXPECT_EQ(Try(QStringLiteral("{%1}").arg(one.condition)), one.holds) << one.condition;
        EXPECT_EQ(Data().GetCountByType(one.counter), one.left) << one.condition;
    }
    for (int i = 0; i < 7; ++i) EXPECT_EQ(Try("{TriggerCount: {type: LostPinTriggerCount}}"), i < 5);
}

TEST_F(BehaviourInBattle, TakesTheFirstCardForTheFirstThoughItPlaysOthers) {
    BG_Skill& step = NewSkill("Step", {{.does = Does::DrawAndPlayCard, .amount = 2, .on = On::Self}}, {.costs = 0});
    BG_Skill& blow = *BG_Skill::GetEntityByName("Blow");
    SetHero(100, {&step, &blow, &blow, &blow, &blow, &blow, &blow, &blow});
    Relic("Gloves", ActionTargetType::Self, TimePoints::PlayCard,
          "{all: [IsFirstPlayCard, {IncreaseCostAction: {Value: 1}}]}");
    Start();
    Play("Step");
    EXPECT_EQ(Hand().GetPlayRecord().size(), 3);
    EXPECT_EQ(Hand().GetCurCosts(), 4);
    Play("Blow", 5);
    EXPECT_EQ(Hand().GetCurCosts(), 4);
}

TEST_F(BehaviourInBattle, TakesACardForTheFirstThoughItPlaysItself) {
    Relic("Gloves", ActionTargetType::Self, TimePoints::PlayCard,
          "{all: [IsFirstPlayCard, {IncreaseCostAction: {Value: 1}}]}");
    Start();
    const int energy = Hand().GetCurCosts();
    Hand().PlayTopCard(false);
    Hand().PlayTopCard(false);
    EXPECT_EQ(Hand().GetCurCosts(), energy + 1);
}

TEST_F(BehaviourInBattle, ActsOnTheBattle) {
    NewSkill("Thunder", {{.amount = 7, .on = On::EnemyAll}});
    const struct {
        const char* action;
        std::function<QString()> look;
        const char* after;
    } cases[] = {
        {"BaseDataAction: {TargetType: EnemyAll, ValueType: Damage, Value: 12}",
         [&] { return QString("%1/%2 %3/%4").arg(HpOf(5)).arg(ShieldOf(5)).arg(HpOf(6)).arg(ShieldOf(6)); },
         "42/0 60/8"},
        {"BaseDataAction: {TargetType: Self, ValueType: Curing, Value: 10}", [&] { return QString::number(HpOf(1)); },
         "100"},
        {"BaseDataAction: {TargetType: MatesRandom, ValueType: Curing, Value: 10}",
         [&] { return QString::number(HpOf(2)); }, "30"},
        {"BaseDataAction: {TargetType: OurAll, ValueType: Shield, Value: 3}",
         [&] { return QString("%1 %2").arg(ShieldOf(1)).arg(ShieldOf(2)); }, "3 3"},
        {"BaseDataAction: {TargetType: Elite, ValueType: Shield, Value: -30}",
         [&] { return QString::number(ShieldOf(6)); }, "0"},
        {"AddBuffAction: {TargetType: Soldier, BuffID: Might, Layer: 2}",
         [&] { return QString("%1 %2").arg(LayersOf(5, *might)).arg(LayersOf(6, *might)); }, "2 0"},
        {"ReleasedSkillAction: {SkillID: Thunder}", [&] { return QString("%1 %2").arg(HpOf(5)).arg(HpOf(6)); },
         "47 60"},
        {"DrawCardAction: {Number: 1}", [&] { return QString::number(Hand().GetHandCards().size()); }, "6"},
        {"IncreaseCostAction: {Value: 2}", [&] { return QString::number(Hand().GetCurCosts()); }, "5"},
        {"ValuesCorrectionAction: {CostCorrection: 1, DrawCardCorrection: 2}",
         [&] {
             EndTurn();
             return QString("%1").arg(Hand().GetHandCards().size());
         },
         "7"},
        {"ValuesCorrectionAction: {DamageCorrection: 3}",
         [&] {
             Play("Blow", 5);
             return QString::number(HpOf(5));
         },
         "46"},
        {"ValuesCorrectionAction: {GoldCorrection: 4, CuringCorrection: 0.5}",
         [&] { return QString("%1 %2").arg(Data().GoldCorrection).arg(Data().CuringCorrection); }, "4 0.5"},
        {"ValuesCorrectionAction: {BattleDamageAddCorrection: 9, BattleDamageAddCorrectionMax: 2}",
         [&] {
             Play("Blow", 5);
             return QString::number(HpOf(5));
         },
         "47"},
    };
    for (const auto& one : cases) {
        Start();
        Attr(1).CurrentHp = 95;
        Attr(2).CurrentHp = 20;
        Attr(5).Shield = 4;
        Attr(6).Shield = 20;
        ASSERT_TRUE(Try(QStringLiteral("{%1}").arg(one.action)));
        EXPECT_EQ(one.look(), one.after) << one.action;
        Data().ClearThisService();
    }
}

TEST_F(BehaviourInBattle, GivesNothingToTheFallen) {
    Relic("Chimes", ActionTargetType::OurAll, TimePoints::GetHurt,
          "{BaseDataAction: {TargetType: Self, ValueType: Shield, Value: 3}}");
    Start();
    Release(5, NewSkill("Maul", {{.amount = 99}}), 2);
    EXPECT_EQ(ShieldOf(2), 0) << "a number would rise where nobody stands";
}

TEST_F(BehaviourInBattle, AddsUpToALimitAndLeavesOtherTotalsAlone) {
    Start();
    const auto add = [&](int value, int most) {
        Try(QStringLiteral("{ValuesCorrectionAction: {RoundDamageAddCorrection: %1, RoundDamageAddCorrectionMax: %2}}")
                .arg(value)
                .arg(most));
        return Data().RoundDamageAddCorrection;
    };
    EXPECT_EQ(add(2, 3), 2);
    EXPECT_EQ(add(2, 3), 3);
    EXPECT_EQ(add(0, 0), 3) << "an action that doesn't mean this total";
    EXPECT_EQ(add(5, 8), 8);
    EXPECT_EQ(add(1, 3), 8) << "what others gave stays";
    EXPECT_EQ(add(-999, 0), 0);
    add(2, 3);
    Data().BattleShieldAddCorrection = 4;
    EndTurn();
    EXPECT_EQ(Data().RoundDamageAddCorrection, 0);
    EXPECT_EQ(Data().BattleShieldAddCorrection, 4);
    battles.Leave();
    EXPECT_EQ(Data().BattleShieldAddCorrection, 0);
}

TEST_F(BehaviourInBattle, MayNameWhatNothingComesOf) {
    Start();
    const int energy = Hand().GetCurCosts();
    EXPECT_TRUE(
        Try("{all: [{IncreaseCostAction: {Value: 2, NeedRetain: true}}, "
            "{ValuesCorrectionAction: {Corrections: {Damage: 1.5, Shield: 2}}}]}"));
    EXPECT_EQ(Hand().GetCurCosts(), energy + 2);
    EXPECT_FALSE(Data().IsRetainCost);
}

TEST_F(BehaviourInBattle, BelongsToRolesAndWearsOut) {
    // Once for each role on the player's side, when that one's turn ends; three uses in all.
    BG_ActiveHolyRelic& horn = Relic("Horn", ActionTargetType::OurAll, TimePoints::RoundEnd,
                                     "{AddBuffAction: {TargetType: Self, BuffID: Might, Layer: 1}}", 3);
    Start();
    EndTurn();
    EXPECT_EQ(LayersOf(1, *might), 1);
    EXPECT_EQ(LayersOf(2, *might), 1);
    EXPECT_EQ(horn.f_Layer(), 1);
    EndTurn();
    EXPECT_EQ(LayersOf(1, *might), 2);
    EXPECT_EQ(LayersOf(2, *might), 1) << "it is used up";
    EXPECT_EQ(horn.f_Layer(), 0);
    // In the next battle, too.
    Start();
    EndTurn();
    EXPECT_EQ(LayersOf(1, *might), 0);

    horn.f_Layer(2);
    Start();
    EndTurn();
    EXPECT_EQ(LayersOf(1, *might), 1) << "what was registered for the roles of earlier battles has gone with them";
    EXPECT_EQ(horn.f_Layer(), 0);
}

TEST_F(BehaviourInBattle, FinishesWhatTheLastUseHasBegun) {
    BG_ActiveHolyRelic& match = Relic(
        "Match", ActionTargetType::Self, TimePoints::PlayCard,
        "{all: [{IncreaseCostAction: {Value: 1}}, {AddBuffAction: {TargetType: Self, BuffID: Might, Layer: 1}}]}", 1);
    Start();
    Play("Ward");
    Play("Ward");
    EXPECT_EQ(LayersOf(1, *might), 1);
    EXPECT_EQ(match.f_Layer(), 0);
}

TEST_F(BehaviourInBattle, WatchesWhoeverStepsInLikeAllOthers) {
    const QString spend = "{IncreaseCostAction: {Value: 0}}";
    BG_ActiveHolyRelic& candles = Relic("Candles", ActionTargetType::EnemyAll, TimePoints::Dying, spend, 9);
    BG_ActiveHolyRelic& feud = Relic("Feud", ActionTargetType::EnemyRandom, TimePoints::Dying, spend, 9);
    BG_Role& rat = NewRole("Rat", 10, {&NewSkill("Nibble", {{.amount = 1}})});
    SetEnemies({&rat, &rat, &rat, &rat, &rat, &rat});
    Start();
    for (const int position : {5, 5, 5, 6, 7, 8}) Attr(position).CurrentHp = 0;
    EXPECT_EQ(candles.f_Layer(), 9 - 6);
    EXPECT_EQ(feud.f_Layer(), 9 - 1) << "one enemy, drawn as the battle began";
}

TEST_F(BehaviourInBattle, ActsInsideItselfWithoutLosingItsPlace) {
    // A relic that draws makes the deck be shuffled, which wakes another relic; then the first one goes on and pays for
    // itself. The inner one, which draws as well, doesn't wake itself.
    BG_ActiveHolyRelic& outer = Relic(
        "Outer", ActionTargetType::Self, TimePoints::PlayCard,
        "{all: [{DrawCardAction: {Number: 3}}, {AddBuffAction: {TargetType: Self, BuffID: Might, Layer: 1}}]}", 10);
    BG_ActiveHolyRelic& inner = Relic(
        "Inner", ActionTargetType::Self, TimePoints::ReShuffle,
        "{all: [{AddBuffAction: {TargetType: MatesRandom, BuffID: Might, Layer: 1}}, {DrawCardAction: {Number: 1}}]}",
        10);
    Start();
    Hand().DisAllHandCards(false);
    Hand().DrawCard(2);
    Hand().ConsumeHandCard(1);
    ASSERT_TRUE(Hand().GetDrawCards().empty());
    Play(Hand().GetHandCards().front()->OriginSkill->Name(),
         Hand().GetHandCards().front()->OriginSkill->f_SkillType() == Type::Attack ? 5 : 0);
    EXPECT_EQ(LayersOf(1, *might), 1);
    EXPECT_EQ(LayersOf(2, *might), 1);
    EXPECT_EQ(outer.f_Layer(), 8);
    EXPECT_EQ(inner.f_Layer(), 8);
    EXPECT_EQ(Hand().GetHandCards().size(), 4u);
    EXPECT_EQ(Data().RunningHolyRelic, nullptr);
}

TEST_F(BehaviourInBattle, LeavesNoCardInTwoPiles) {
    // The top card comes to the hand, its draw shuffles, and that throws the whole hand away before the card is played.
    NewSkill("Drop", {{.does = Does::DisCard, .amount = 10, .on = On::Self}});
    Relic("Gale", ActionTargetType::Self, TimePoints::ReShuffle, "{ReleasedSkillAction: {SkillID: Drop}}");
    Start();
    Hand().SetDrawLimitInfo(true, 3);
    Hand().PlayTopCard(false);
    EXPECT_EQ(Hand().GetDisCards().size(), 7);
}

TEST_F(BehaviourInBattle, ComesWithTheRelicsThatTheRunGains) {
    Start();
    battles.Leave();
    Write("Coin", "{ValuesCorrectionAction: {GoldCorrection: 5}}");
    const struct {
        int uses, days, layer;
        ActionTargetType on;
        int gold;
    } cases[] = {{-1, -1, -1, ActionTargetType::Null, 5},
                 {3, -1, 3, ActionTargetType::Self, 0},
                 {0, 5, 5, ActionTargetType::Self, 0},
                 {-1, 7, 7, ActionTargetType::Self, 0}};
    for (const auto& one : cases) {
        Data().ClearThisService();
        BG_HolyRelic& relic = BG_HolyRelic::NewEntity();
        relic.f_TreeName("Coin.asset");
        relic.f_TargetType(one.on);
        relic.f_LastCount(one.uses);
        relic.f_LastDay(one.days);
        battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{&relic});
        EXPECT_EQ(Run::Player().f_ActiveHolyRelic().last()->f_Relic(), &relic);
        EXPECT_EQ(Run::Player().f_ActiveHolyRelic().last()->f_Layer(), one.layer);
        EXPECT_EQ(Data().GoldCorrection, one.gold);
    }
    EXPECT_EQ(Run::Player().f_GainedHolyRelic().size(), 4);
    Project::Services::HolyRelicRunend::ChangeHolyRelicDayLayer(-1);
    QList<int> layers;
    for (const auto* held : Run::Player().f_ActiveHolyRelic()) layers += held->f_Layer();
    EXPECT_EQ(layers, (QList<int>{-1, 3, 4, 6}));
}

TEST_F(BehaviourInBattle, GoesOnWithASavedRun) {
    Relic("Purse", ActionTargetType::Null, TimePoints::GameStart, "{ValuesCorrectionAction: {GoldCorrection: 5}}");
    Relic("Fang", ActionTargetType::Self, TimePoints::GameStart, "{ValuesCorrectionAction: {GoldCorrection: 50}}");
    battles.Get<Project::Services::BehaviorService>().TakeUpRelics();
    battles.Get<EventBus>().Publish(Project::Events::HolyRelicTimeEvent{nullptr, TimePoints::GameStart});
    EXPECT_EQ(Data().GoldCorrection, 5);
}

TEST_F(BehaviourInBattle, ComesWithCards) {
    // A card that strikes harder at the hurt, one that leaves an ability behind, and a relic that looks at whom a blow
    // meets.
    Write("Mercy",
          "{all: [{HPPercentCompare: {Mode: LessThan, HpPercent: 0.5}}, {ChangeSkillGroupAction: {Level: 1}}]}");
    BG_Skill& mercy = NewSkill("Mercy", {{.amount = 1}}, {.costs = 0, .tree = "Mercy.asset"});
    BG_Skill& strong = NewSkill("Strong", {{.amount = 20}});
    strong.f_EffectLevelGroup().first()->f_Skill(&mercy);
    Write("Habit", "{AddBuffAction: {TargetType: Self, BuffID: Might, Layer: 1}}");
    BG_Skill& learn = NewSkill(
        "Learn", {{.does = Does::Ability, .on = On::Self, .tree = "Habit.asset", .at = TimePoints::RoundStart}},
        {.costs = 0, .type = Type::Ability});
    BG_Buff& poison = NewBuff("Poison", {.type = BuffType::DeBuff});
    Relic("Fang", ActionTargetType::Self, TimePoints::DOHarmTOEnemy,
          "{all: [{TargetHasDebuff: {BuffID: Poison}}, {IncreaseCostAction: {Value: 1}}]}");
    Start();
    for (BG_Skill* card : {&mercy, &mercy, &learn, &learn}) Hand().GetCard(*card);

    Play("Mercy", 5);
    EXPECT_EQ(HpOf(5), 49);
    EXPECT_EQ(Hand().GetCurCosts(), 3);
    Attr(1).CurrentHp = 49;
    Give(5, poison, 1);
    Play("Mercy", 5);
    EXPECT_EQ(HpOf(5), 29);
    EXPECT_EQ(Hand().GetCurCosts(), 4);

    // Learnt twice it acts twice, from the next round on.
    Play("Learn");
    Play("Learn");
    EXPECT_EQ(LayersOf(1, *might), 0);
    EndTurn();
    EXPECT_EQ(LayersOf(1, *might), 2);
    battles.Get<BehaviorService>().RemoveComboTree();
    EndTurn();
    EXPECT_EQ(LayersOf(1, *might), 2) << "it has gone with the battle's reward";
}

// --- Mates' combos

TEST_F(BehaviourInBattle, ReleasesOneSkillAheadOfAnother) {
    NewSkill("Spark", {{.amount = 3, .on = On::EnemyAll}});
    Write("Kindle", "{ReleasedSkillAction: {SkillID: Spark}}");
    BG_Skill& torch = NewSkill("Torch", {{.amount = 10}}, {.costs = 0, .tree = "Kindle.asset"});
    Start();
    Release(1, torch, 5);
    EXPECT_EQ(HpOf(5), 50 - 3 - 10);
    EXPECT_EQ(HpOf(6), 60 - 3);
}

TEST_F(BehaviourInBattle, LetsMatesCountTheirWayToACombo) {
    BG_Skill &bite = NewSkill("Bite", {{.amount = 1}}), &combo = NewSkill("Combo", {{.amount = 10}}),
             &grand = NewSkill("Grand", {{.amount = 100}});
    // Two combos make a grand one.
    Write("Pack",
          "{first: [{all: [{ComboTriggerCount: {type: SelfCombo, count: 2}}, {ChangeAIAction: {Level: Senior}}]},"
          " {all: [{ComboTriggerCount: {type: UseHandCard, count: 3}}, {ChangeAIAction: {Level: Junior}}]}]}");
    BG_Mates& mate = AddMate(NewRole("Fox", 40, {&bite, &combo, &grand},
                                     {.weights = {100, 0, 0},
                                      .comboTree = "Pack.asset",
                                      .comboAt = TimePoints::AfterUltimateReleased,
                                      .counts = ComboType::UseHandCard}),
                             3);
    SetEnemies({&NewRole("Wall", 10000, {&NewSkill("Wait", {{.does = Does::Shield, .on = On::Self}})})});
    Start();
    const auto counters = [&] {
        return QString("%1 %2").arg(mate.f_ComboCount()[0]->f_TotalCount()).arg(mate.f_ComboCount()[1]->f_TotalCount());
    };
    const struct {
        int cards;            ///< played this round
        const char* means;    ///< what the mate shows before
        int damage;           ///< what it then does
        const char* counted;  ///< its own combos, cards; after the round
    } rounds[] = {{2, "Bite", 1, "0 2"},   {1, "Bite", 1, "0 3"},    {0, "Combo", 10, "1 0"}, {3, "Bite", 1, "1 3"},
                  {0, "Combo", 10, "2 0"}, {3, "Grand", 100, "0 3"}, {0, "Combo", 10, "1 0"}, {0, "Bite", 1, "1 0"}};
    int hp = 10000;
    for (const auto& round : rounds) {
        EXPECT_EQ(Attr(3).NextSkill->Name(), round.means);
        for (int i = 0; i < round.cards; ++i) {
            Hand().GetCard(*BG_Skill::GetEntityByName("Ward"));
            Play("Ward");
        }
        EndTurn();
        hp -= round.damage;
        EXPECT_EQ(HpOf(5), hp);
        EXPECT_EQ(counters(), round.counted);
    }
}

TEST_F(BehaviourInBattle, PlansAComboOnceAndNoneForAFallenMate) {
    Write("Wise", "{all: [{ComboTriggerCount: {type: DrawCard, count: 5}}, {ChangeAIAction: {Level: Junior}}]}");
    Write("Pack", "{all: [{ComboTriggerCount: {type: UseHandCard, count: 1}}, {ChangeAIAction: {Level: Junior}}]}");
    BG_Skill &bite = NewSkill("Bite", {{.amount = 1}}), &combo = NewSkill("Combo", {{.amount = 10}});
    const auto join = [&](const char* name, const char* tree, ComboType counts, int position) {
        AddMate(NewRole(name, 40, {&bite, &combo, &combo},
                        {.weights = {100, 0, 0}, .comboTree = tree, .comboAt = TimePoints::PlayCard, .counts = counts}),
                position);
    };
    join("Owl", "Wise.asset", ComboType::DrawCard, 3);
    join("Fox", "Pack.asset", ComboType::UseHandCard, 4);
    Start();
    EXPECT_EQ(Attr(3).NextSkill, &bite);
    Attr(4).CurrentHp = 0;
    Play("Ward");
    EXPECT_EQ(Attr(3).NextSkill, &combo);  // the cards of the round count from its tree's moment on
    EXPECT_EQ(Attr(4).NextSkill, &bite);
    ListenFromNow();
    Play("Ward");
    EXPECT_EQ(Told({"RoleUpdatePrediction"}), "");  // who is ready keeps the target
}

TEST_F(BehaviourInBattle, AsksNoComboOfALentMate) {
    Write("Pack", "{all: [{ComboTriggerCount: {type: UseHandCard, count: 1}}, {ChangeAIAction: {Level: Junior}}]}");
    BG_Skill& bite = NewSkill("Bite", {{.amount = 1}});
    SetEnemies({&NewRole("Wolf", 50, {&bite})}, {&NewRole("Fox", 40, {&bite}, {.comboTree = "Pack.asset"})});
    QStringList errors;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    Start();
    EXPECT_EQ(errors.join('\n').toStdString(), "");
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
