#include "battle/rules/BattleClasses.h"
#include "battle/rules/cards/HandCardService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "tests/battle/BattleTest.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using Does = SkillEffectType;
using On = SkillTargetType;
using Type = SkillType;
using Keyword = HandCardType;
using Services::CardList;

namespace {

QString NamesOf(const CardList& cards) {
    QString names;
    for (const auto* card : cards) names += card->OriginSkill->Name();
    return names;
}

/// A card that is played at nobody and does nothing.
BG_Skill& Card(const QString& name, const CardTraits& traits = {}) {
    return NewSkill(name, {{.does = Does::Shield, .on = On::Self}}, traits);
}
/// Cards without any difference but their names: A, B, C and so on.
QList<BG_Skill*> Plain(int count, const CardTraits& traits = {}) {
    QList<BG_Skill*> cards;
    for (int i = 0; i < count; ++i) cards += &Card(QString(QChar('A' + i)), traits);
    return cards;
}

}  // namespace

/// A hero with a deck of his own against a wolf that does nothing. The first lesson of the tutorial leaves the deck as
/// it is, so the draw pile is known.
class Cards : public BattleTest {
protected:
    void Begin(const QList<BG_Skill*>& deck, int energy = 9) {
        SetHero(100, deck);
        Run::BasicData().f_Cost(energy);
        if (!isShuffled) Run::System().f_TeachingEnable(true);
        Run::BasicData().f_Date(1);
        Services::RandomService::UpdataDaySeeds(1);
        SetEnemies({&NewRole("Wolf", 1000, {&NewSkill("Growl", {{.does = Does::Shield, .on = On::Self}})})});
        Start();
    }
    Services::HandCardService& Hand() { return battles.Get<Services::HandCardService>(); }
    /// Hand, draw pile, discarded and consumed cards: "CDE AB F -".
    QString Piles() {
        QStringList piles;
        for (const auto* pile :
             {&Hand().GetHandCards(), &Hand().GetDrawCards(), &Hand().GetDisCards(), &Hand().GetConsumeCards()})
            piles += pile->empty() ? "-" : NamesOf(*pile);
        return piles.join(' ');
    }
    QString Sizes() {
        return QStringLiteral("%1 %2 %3 %4")
            .arg(Hand().GetHandCards().size())
            .arg(Hand().GetDrawCards().size())
            .arg(Hand().GetDisCards().size())
            .arg(Hand().GetConsumeCards().size());
    }
    void Cause(const Deed& deed) { Release(1, NewSkill("Cause", {deed})); }

    bool isShuffled = false;
};

TEST_F(Cards, AreToldStepByStepWhenPlayed) {
    Begin(
        {&Card("Ward", {.costs = 2, .type = Type::Skill}), &Card("Burn", {.costs = 1, .keywords = {Keyword::Consume}})},
        3);
    ListenFromNow();
    Play("Ward");
    Play("Burn");
    EXPECT_EQ(
        Events({"ComboCountAdd", "CardAction", "RoleAnimationEvents", "HolyRelicTimeEvent"}).join('\n').toStdString(),
        "ComboCountAdd comboType=CostUse count=2\n"
        "CardAction ActionType=Dis SkillIndex=[1] Index=1 IsPlay=true\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=OnShiledUp\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=SameCampGetShiled\n"
        "RoleAnimationEvents Role=1:Hero Skill=BG_Skill Ward Positions=[[1]] Results=[[0/0]] LastHp=[[100]]\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=OnAttack\n"
        "ComboCountAdd comboType=UseHandCard count=1\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=HandCardCountReduced\n"
        "CardAction ActionType=Dis SkillIndex=[1]\n"
        "ComboCountAdd comboType=SkillTypeCard count=1\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=PlayCard\n"
        // The last energy and the last card.
        "ComboCountAdd comboType=CostUse count=1\n"
        "ComboCountAdd comboType=CostEmpty count=1\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=OneRoundFirstCostEmpty\n"
        "ComboCountAdd comboType=HandCardEmpty count=1\n"
        "CardAction ActionType=Consume SkillIndex=[2] Index=2 IsPlay=true\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=OnShiledUp\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=SameCampGetShiled\n"
        "RoleAnimationEvents Role=1:Hero Skill=BG_Skill Burn Positions=[[1]] Results=[[0/0]] LastHp=[[100]]\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=OnAttack\n"
        "ComboCountAdd comboType=UseHandCard count=1\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=ConsumeCards\n"
        "CardAction ActionType=Consume SkillIndex=[2]\n"
        "ComboCountAdd comboType=AttackTypeCard count=1\n"
        "HolyRelicTimeEvent Role=1:Hero TimePoint=PlayCard");
}

