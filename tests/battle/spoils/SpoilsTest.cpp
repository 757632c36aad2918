#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "shell/SceneManager.h"
#include "tables/BG_AGame.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Statistics.h"
#include "tests/menus/PlayedGame.h"
#include "tools/bake/AddContent.h"
#include "tools/rehearse/battles/BattleRehearsal.h"

// What follows a battle, and the end of a run, under fingers that don't wait and with parts that are missing.

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

namespace Run = Battlefield::Run;

class Spoils : public PlayedGame {
protected:
    void SetUp() override {
        PlayedGame::SetUp();
        static const bool isReady = [this] {
            // Whoever beats the recruiters is offered a mate as well.
            Oathvane::Baking::AddContent(QStringLiteral(SOURCE "/tests/rehearsals/rewards"));
            new BattleRehearsal(*rehearsal);
            return true;
        }();
        ASSERT_TRUE(isReady);
    }
    void WinBattle(const char* mates = "Garth") {
        rehearsal->Do(QStringLiteral("battle Recruiters hero Clare mates %1 day 6 money 100").arg(mates));
        Do({"set BG_Stage[0].f_CurQuest TheLedgerIsFull", "win", "until SettlementUI"});
    }
    /// A run that brings a new level.
    void LoseRun() {
        Do({"battle Recruiters hero Osier"});
        EarnLevel();
        Do({"lose", "until SingleGameEndUI"});
    }

    static void EarnLevel() { Run::System().f_Statistics().first()->f_AGame().last()->f_AccomplishEventCount(100); }

    PointerRouter& pointer() { return rehearsal->Game().Canvas().Pointer(); }
    /// A touch that is over within the frame.
    void Tap(const QString& path) {
        const QPointF place = rehearsal->Shown(path).Area().center();
        pointer().Press(place);
        pointer().Release();
    }
    void ExpectNextDay() {
        Do({"until MapUI", "until gone LoadingImg"});
        EXPECT_EQ(Run::BasicData().f_Date(), 7);
        EXPECT_TRUE(Run::Stage().f_BattleComplete());
    }
    void ExpectMenu() {
        Do({"until OpenGameUI", "until gone LoadingImg"});
        EXPECT_EQ(rehearsal->Get<SceneManager>().LoadedScenes().size(), 1U);
    }

    QStringList errors;
    LogCatcher catcher{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};
};

