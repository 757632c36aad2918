#include "engine/canvas/widgets/Buttons.h"
#include "run/Run.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class CampGifts : public PlayedGame {
protected:
    /// To the trader, after a look at his goods and with so much left.
    void ComeBackFromShop(int silver) {
        Do({"skip", "wait 1", "press MapUI/Stage/Camp/Type/Image", "until NewCampUI", "wait 1",
            "tap GameHelpUI/bk/back", "wait 1", "press NewCampUI/Trader", "wait 2", "press Trader/btnss/nBtn", "wait 4",
            "press Trader/talkBK/ContinueBtn", "until StoreUI", "wait 1"});
        Battlefield::Run::BasicData().f_Money(silver);
        Do({"press StatusUI/ExitButton", "until Trader/btnss", "wait 1"});
    }
    bool IsOffered(const char* offer) {
        return rehearsal->Shown(QStringLiteral("Trader/btnss/") + offer).Get<Button>({}).IsInteractable();
    }
};

TEST_F(CampGifts, AreTakenOnlyFromThoseWhoCanPayThem) {
    Do({"map day 9 money 200 visitors Trader"});
    ComeBackFromShop(59);
    EXPECT_FALSE(IsOffered("numtextBtn")) << "it costs 60";
    EXPECT_TRUE(IsOffered("nBtn"));
}

TEST_F(CampGifts, AreNotTakenByAnOldFriend) {
    Do({"run day 9 money 200 visitors Trader", "set BG_BasicData[0].f_StoreLevel Family", "scene World"});
    ComeBackFromShop(5000);
    EXPECT_FALSE(IsOffered("numtextBtn"));
}

}  // namespace