TEST_F(Cards, AreRefusedWhenTheyCantBePlayed) {
    BG_Skill& strike = NewSkill("Strike", {{.amount = 6}}, {.costs = 1, .keywords = {Keyword::Retain}});
    BG_Skill& ward = NewSkill("Ward", {{.does = Does::Shield, .amount = 3, .on = On::OurSingle}}, {.costs = 0});
    BG_Skill& storm = NewSkill("Storm", {{.amount = 1, .on = On::EnemyAll}}, {.costs = 0});
    Begin({&strike, &ward, &storm}, 1);
    auto& playing = battles.Get<Services::CardPlayService>();
    Services::RuntimeCard &blow = *Hand().GetHandCards()[0], &shield = *Hand().GetHandCards()[1],
                          &free = *Hand().GetHandCards()[2];
    Entity *hero = &At(1), *wolf = &At(5);

    const auto refuses = [&](Services::RuntimeCard& card, Entity* target) {
        ListenFromNow();
        return !playing.CanPlay(card, target) && !playing.PlayCard(card, target) && Events().isEmpty();
    };
    EXPECT_TRUE(refuses(blow, hero)) << "nobody strikes himself";
    EXPECT_TRUE(refuses(blow, nullptr));
    EXPECT_TRUE(refuses(shield, wolf));
    EXPECT_TRUE(playing.PlayCard(free, wolf)) << "it isn't aimed, wherever it is let go";
    EXPECT_TRUE(refuses(free, nullptr)) << "it has left the hand";
    blow.IsCanPlay = false;
    EXPECT_TRUE(refuses(blow, wolf));
    blow.IsCanPlay = true;
    blow.BattleCost = 2;
    EXPECT_TRUE(refuses(blow, wolf)) << "too dear";
    blow.BattleCost = 0;
    battles->EndTurn();
    EXPECT_TRUE(refuses(blow, wolf)) << "it stays in the hand, and others have their turn";
    battles.Settle();
    EXPECT_TRUE(playing.PlayCard(blow, wolf));
    EXPECT_EQ(HpOf(5), 1000 - 1 - 6);
}

TEST_F(Cards, AreDrawnAsFarAsTheHandHasRoom) {
    // 12 cards, 5 of them in the hand: ABCDE FGHIJKL.
    const struct {
        const char* what;
        std::function<int(Services::HandCardService&)> draw;
        int given;
        const char* piles;
    } cases[] = {
        {"from the top", [](auto& hand) { return hand.DrawCard(2); }, 2, "ABCDEFG HIJKL - -"},
        {"ten at most", [](auto& hand) { return hand.DrawCard(9); }, 5, "ABCDEFGHIJ KL - -"},
        {"a full hand takes nothing", [](auto& hand) { return hand.DrawCard(5), hand.DrawCard(1); }, 0,
         "ABCDEFGHIJ KL - -"},
        {"one type only", [](auto& hand) { return hand.DrawCard(2, false, Type::Curse); }, 2, "ABCDEKL FGHIJ - -"},
        {"under a limit",
         [](auto& hand) {
             hand.SetDrawLimitInfo(true, 1);
             return hand.DrawCard(3);
         },
         1, "ABCDEF GHIJKL - -"},
        {"what must be drawn passes a limit by",
         [](auto& hand) {
             hand.SetDrawLimitInfo(true, 1);
             return hand.DrawCard(3, false, Type::Null, true);
         },
         3, "ABCDEFGH IJKL - -"},
        {"the limit has gone",
         [](auto& hand) {
             hand.SetDrawLimitInfo(true, 1);
             hand.SetDrawLimitInfo(false, 0);
             return hand.DrawCard(3);
         },
         3, "ABCDEFGH IJKL - -"},
    };
    for (const auto& one : cases) {
        BeginRun();
        auto deck = Plain(10);
        deck += {&Card("K", {.type = Type::Curse}), &Card("L", {.type = Type::Curse})};
        Begin(deck);
        EXPECT_EQ(one.draw(Hand()), one.given) << one.what;
        EXPECT_EQ(Piles(), one.piles) << one.what;
        EXPECT_EQ(DrawsOf(RandomType::Skill), 0) << one.what;
    }
}