TEST_F(Spoils, AreHadOnceHoweverOftenAFrameIsTouched) {
    WinBattle();
    Do({"until AwardBtns0", "wait 2"});
    const int silver = Run::BasicData().f_Money();
    for (int page = 0; page < 3; ++page) {
        // Both at once, where there are two buttons; then all of it again.
        for (int again = 0; again < 3; ++again) {
            if (rehearsal->Find("AbandonBtn")) Tap("AbandonBtn");
            if (rehearsal->Find("ConfirmBtn")) Tap("ConfirmBtn");
        }
        Do({"wait 1.5"});
        for (int again = 0; again < 2; ++again)
            if (rehearsal->Find("GoOnPanel")) Tap("GoOnPanel");
        Do({"wait 0.5"});
    }
    Do({"until OverPanel"});
    EXPECT_EQ(Run::BasicData().f_Money(), silver + 3 * 15);
    EXPECT_EQ(Run::Player().f_Mates().size(), 1);
    for (int again = 0; again < 3; ++again) Tap("OverPanel");
    ExpectNextDay();
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Spoils, ShowWhoHasComeAlongOnceThereIsRoom) {
    WinBattle("Garth Reedwind Knell Garth Garth Garth");
    Do({"until AwardBtns0", "wait 2", "press AbandonBtn", "wait 1", "press AwardBtns2", "wait 0.5", "press AbandonBtn",
        "wait 1", "press GoOnPanel", "wait 1", "press ConfirmBtn", "until NewReplace"});
    // The player thinks about it.
    Do({"wait 3", "press MateList/NewCard", "wait 1", "press DetailPanel/PublicButton", "until gone NewReplace"});
    Do({"until OverPanel"});
    EXPECT_TRUE(rehearsal->Find("ShowPage/Award"));
    Tap("OverPanel");
    ExpectNextDay();
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Spoils, GoOnThoughTheDeckIsTouchedAsTheNewcomerIsAnswered) {
    WinBattle("Garth Reedwind Knell Garth Garth Garth");
    Do({"until AwardBtns1", "wait 2", "press AwardBtns1", "wait 0.5", "press ConfirmBtn", "until NewReplace", "wait 1",
        "press MateList/NewCard", "wait 1"});
    const QPointF deck = rehearsal->Shown("StatusUI/SkillBtn").Area().center();
    Tap("DetailPanel/PublicButton");
    pointer().Press(deck);
    pointer().Release();
    Do({"wait 1"});
    EXPECT_FALSE(rehearsal->Find("SkillDetailUI")) << "nothing leads back from it: the bar has gone";
    EXPECT_TRUE(rehearsal->Find("GoOnPanel"));
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Spoils, AreGivenUpPageByPageHoweverOftenTheButtonIsTapped) {
    WinBattle();
    Do({"until AbandonBtn", "wait 1"});
    const QPointF button = rehearsal->Shown("AbandonBtn").Area().center();
    for (int tap = 0; tap < 10; ++tap) {
        rehearsal->Press(button);
        rehearsal->Frames(8);
    }
    Do({"wait 1"});
    EXPECT_TRUE(rehearsal->Find("AbandonBtn")) << "nobody has looked at the second page yet";
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Spoils, AreLeftOnceHoweverOftenTheLastButtonIsTouched) {
    LoseRun();
    Do({"wait 0.5"});
    for (int again = 0; again < 3; ++again) Tap("BKimage");
    Do({"until LevelUp", "wait 1"});
    Do({"press LevelUp", "wait 0.5"});
    Do({"press BKimage/sure", "wait 0.5"});
    const QPointF way = rehearsal->Shown("thanksUi/backBtn").Area().center();
    for (int again = 0; again < 3; ++again) {
        pointer().Press(way);
        pointer().Release();
    }
    ExpectMenu();
    EXPECT_EQ(errors, QStringList());
}

/// Touches whatever can be reached, now and then twice in a frame, until the screen has been left.
class AnyTouchOfSpoils : public Spoils {
protected:
    /// The bar above a full team also leads to the menu, which is no way through the rewards.
    bool IsWayOut(QPointF place) {
        for (const Node* node = pointer().ListenerAt(place); node; node = node->Parent())
            if (node->Name() == u"StatusUI") return true;
        return false;
    }
    void TouchUntil(const std::function<bool()>& hasLeft, const std::function<void()>& look) {
        for (int touches = 0; !hasLeft(); ++touches, ++all) {
            ASSERT_LT(touches, 3000) << "there is no way out";
            std::vector<QPointF> places;
            for (const Button* button : Node::Of(*rehearsal->Game().Canvas().Surface()).All<Button>(false)) {
                const QPointF middle = Node::Of(button->Item()).Area().center();
                if (button->IsInteractable() && pointer().Reaches(Node::Of(button->Item()), middle))
                    places.push_back(middle);
            }
            const QSizeF screen = rehearsal->Game().Canvas().Size();
            if (places.empty() || chance.Range(0, 4) == 0)
                places = {{screen.width() * chance.Range(0, 100) / 100, screen.height() * chance.Range(0, 100) / 100}};
            for (int taps = chance.Range(0, 4) == 0 ? 3 : 1; taps > 0; --taps) {
                const QPointF place = places[std::size_t(chance.Range(0, int(places.size())))];
                if (IsWayOut(place)) continue;
                pointer().Press(place);
                if (chance.Range(0, 3) == 0) rehearsal->Frames(chance.Range(1, 40));
                pointer().Release();
            }
            rehearsal->Frames(chance.Range(0, 4) == 0 ? 60 : chance.Range(1, 8));
            look();
            ASSERT_EQ(errors, QStringList()) << "after " << all << " touches";
        }
    }
    /// `TOUCHES=30000` in the environment takes its time.
    static int Times() { return std::max(120, qEnvironmentVariableIntValue("TOUCHES")); }

