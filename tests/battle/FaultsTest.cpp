#include "battle/headless/AutoPlayer.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/PresentationEvents.h"
#include "run/Run.h"
#include "tests/battle/BattleTest.h"

// A fault costs what has failed, and no more.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Faults : public BattleTest {
protected:
    /// A small battle with a bit of everything. All cards stay in it for good.
    void Prepare() {
        BeginRun();
        BG_Skill& strike = NewSkill("Strike", {{.amount = 6}});
        BG_Skill& ward = NewSkill("Ward", {{.does = Does::Shield, .amount = 3, .on = On::OurSingle}}, {.costs = 0});
        BG_Skill& burn =
            NewSkill("Burn", {{.amount = 4, .on = On::EnemyAll}, {.does = Does::DrawCard, .amount = 1, .on = On::Self}},
                     {.keywords = {HandCardType::Consume}});
        BG_Buff& poison = NewBuff("Poison", {.type = BuffType::DeBuff,
                                             .spendsAt = TimePoints::RoundStart,
                                             .roundStart = {{.amount = 1, .on = On::Self}}});
        BG_Skill& sting = NewSkill("Sting", {{.amount = 5}, {.does = Does::Debuff, .amount = 1, .buffs = {&poison}}});
        SetHero(60, {&strike, &strike, &strike, &ward, &ward, &burn, &burn});
        SetUltimate(UltimateType::IncreaseEnergy, 20);
        AddMate(NewRole("Ada", 20, {&strike}), 2);
        SetEnemies({&NewRole("Wolf", 22, {&sting}), &NewRole("Cub", 12, {&strike})});
    }
    int CountCards() {
        const auto& cards = battles.Get<Services::HandCardService>();
        return int(cards.GetHandCards().size() + cards.GetDrawCards().size() + cards.GetDisCards().size() +
                   cards.GetConsumeCards().size());
    }
    /// Plays it while the event of that number fails. Gives how many there were.
    int Fight(int failing) {
        int seen = -1;
        QString failed;
        battles.Watch([&](const QString& event) {
            if (seen < 0 && !event.startsWith("StageActionEvent")) return;  // the stage isn't ready
            if (event.startsWith("BattleEnds")) return;                     // by which this test knows the end
            if (++seen != failing) return;
            failed = event;
            throw Fault("a listener failed");
        });
        Prepare();
        battles.Start();
        AutoPlayer player(AutoPlayer::Style::Greedy);
        for (int round = 0; !battles.IsOver(); ++round) {
            EXPECT_LT(round, 30) << "it never ends after " << failed.toStdString();
            if (round == 30) break;
            EXPECT_EQ(CountCards(), 7) << "after " << failed.toStdString();
            // The player's own touches come in through a guard.
            Guarded("touch", [&] { player.TakeTurn(battles); });
        }
        battles.Watch({});
        return seen;
    }
};

TEST_F(Faults, StopNoBattleAndLoseNoCard) {
    const int events = Fight(-1);
    EXPECT_GT(events, 200);
    int errors = 0;
    const LogCatcher catcher([&](const QString&, bool isError) { errors += isError; });
    for (int failing = 1; failing < events; ++failing) {
        errors = 0;
        Fight(failing);
        ASSERT_FALSE(HasFailure()) << "event " << failing;
        EXPECT_GT(errors, 0) << "event " << failing;
    }
}

TEST_F(Faults, OfPicturesCostNobodyHisTurn) {
    Prepare();
    Start();
    QStringList errors;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    const auto failing = battles.Get<EventBus>().Subscribe<Events::RoleAnimationEvents>(
        [&](const Events::RoleAnimationEvents&) { throw Fault("no such picture"); });
    const int before = HpOf(6);
    Play("Strike", 6);
    EXPECT_EQ(HpOf(6), before - 6);
    EXPECT_EQ(CountCards(), 7);
    EndTurn();
    EXPECT_EQ(errors.first(), "the card Strike#1: no such picture");
    EXPECT_TRUE(errors.contains("5:Wolf uses Sting: no such picture")) << errors.join('\n').toStdString();
    EXPECT_EQ(battles.Get<Services::PlayerTurn>().GetRoundCount(), 2);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