TEST_F(Cards, ComeBackFromTheDiscardPileInMidDraw) {
    Begin(Plain(9));  // ABCDE FGHI
    Hand().DisAllHandCards(false);
    Hand().DrawCard(2);
    ListenFromNow();
    EXPECT_EQ(Hand().DrawCard(5), 5);
    // The last two come first, then three of the five that were shuffled in.
    EXPECT_EQ(NamesOf(Hand().GetOnceDrawCards()).left(2), "HI");
    EXPECT_EQ(Sizes(), "7 2 0 0");
    EXPECT_EQ(DrawsOf(RandomType::Skill), 10) << "five for the draw pile, five for the pile that is shown";
    QStringList events = Events({"ComboCountAdd", "HolyRelicTimeEvent", "CardAction"});
    ASSERT_EQ(events.size(), 4);
    EXPECT_EQ(events[0], "ComboCountAdd comboType=Shuffle count=1");
    EXPECT_EQ(events[1], "HolyRelicTimeEvent Role=1:Hero TimePoint=ReShuffle");
    EXPECT_TRUE(events[2].startsWith("CardAction ActionType=Draw SkillList=[H#8,I#9,")) << events[2].toStdString();
    EXPECT_EQ(events[3], "ComboCountAdd comboType=DrawCard count=5");

    // With both piles empty a draw is told all the same.
    Hand().DrawCard(2);
    Hand().ConsumeHandCard(8);
    ListenFromNow();
    EXPECT_EQ(Hand().DrawCard(3), 3);
    EXPECT_EQ(Events({"ComboCountAdd", "CardAction"}).join('\n'),
              "ComboCountAdd comboType=Shuffle count=1\n"
              "CardAction ActionType=Draw\n"
              "ComboCountAdd comboType=DrawCard count=3");
}

TEST_F(Cards, AreShuffledWithTheInherentOnesOnTop) {
    isShuffled = true;
    QSet<QString> firsts, thirds;
    for (int seed = 0; seed < 40; ++seed) {
        BeginRun(QString::number(seed));
        auto deck = Plain(9);
        for (const int inherent : {4, 7}) deck[inherent]->f_CardType({Keyword::Inherent});
        Begin(deck);
        EXPECT_EQ(DrawsOf(RandomType::Skill), 18);
        const QString drawn = NamesOf(Hand().GetHandCards());
        EXPECT_TRUE(drawn.startsWith("EH") || drawn.startsWith("HE")) << drawn.toStdString();
        firsts += drawn.first(1);
        thirds += drawn.mid(2, 1);
    }
    EXPECT_EQ(firsts.size(), 2);
    EXPECT_EQ(thirds.size(), 7) << "each of the others comes third now and then";
}

TEST_F(Cards, LeaveTheHandWhenTheRoundEnds) {
    Begin({&Card("A"), &Card("B", {.keywords = {Keyword::Retain}}), &Card("C", {.keywords = {Keyword::Nihility}}),
           &Card("D"), &Card("E", {.keywords = {Keyword::Retain}}), &Card("F")});
    ListenFromNow();
    Hand().DisAllHandCards(true);
    EXPECT_EQ(Piles(), "BE F AD C");
    EXPECT_EQ(Events().join('\n'),
              "HolyRelicTimeEvent Role=1:Hero TimePoint=ConsumeCards\n"
              "HolyRelicTimeEvent Role=1:Hero TimePoint=HandCardCountReduced\n"
              "CardAction ActionType=Dis SkillIndex=[1,4]\n"
              "CardAction ActionType=Consume SkillIndex=[3]");
    Hand().DisAllHandCards(false);
    EXPECT_EQ(Piles(), "- F ADBE C") << "in mid-round no card stays";
}

TEST_F(Cards, GoToOnePileOrNoneWhenPlayed) {
    const struct {
        Type type;
        QList<Keyword> keywords;
        const char* piles;
        int left;  ///< of three copies in the run's deck
    } cases[] = {
        {Type::Attack, {}, "- - X -", 3},
        {Type::Attack, {Keyword::Retain}, "- - X -", 3},
        {Type::Skill, {Keyword::Consume}, "- - - X", 3},
        {Type::Ability, {}, "- - - -", 3},
        {Type::Ability, {Keyword::Consume}, "- - - X", 3},
        {Type::Attack, {Keyword::Remove}, "- - - -", 2},
        {Type::Attack, {Keyword::Remove, Keyword::Consume}, "- - - X", 3},
    };
    for (const auto& one : cases) {
        BeginRun();
        BG_Skill& card = Card("X", {.type = one.type, .keywords = one.keywords});
        Begin({&card});
        Run::BasicData().f_Skill({&card, &card, &card});
        Play("X");
        EXPECT_EQ(Piles(), one.piles);
        EXPECT_EQ(Run::BasicData().f_Skill().count(&card), one.left);
    }
}