    RandomSource chance{11};
    int all = 0;
};

TEST_F(AnyTouchOfSpoils, LeadsToTheNextDay) {
    for (int round = 0; all < Times() && !HasFailure(); ++round) {
        // Every other team is full: somebody has to make room.
        WinBattle(round % 2 ? "Garth Reedwind Knell Garth Garth Garth" : "Garth");
        const qsizetype deck = Run::BasicData().f_Skill().size();
        TouchUntil([this] { return !rehearsal->Get<SceneManager>().HasScene("Battle"); },
                   [&] {
                       EXPECT_LE(Run::BasicData().f_Skill().size(), deck + 1);
                       EXPECT_LE(Run::Player().f_Mates().size(), 6);
                       EXPECT_LE(Run::BasicData().f_Money(), 100 + 46 + 3 * 15);
                       EXPECT_LE(Run::BasicData().f_Date(), 7);
                   });
        ExpectNextDay();
    }
}

TEST_F(AnyTouchOfSpoils, LeadsFromTheEndToTheMenu) {
    for (int round = 0; all < Times() && !HasFailure(); ++round) {
        LoseRun();
        const int medals = Run::System().f_MedalNum();
        TouchUntil([this] { return !rehearsal->Get<SceneManager>().HasScene("Battle"); },
                   [&] { EXPECT_EQ(Run::System().f_MedalNum(), medals); });
        ExpectMenu();
    }
}

/// Templates that the game can't find, from here on: these tests come last.
class SpoilsInPieces : public Spoils {
protected:
    int CountErrors(const char* part) const {
        return int(std::count_if(errors.begin(), errors.end(),
                                 [&](const QString& line) { return line.contains(QLatin1String(part)); }));
    }
};

TEST_F(SpoilsInPieces, LeadOnWithoutWhatCannotBeShown) {
    Lose("AwardParticle_white.prefab");
    Lose("AwardParticle_green.prefab");
    Lose("AwardParticle_blue.prefab");
    WinBattle();
    Do({"spoils"});
    ExpectNextDay();
    EXPECT_GT(errors.size(), 0);

    // Cards and relics in the summary
    Lose("Award.prefab");
    errors.clear();
    WinBattle();
    const qsizetype deck = Run::BasicData().f_Skill().size();
    Do({"spoils"});
    ExpectNextDay();
    EXPECT_EQ(Run::BasicData().f_Skill().size(), deck + 1) << "what was taken is there";
    EXPECT_GE(CountErrors("Award.prefab"), 1);

    // The mate counts as not offered.
    Lose("Mate.prefab");
    errors.clear();
    WinBattle();
    Do({"until AwardBtns0", "wait 2"});
    EXPECT_FALSE(rehearsal->Find("AwardBtns1"));
    Do({"spoils"});
    ExpectNextDay();
    EXPECT_EQ(Run::Player().f_Mates().size(), 1);
    EXPECT_EQ(CountErrors("the mate can't be shown"), 1);
}

TEST_F(SpoilsInPieces, LeadOnWithoutTheRowsOfABattle) {
    Do({"battle Recruiters hero Clare day 6 money 100"});
    Run::Stage().f_CurStage(BGId());
    Run::Stage().f_CurQuest(nullptr);
    Do({"win", "until OverPanel", "wait 1", "press OverPanel"});
    ExpectNextDay();
    EXPECT_EQ(Run::BasicData().f_Money(), 100);
    EXPECT_EQ(CountErrors("the battle that was won has no awards"), 1);
}

TEST_F(SpoilsInPieces, EndARunWithoutTheCardsOfALevel) {
    Do({"battle Recruiters hero Tallow"});
    EarnLevel();
    Lose("NewCard.prefab");
    Do({"lose", "until LevelUp", "wait 1", "press LevelUp", "until BKimage/sure", "wait 1", "press BKimage/sure",
        "wait 0.5", "press thanksUi/backBtn"});
    ExpectMenu();
    EXPECT_TRUE(Run::Player().f_IsGameover());
}

}  // namespace
