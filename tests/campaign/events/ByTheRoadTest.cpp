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

}  // namespace