TEST_F(Cards, CostWhatBattleRoundAndRelicsMakeOfThem) {
    Begin({&Card("A", {.costs = 2}), &Card("B", {.costs = 2}), &Card("C", {.costs = 0, .type = Type::Skill})}, 3);
    Services::RuntimeCard& a = *Hand().GetHandCards().front();
    auto& relics = At(1).Get<Components::HolyRelicComponent>();
    const struct {
        int battle, round, relic, price;
    } cases[] = {
        {2, 2, 0, 2}, {1, 2, 0, 1},  {2, 0, 0, 0},  {1, 0, 0, 1},
        {2, 2, 1, 3}, {2, 2, -1, 1}, {2, 0, -1, 0}, {0, 2, -1, 0},
    };
    for (const auto& [battle, round, relic, price] : cases) {
        a.BattleCost = battle;
        a.RoundCost = round;
        relics.CostCorrection = relic;
        EXPECT_EQ(Hand().GetPrice(a), price) << battle << ' ' << round << ' ' << relic;
    }

    // Exactly enough is enough; a card that costs less than nothing gives nothing back.
    relics.CostCorrection = 1;
    a.BattleCost = a.RoundCost = 2;
    Play("A");
    EXPECT_EQ(Hand().GetCurCosts(), 0);
    EXPECT_THROW(Play("C"), Fault);
    relics.CostCorrection = -1;
    Play("C");
    EXPECT_EQ(Hand().GetCurCosts(), 0);
    EXPECT_THROW(Play("B"), Fault);
    EXPECT_EQ(Piles(), "B - AC -");

    // A cap for the battle holds for cards that come later, and in later rounds.
    Hand().ChangeCostByType(Type::Attack, 1, false);
    Hand().GetCard(Card("D", {.costs = 3}));
    Hand().DrawCard(0, true);
    relics.CostCorrection = 0;
    for (const auto* card : Hand().GetHandCards())
        EXPECT_EQ(Hand().GetPrice(*card), 1) << card->OriginSkill->Name().toStdString();
}

TEST_F(Cards, CanStillBeShownInTheFrameInWhichTheBattleIsLeft) {
    Begin(Plain(1, {.costs = 2}));
    auto& hand = battles.Get<Services::HandCardService>();
    const auto& card = *hand.GetHandCards().front();
    ClearBattle(battles.Get<EntityDatabase>(), battles.Get<Project::Services::HolyRelicDataService>(),
                battles.Get<Project::Services::BehaviorService>());
    EXPECT_EQ(hand.GetPrice(card), 2);
}

TEST_F(Cards, TakeTheTypeOfTheOnePlayedBefore) {
    Begin({&Card("Ape", {.type = Type::State, .keywords = {Keyword::Assimilation}}),
           &Card("Blow", {.type = Type::Attack}),
           &Card("Echo", {.type = Type::State, .keywords = {Keyword::Assimilation}}),
           &Card("Echo2", {.type = Type::State, .keywords = {Keyword::Assimilation}})});
    ListenFromNow();
    Play("Ape");  // nothing before it
    EXPECT_EQ(Events({"ComboCountAdd"}).filter("TypeCard").size(), 0);
    Play("Blow");
    Play("Echo");
    Play("Echo2");
    EXPECT_EQ(Events({"ComboCountAdd"}).filter("AttackTypeCard").size(), 3);
    EXPECT_EQ(NamesOf(Hand().GetPlayRecord()), "ApeBlowEchoEcho2");
    EndTurn();
    EXPECT_TRUE(Hand().GetPlayRecord().empty());
    for (const auto* card : Hand().GetHandCards()) EXPECT_EQ(card->skillType, card->OriginSkill->f_SkillType());
}

