#include "run/Run.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class QuickAtTheCounter : public PlayedGame {
protected:
    static int Silver() { return Battlefield::Run::BasicData().f_Money(); }
    /// As quickly as a finger can, always in the same place.
    void Tap(QPointF place, int times) {
        for (int tap = 0; tap < times; ++tap) {
            rehearsal->Press(place);
            rehearsal->Frames(12);
        }
    }
};

TEST_F(QuickAtTheCounter, PaysForOneThingAtATime) {
    Do({"map day 9 money 900 visitors Trader", "skip", "screen StoreUI", "wait 1",
        "press StoreUI/Content/StoreCard/Card", "wait 1"});
    const int price = rehearsal->TextOf(rehearsal->Shown("Decorate/Button/Text")).toInt();
    ASSERT_GT(price, 0);
    Tap(rehearsal->Shown("Decorate/Button").Area().center(), 5);
    EXPECT_EQ(Silver(), 900 - price) << "\"New goods\" lies below \"Buy\"";

    Do({"wait 1"});
    const int renewal = rehearsal->TextOf(rehearsal->Shown("RefreshBtn/Value")).toInt();
    Tap(rehearsal->Shown("RefreshBtn").Area().center(), 5);
    EXPECT_EQ(Silver(), 900 - price - renewal) << "nobody has seen the new ones yet";
}

TEST_F(QuickAtTheCounter, IsCuredOnce) {
    Do({"map day 9 money 900 visitors Doctor", "set BG_BasicData[0].f_CurHp 5", "skip", "wait 1",
        "press MapUI/Stage/Camp", "wait 1", "tap GameHelpUI/bk/back", "wait 1", "press NewCampUI/Doctor",
        "until Doctor/btnss/cure", "wait 1"});
    const QPointF cure = rehearsal->Shown("Doctor/btnss/cure").Area().center();
    Tap(cure, 5);
    EXPECT_EQ(Silver(), 850);
    Do({"wait 0.5"});
    Tap(cure, 1);
    EXPECT_EQ(Silver(), 800);
    Tap(cure, 10);
    EXPECT_EQ(Silver(), 750) << "whoever taps on for so long means it";
}

}  // namespace
