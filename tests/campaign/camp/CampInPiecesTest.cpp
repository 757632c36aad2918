#include "engine/talk/Talks.h"
#include "run/Run.h"
#include "tables/BG_TalkList.h"
#include "tests/menus/PlayedGame.h"

// What is missing in the camp costs itself, and the player can go on and back. The game doesn't find again what these
// tests have taken away.

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class CampInPieces : public PlayedGame {
protected:
    void WalkIn() {
        Do({"map day 9 money 500 visitors Doctor Mercenary Trader Tutor Clerk mates Garth", "skip", "wait 1",
            "press MapUI/Stage/Camp/Type/Image", "until NewCampUI", "wait 1"});
        if (rehearsal->Find("GameHelpUI")) Do({"press GameHelpUI/bk/back"});
        Do({"wait 1"});
        errors.clear();
    }
    void ExpectWayBack() { Do({"press StatusUI/ExitButton", "until MapUI", "until gone NewCampUI"}); }
    /// There is one error, and it names the thing.
    void ExpectOneErrorOf(const char* name) {
        EXPECT_EQ(errors.size(), 1) << errors.join('\n').toStdString();
        EXPECT_TRUE(errors.join('\n').contains(QLatin1String(name))) << errors.join('\n').toStdString();
        errors.clear();
    }

    QStringList errors;
    LogCatcher catcher{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};
};

TEST_F(CampInPieces, LetsOneDealWithAVisitorWhomNoRowNames) {
    BG_TalkList& row = *BG_TalkList::FindEntity([](auto& one) { return one.f_Title() == u"Businessman_welcome"; });
    row.f_Title({});
    WalkIn();
    Do({"press NewCampUI/Trader", "wait 2"});
    ExpectOneErrorOf("Businessman_welcome");
    Do({"press Trader/btnss/nBtn", "wait 3", "press Trader/talkBK/ContinueBtn", "until StoreUI", "wait 1",
        "press StatusUI/ExitButton", "until Trader/btnss", "wait 1", "press Trader/btnss/leave", "wait 1"});
    ExpectWayBack();
    EXPECT_EQ(errors, QStringList());
    row.f_Title("Businessman_welcome");
}

TEST_F(CampInPieces, GoesOnWithoutAPicture) {
    WalkIn();
    Do({"set BG_BasicRole[Pikeman].f_ImgNormal Gone.spriteatlas[Garth]", "press NewCampUI/Tutor", "wait 2",
        "press \"Tutor/btnss/nBtn (1)\"", "wait 3", "press Tutor/talkBK/ContinueBtn", "until CampRoleUI", "wait 1",
        "press CampRoleUI/RoleListContent/CampRoleIcon", "wait 0.5"});
    ExpectOneErrorOf("Gone.spriteatlas[Garth]");
    Do({"press StatusUI/ExitButton", "until Tutor/btnss", "wait 1", "press Tutor/btnss/leave", "wait 1"});
    ExpectWayBack();
}

TEST_F(CampInPieces, ComesBackWhenAScreenCannotBeOpened) {
    Lose("FormationUI.prefab");
    WalkIn();
    Do({"press NewCampUI/Clerk", "wait 2", "press \"Clerk/btnss/nBtn (1)\"", "wait 3", "press Clerk/talkBK/ContinueBtn",
        "wait 2"});
    EXPECT_GE(errors.size(), 1);
    Do({"press Clerk/btnss/leave", "wait 1", "press NewCampUI/Doctor", "wait 1.5", "press Doctor/btnss/leave",
        "wait 1"});
    EXPECT_FALSE(rehearsal->Find("Forest")) << "the camp is seen again";
    ExpectWayBack();
}

TEST_F(CampInPieces, LeavesAVisitorStandingWhoHasNoPanel) {
    Lose("NewCampMercenary.prefab");
    WalkIn();
    Do({"press NewCampUI/Mercenary", "wait 1"});
    EXPECT_TRUE(errors.join('\n').contains("NewCampMercenary.prefab"));
    ExpectWayBack();
}

TEST_F(CampInPieces, LetsVisitorsActWithoutAWord) {
    WalkIn();
    auto& book = const_cast<TalkBook&>(rehearsal->Get<Talks>().Book());
    const TalkBook written = std::exchange(book, {});
    Battlefield::Run::BasicData().f_CurHp(10);
    Do({"press NewCampUI/Doctor", "wait 2"});
    ExpectOneErrorOf("Doctor_welcome");
    Do({"press Doctor/btnss/cure", "wait 1"});
    ExpectOneErrorOf("Doctor_healing");
    EXPECT_GT(Battlefield::Run::BasicData().f_CurHp(), 10);
    Do({"press Doctor/btnss/leave", "wait 1", "press NewCampUI/Trader", "wait 2"});
    ExpectOneErrorOf("Businessman_welcome");
    Do({"press Trader/btnss/nBtn", "until StoreUI", "wait 1"});
    ExpectOneErrorOf("Businessman_buy");
    Do({"press StatusUI/ExitButton", "until Trader/btnss", "wait 1", "press Trader/btnss/leave", "wait 1"});
    ExpectOneErrorOf("Businessman_buyfinished");
    ExpectWayBack();
    book = written;
}

}  // namespace
