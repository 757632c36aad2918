#include "battle/rules/rewards/DayAdvance.h"
#include "run/Run.h"
#include "run/save/SaveLoadService.h"
#include "tests/battle/BattleTest.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// A battle has been won: its rewards are settled, and the player leaves.
class Victory : public BattleTest {
protected:
    Victory() {
        SetHero(100, {&NewSkill("Hew", {{.amount = 50}})});
        SetEnemies({&NewRole("Rat", 10, {&bite})});
    }
    void Win() {
        Start();
        battles.Get<Services::DayAdvance>();  // with the screen that follows it is there from the start
        At(1).Get<Components::AttrComponent>().CurrentHp = 63;
        Play("Hew", 5);
        battles.Settle();
        ASSERT_TRUE(battles.IsVictory());
    }
    void Leave() { battles.Get<Services::DayAdvance>().Commit(); }

    BG_Skill& bite = NewSkill("Bite", {{.amount = 1}});
};

TEST_F(Victory, BringsTheNextDay) {
    Run::BasicData().f_Date(4);
    Run::System().f_TeachingEnable(true);
    Run::BasicData().f_StoreSold(IntList{1, 2});
    BG_Skill& dazed = NewSkill("Dazed", {}, {.type = SkillType::State});
    Win();
    Run::BasicData().f_Skill_Add(&dazed);
    Run::Stage().f_MapRefreshCompleted(true);
    Leave();
    EXPECT_EQ(Run::BasicData().f_Date(), 5);
    EXPECT_FALSE(Run::System().f_TeachingEnable()) << "the lessons end with the fourth day";
    EXPECT_TRUE(Run::BasicData().f_StoreSold()->isEmpty());
    EXPECT_FALSE(Run::BasicData().f_Skill().contains(&dazed));
    EXPECT_EQ(Run::BasicData().f_CurHp(), 63);
    EXPECT_TRUE(Run::Stage().f_BattleComplete());
    EXPECT_FALSE(Run::Stage().f_MapRefreshCompleted());
}

TEST_F(Victory, OverWhatAnEventLedToLeavesTheDayAlone) {
    Win();
    Run::Stage().f_IsEventBattle(true);
    Run::Stage().f_MapRefreshCompleted(true);
    Run::BasicData().f_StoreSold(IntList{1, 2});
    const int day = Run::BasicData().f_Date();
    Leave();
    EXPECT_EQ(Run::BasicData().f_Date(), day);
    EXPECT_TRUE(Run::BasicData().f_StoreSold()->isEmpty()) << "the trader has other goods now";
    EXPECT_FALSE(Run::Stage().f_IsEventBattle());
    EXPECT_TRUE(Run::Stage().f_BattleComplete());
    EXPECT_TRUE(Run::Stage().f_MapRefreshCompleted());
}

TEST_F(Victory, BringsBackWhoStillStands) {
    BG_Role& role = NewRole("Hound", 40, {&bite}, {.type = NpcTypes::Mate});
    BG_Mates &dismissed = AddMate(role, 2), &hurt = AddMate(role, 3), &fallen = AddMate(role, 4);
    Start();
    battles.Get<Services::DayAdvance>();
    At(3).Get<Components::AttrComponent>().CurrentHp = 12;
    At(4).Get<Components::AttrComponent>().CurrentHp = 0;
    Play("Hew", 5);
    battles.Settle();
    // A story heals everybody, but wakes nobody.
    fallen.f_CurHP(25);
    // Sent away for somebody new, which shifts the places of all others in the table.
    dismissed.Delete();
    BG_Mates& newcomer = AddMate(role, 2);
    newcomer.f_CurHP(40);
    Leave();
    EXPECT_EQ(hurt.f_CurHP(), 12);
    EXPECT_TRUE(fallen.IsDeleted());
    EXPECT_EQ(newcomer.f_CurHP(), 40);
}

TEST_F(Victory, KeepsWhatTheLastStoriesHeal) {
    Win();
    Run::BasicData().f_CurHp(Run::BasicData().f_CurHp() + 25);
    Leave();
    EXPECT_EQ(Run::BasicData().f_CurHp(), 63 + 25);
}

TEST_F(Victory, CarriesFriendsOfTheStoryToTheCamp) {
    BG_Mates& friar = AddMate(NewRole("Friar", 40, {&bite}, {.type = NpcTypes::NPC}), 2);
    friar.f_MatesType(MatesType::NPC);
    Start();
    At(2).Get<Components::AttrComponent>().CurrentHp = 0;
    Play("Hew", 5);
    battles.Settle();
    Leave();
    ASSERT_FALSE(friar.IsDeleted());
    EXPECT_EQ(friar.f_MatesStatus(), MatesStatus::InCamp);
    EXPECT_EQ(friar.f_Position(), 0) << "else nobody could take that place";
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
