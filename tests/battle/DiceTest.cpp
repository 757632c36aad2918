#include <QSet>
#include <numeric>

#include "battle/rules/dice/DiceService.h"
#include "run/team/ItemService.h"
#include "tables/BG_Dice.h"
#include "tables/BG_DiceCreator.h"
#include "tables/BG_Player.h"
#include "tests/battle/BattleTest.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using namespace Tessaryn::Oathvane::Game::Battlefield;
using Components::DiceComponent;
using Project::Services::DiceService;

namespace {

struct Levels {
    int totalLeast, totalMost, least, most;
};

class Dice : public BattleTest {
protected:
    void MadeOf(Weight pattern, Levels levels) {
        BG_DiceCreator& creator = BG_DiceCreator::NewEntity();
        creator.f_Quality(NpcQuality::Blue);
        creator.f_TotalLevelMin(levels.totalLeast);
        creator.f_TotalLevelMax(levels.totalMost);
        creator.f_LevelMin(levels.least);
        creator.f_LevelMax(levels.most);
        creator.f_Price(30);
        creator.f_Weight(Hashtable<int, int>{{int(Weight::ABCDEF), 0}, {int(pattern), 5}});
    }
    static int Sum(const DiceComponent& die) { return std::accumulate(die.Level.begin(), die.Level.end(), 0); }
    /// Which faces are alike, as the names of patterns have it.
    static QString PatternOf(const DiceComponent& die) {
        QString pattern;
        char letter = 'A';
        for (std::size_t face = 0; face < 6; ++face) {
            if (face > 0 && die.Element[face] != die.Element[face - 1]) ++letter;
            pattern += QLatin1Char(letter);
        }
        return pattern;
    }
    static std::size_t Elements(const DiceComponent& die) {
        return std::set<Element>(die.Element.begin(), die.Element.end()).size();
    }
};

}  // namespace

TEST_F(Dice, AreMadeAsTheirQualityHasIt) {
    MadeOf(Weight::AABBCD, {10, 14, 1, 3});
    for (int i = 0; i < 200; ++i) {
        const DiceComponent die = DiceService::GetDiceComponentByRandom(NpcQuality::Blue);
        EXPECT_EQ(PatternOf(die), "AABBCD");
        EXPECT_EQ(Elements(die), 4u);
        EXPECT_TRUE(Sum(die) >= 10 && Sum(die) <= 14) << Sum(die);
        for (const int level : die.Level) EXPECT_TRUE(level >= 1 && level <= 3);
        EXPECT_EQ(die.Price, 30);
        EXPECT_EQ(die.Quality, NpcQuality::Blue);
    }
}

TEST_F(Dice, DrawTheSameNumbersWhateverTheirPattern) {
    // One for the total, one for the pattern, and one for the element of each face.
    for (const Weight pattern : {Weight::AAAAAA, Weight::ABCDEF}) {
        MadeOf(pattern, {6, 6, 1, 3});
        DrawsOf(RandomType::StoreDice);
        const DiceComponent die = DiceService::GetDiceComponentByRandom(NpcQuality::Blue);
        EXPECT_EQ(DrawsOf(RandomType::StoreDice), 8);
        EXPECT_EQ(Elements(die), pattern == Weight::AAAAAA ? 1u : 6u);
        EXPECT_EQ(Sum(die), 6);
        BG_DiceCreator::GetEntity(0).Delete();
    }
}

TEST_F(Dice, OfContentThatMakesNoSenseAreFaultsOrAsGoodAsCanBe) {
    QStringList errors;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    EXPECT_THROW(DiceService::GetDiceComponentByRandom(NpcQuality::Blue), Fault);
    MadeOf(Weight::AAAAAA, {40, 40, 1, 3});
    EXPECT_EQ(Sum(DiceService::GetDiceComponentByRandom(NpcQuality::Blue)), 18);
    EXPECT_EQ(errors.size(), 1);
    BG_DiceCreator::GetEntity(0).f_Weight(Hashtable<int, int>());
    EXPECT_THROW(DiceService::GetDiceComponentByRandom(NpcQuality::Blue), Fault);
    EXPECT_TRUE(errors.contains(QStringLiteral("没找到对应品质的对应数据")));
}

TEST_F(Dice, GoFromTheTablesIntoTheBattleAndBack) {
    SetHero(50, {});
    SetEnemies({&NewRole("Rat", 10, {&NewSkill("Bite", {{.amount = 1}})})});
    Start();
    auto& dice = battles.Get<DiceService>();
    EXPECT_THROW(dice.CreateDice(BGId{1, 2}), Fault);
    EXPECT_TRUE(dice.GetAllDice().empty());

    BG_Dice& own = BG_Dice::NewEntity();
    own.f_Face_1({float(int(Element::Wind)), 2});
    own.f_Price(12);
    Entity& low = dice.CreateDice(own.Id());
    EXPECT_EQ(low.Get<DiceComponent>().Price, 12);

    DiceComponent made;
    made.Element.fill(Element::Dark);
    made.Level = {5, 1, 2, 3, 4, 0};
    made.Price = 99;
    made.Quality = NpcQuality::Gold;
    BG_PlayerDice& row = DiceService::GetPlayerDice(made);
    EXPECT_FALSE(row.f_Player());
    Entity& high = dice.CreateDice(row.Id());
    EXPECT_EQ(high.Get<DiceComponent>().Level, made.Level);
    EXPECT_EQ(high.Get<DiceComponent>().Element, made.Element);
    EXPECT_EQ(high.Get<DiceComponent>().Price, 0);
    EXPECT_THAT(dice.GetAllDice(), testing::ElementsAre(&high, &low));

    EXPECT_TRUE(battles.Get<Project::Services::ItemService>().GetDiceItem(row));
    EXPECT_EQ(BG_Player::GetEntity(0).f_PlayerDice(), QList<BG_PlayerDice*>{&row});

    dice.RemoveDice(high);
    EXPECT_THAT(dice.GetAllDice(), testing::ElementsAre(&low));
    dice.RemoveAll();
    EXPECT_TRUE(dice.GetAllDice().empty());
}
