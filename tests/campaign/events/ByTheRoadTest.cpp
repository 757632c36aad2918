#include "engine/talk/Talks.h"
#include "run/Run.h"
#include "shell/UIManager.h"
#include "tests/menus/PlayedGame.h"

// Somebody by the road, whatever else happens.

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class ByTheRoad : public PlayedGame {
protected:
    void Meet(const char* run, const char* who) {
        Do({run, "skip", "wait 1", who, "until Answer1/NormalType", "wait 1"});
    }
};

TEST_F(ByTheRoad, IsMetOnceAlsoWhenAScreenIsOpenedAsTheTalkEnds) {
    Meet("map day 6 mates Garth Reedwind Knell Pebble Wick Dash", "screen RandomEventUI BG_Events[NobodyInTheHay]");
    Do({"press Answer1/NormalType", "wait 1"});
    rehearsal->Get<UIManager>().ShowUIWithUIStack("SetupUI", UIManager::StackUI);
    rehearsal->Get<Talks>().Stop();
    Do({"until NewReplace", "wait 1", "press MateList/NewCard", "wait 0.7", "press DetailPanel/PublicButton",
        "until MapUI", "until StatusUI/ExitButton", "wait 1"});
    EXPECT_FALSE(rehearsal->Find("RandomEventUI"));
    EXPECT_FALSE(rehearsal->Get<Talks>().Running());
    EXPECT_EQ(Battlefield::Run::Stage().f_SucceedEvents().size(), 1);
}

TEST_F(ByTheRoad, GoesOnWithoutAnythingWrittenOfTheAnswers) {
    auto& talk = const_cast<Conversation&>(*rehearsal->Get<Talks>().Book().Find("FormSeven"));
    const Conversation written = talk;
    for (TalkEntry& entry : talk.entries) entry.answer.clear();
    Meet("map day 3", "screen RandomEventUI BG_Events[FormSeven]");
    talk = written;
    const int money = Battlefield::Run::BasicData().f_Money();
    Do({"press Answer2/NormalType", "until gone RandomEventUI", "until MapUI"});
    EXPECT_EQ(Battlefield::Run::BasicData().f_Money(), money);
}

TEST_F(ByTheRoad, IsNotAnsweredByQuickTapsOnTheLine) {
    Do({"map day 3", "skip", "wait 1", "screen RandomEventUI BG_Events[FormSeven]", "until RandomEventUI", "wait 0.3",
        "press RandomEventUI/ContinueBtn", "until Answer2/NormalType"});
    const QPointF answer = rehearsal->Shown("Answer2/NormalType").Area().center();
    const int money = Battlefield::Run::BasicData().f_Money();
    for (int tap = 0; tap < 5; ++tap) {
        rehearsal->Press(answer);
        rehearsal->Frames(10);
    }
    Do({"wait 0.5"});
    ASSERT_TRUE(rehearsal->Find("Answer2/NormalType"));
    EXPECT_EQ(Battlefield::Run::BasicData().f_Money(), money) << "nothing of the answer may happen either";
    rehearsal->Press(answer);
    Do({"until gone Answer2/NormalType"});
    EXPECT_EQ(Battlefield::Run::BasicData().f_Money(), money + 55);
}

TEST_F(ByTheRoad, LeadsBackWhenNobodyHasAWord) {
    Do({"map day 3", "skip", "wait 1"});
    auto& book = const_cast<TalkBook&>(rehearsal->Get<Talks>().Book());
    const TalkBook written = std::exchange(book, {});
    for (int times = 0; times < 2; ++times) {
        Do({"screen RandomEventUI BG_Events[FormSeven]", "wait 2", "until MapUI", "until StatusUI/ExitButton"});
        EXPECT_FALSE(rehearsal->Find("RandomEventUI"));
    }
    book = written;
}

}  // namespace