TEST_F(Cards, AreRememberedTenAtATime) {
    Begin(Plain(12, {.costs = 0}), 0);
    Hand().DrawCard(5);
    for (int i = 0; i < 10; ++i) Play(QString(QChar('A' + i)));
    EXPECT_EQ(NamesOf(Hand().GetPlayRecord()), "ABCDEFGHIJ");
    Hand().DrawCard(2);
    Play("K");
    Play("L");
    EXPECT_EQ(NamesOf(Hand().GetPlayRecord()), "ABCDEFGHIL");
}

// --- Effects on cards

TEST_F(Cards, AreMovedByEffects) {
    const struct {
        const char* what;
        Deed deed;
        const char* piles;     ///< of ABCDE FGH I J; the type of E and H is Curse. Sizes, where chance decides
        int amounts, choices;  ///< numbers drawn for amounts, and for cards
        int energy = 9;
    } cases[] = {
        {"draws", {.does = Does::DrawCard, .amount = 2, .on = On::Self}, "ABCDEFG H I J", 1, 0},
        {"discards at random", {.does = Does::DisCard, .amount = 2, .on = On::Self}, "3 3 3 1", 3, 0},
        {"discards all when there are fewer",
         {.does = Does::DisCard, .amount = 6, .on = On::Self},
         "- FGH IABCDE J",
         1,
         0},
        {"gives energy", {.does = Does::IncreaseCost, .amount = 2, .on = On::Self}, "ABCDE FGH I J", 1, 0, 11},
        {"halves energy", {.does = Does::IncreaseCost, .on = On::Self, .factor = 0.5f}, "ABCDE FGH I J", 0, 0, 4},
        {"limits draws", {.does = Does::DrawLimite, .amount = 1, .on = On::Self}, "ABCDE FGH I J", 0, 0},
        {"copies cards of one type",
         {.does = Does::GetCardBySkillType, .amount = 1, .on = On::Self, .type = Type::Curse},
         "6 3 1 1",
         0,
         1},
        {"copies no more than there are",
         {.does = Does::GetCardBySkillType, .amount = 4, .on = On::Self, .type = Type::Curse},
         "7 3 1 1",
         0,
         2},
        {"hands out a card", {.does = Does::GetCardBySkill, .on = On::Self}, "ABCDEX FGH I J", 0, 0},
        {"hands out random cards of a pool",
         {.does = Does::GetCardBySkillPoolRandom, .amount = 3, .on = On::Self},
         "ABCDEXXX FGH I J",
         0,
         3},
        {"consumes at random", {.does = Does::ConsumeHandCard, .amount = 2, .on = On::Self}, "3 3 1 3", 1, 2},
        {"consumes the whole hand",
         {.does = Does::ConsumeHandCard, .amount = 5, .on = On::Self},
         "- FGH I JABCDE",
         1,
         0},
        {"consumes one type",
         {.does = Does::ConsumeOneTypeHandCard, .on = On::Self, .type = Type::Curse},
         "ABCD FGH I JE",
         0,
         0},
        {"consumes all but one type",
         {.does = Does::ConsumeNotOneTypeHandCard, .on = On::Self, .type = Type::Curse},
         "E FGH I JABCD",
         0,
         0},
        {"shuffles the discarded back", {.does = Does::ReShuffleDraw, .on = On::Self}, "5 4 0 1", 0, 4},
        {"acts once for each target", {.does = Does::DrawCard, .amount = 1, .on = On::EnemyAll}, "ABCDEF GH I J", 1, 0},
    };
    for (const auto& one : cases) {
        BeginRun();
        auto deck = Plain(10);
        for (const int curse : {4, 7}) deck[curse]->f_SkillType(Type::Curse);
        for (const int state : {8, 9}) deck[state]->f_SkillType(Type::State);
        BG_Skill& granted = Card("X");
        Begin(deck);
        Hand().DrawCard(1, false, Type::State);
        Hand().DisCards({Hand().GetHandCards().back()});
        Hand().DrawCard(1, false, Type::State);
        Hand().ConsumeOneTypeHandCard(Type::State, false);
        ASSERT_EQ(Piles(), "ABCDE FGH I J");

        Deed deed = one.deed;
        deed.skills = {&granted};
        Cause(deed);
        const QString piles = one.piles;
        EXPECT_EQ(piles[0].isDigit() ? Sizes() : Piles(), piles) << one.what;
        EXPECT_EQ(Hand().GetCurCosts(), one.energy) << one.what;
        EXPECT_EQ(DrawsOf({RandomType::SkillNumber, RandomType::Skill}), (std::vector{one.amounts, one.choices}))
            << one.what;
    }
}

TEST_F(Cards, AreLeftAloneByIntents) {
    Begin(Plain(5));
    BG_Skill& drain = NewSkill("Drain", {{.does = Does::DisCard, .amount = 1, .on = On::EnemyAll},
                                         {.does = Does::DrawAndPlayCard, .amount = 1, .on = On::EnemyAll},
                                         {.does = Does::DrawLimite, .amount = 0, .on = On::EnemyAll}});
    battles.Get<Services::CalcService>().SetPredictions(At(5), drain, nullptr, 0);
    EXPECT_EQ(Piles(), "ABCDE - - -");
    EXPECT_EQ(Attr(5).AllPredictions.At(1).size(), 3u);
}

TEST_F(Cards, AreCheaperWithEveryUse) {
    Begin({&NewSkill("Echo", {{.does = Does::UseAndCostReduce, .amount = 1, .on = On::Self}}, {.costs = 2})}, 2);
    for (const int left : {0, 1, 2}) {
        Play("Echo");
        EXPECT_EQ(Hand().GetCurCosts(), left);
        EndTurn();
    }
}

// --- Cards that play themselves

TEST_F(Cards, PlayThemselvesFromTheTopForNothing) {
    const struct {
        const char* what;
        int drawn;  ///< besides the first five
        bool isLimited;
        const char* piles;
    } cases[] = {
        {"through the hand", 0, false, "ABCDE HIJKLMN FG -"},
        {"with a full hand", 5, false, "ABCDEFGHIJ MN KL -"},
        {"though no card may be drawn", 0, true, "ABCDE HIJKLMN FG -"},
    };
    for (const auto& one : cases) {
        BeginRun();
        auto deck = Plain(14);
        for (const int blow : {5, 6, 10, 11})
            deck[blow] = &NewSkill(QString(QChar('A' + blow)), {{.amount = 5}, {.amount = 2}}, {.costs = 30});
        Begin(deck);
        Hand().DrawCard(one.drawn);
        if (one.isLimited) Hand().SetDrawLimitInfo(true, 0);
        Cause({.does = Does::DrawAndPlayCard, .amount = 2, .on = On::Self});
        EXPECT_EQ(Piles(), one.piles) << one.what;
        EXPECT_EQ(HpOf(5), 1000 - 14) << one.what;
        EXPECT_EQ(Hand().GetCurCosts(), 9) << one.what;
        EXPECT_EQ(DrawsOf(RandomType::Skill), 2) << "their targets";
    }
}

TEST_F(Cards, FindNoEnergyLeftWhenTheyPlayThemselves) {
    Begin(Plain(6), 0);
    ListenFromNow();
    Cause({.does = Does::DrawAndPlayCard, .amount = 2, .on = On::Self});
    EXPECT_EQ(Events({"HolyRelicTimeEvent"}).filter("OneRoundFirstCostEmpty").size(), 1);
}

TEST_F(Cards, GoOnAfterTheOneThatTheyPlayed) {
    // The outer card becomes cheaper, not the one inside it.
    BG_Skill& outer = NewSkill("Outer",
                               {{.does = Does::DrawAndPlayCard, .amount = 1, .on = On::Self},
                                {.does = Does::UseAndCostReduce, .amount = 1, .on = On::Self}},
                               {.costs = 2});
    auto deck = Plain(6, {.costs = 3});
    deck[0] = &outer;
    Begin(deck);
    Play("Outer");
    EXPECT_EQ(Piles(), "BCDE - FOuter -");
    for (const auto* card : Hand().GetDisCards())
        EXPECT_EQ(Hand().GetSkillCost(*card), card->OriginSkill == &outer ? 1 : 3);
}

TEST(Piles, HoldACardOnceWhereverItGoes) {
    using Services::CardPiles;
    Services::RuntimeCard card;
    CardPiles piles;
    piles.Begin({&card});
    for (const auto put : {&CardPiles::PutInHand, &CardPiles::Discard, &CardPiles::Consume, &CardPiles::PutInHand,
                           &CardPiles::PutInHand}) {
        (piles.*put)(card);
        EXPECT_EQ(piles.GetDrawCards(), piles.GetShowCards());
        EXPECT_EQ(piles.GetDrawCards().size() + piles.GetHandCards().size() + piles.GetDisCards().size() +
                      piles.GetConsumeCards().size(),
                  1U);
    }
    EXPECT_EQ(card.HandIndex, 3);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
