#include "battle/rules/relics/HolyRelicDataService.h"
#include "engine/canvas/PointerRouter.h"
#include "run/Run.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Pub.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

namespace Run = Battlefield::Run;

class Newcomers : public PlayedGame {
protected:
    const BG_Mates* Mate(const char* name) {
        for (const BG_Mates* mate : Run::Player().f_Mates())
            if (mate->f_Role()->Name() == QLatin1String(name)) return mate;
        return nullptr;
    }
    void Choose(const char* card) {
        rehearsal->Do(QStringLiteral("press NewReplace/InfoNode \"%1\"").arg(QLatin1String(card)));
        Do({"until NewReplace/DetailPanel/PublicButton", "press NewReplace/DetailPanel/PublicButton", "wait 0.5"});
    }
};

TEST_F(Newcomers, TakeThePlaceOfWhoeverGoes) {
    Do({"map day 7 mates Garth Reedwind Pebble Colt Wick Dash"});
    const int all = BG_Mates::CountEntities();
    Do({"gain mate Lan", "until NewReplace"});
    // The bar leads away and back, but never out.
    Do({"press StatusUI/SkillBtn", "until SkillDetailUI", "press StatusUI/ExitButton", "until NewReplace", "wait 1"});
    Choose("Reed");
    EXPECT_EQ(rehearsal->Find("NewReplace"), nullptr);
    EXPECT_EQ(Mate("Reedwind"), nullptr);
    ASSERT_NE(Mate("Lan"), nullptr);
    EXPECT_EQ(Mate("Lan")->f_Position(), 3);
    EXPECT_EQ(Mate("Lan")->f_CurHP(), Mate("Lan")->f_MaxHp());

    Do({"gain mate Reedwind", "until NewReplace", "wait 1"});
    Choose("Reed");
    EXPECT_EQ(Mate("Reedwind"), nullptr) << "refused";
    EXPECT_EQ(BG_Mates::CountEntities(), all) << "nobody stays without an owner";
}

TEST_F(Newcomers, WaitWhenTheDeckIsOpenedAsTheyAreAnswered) {
    Do({"map day 7 mates Garth Reedwind Pebble Colt Wick Dash", "gain mate Lan", "until NewReplace", "wait 1",
        "press NewReplace/InfoNode Garth", "until NewReplace/DetailPanel/PublicButton"});
    const QPointF answer = rehearsal->Shown("NewReplace/DetailPanel/PublicButton").Area().center();
    auto& finger = rehearsal->Game().Canvas().Pointer();
    for (const QPointF at : {rehearsal->Shown("StatusUI/SkillBtn").Area().center(), answer}) {
        finger.Press(at);
        finger.Release();
    }
    Do({"until SkillDetailUI", "wait 1"});
    EXPECT_EQ(Mate("Lan"), nullptr) << "the question is still open";
    Do({"press StatusUI/ExitButton", "until NewReplace", "wait 1"});
    Choose("Garth");
    EXPECT_NE(Mate("Lan"), nullptr);
    Do({"until MapUI"});
}

TEST_F(Newcomers, BringNobodyElseByADoubleTap) {
    Do({"run day 9 money 900 visitors Mercenary mates Garth Reedwind Pebble Colt Wick Dash"});
    const QList<BG_Pub*> levels = BG_Pub::FindEntities();
    Run::BasicData().f_PubLevel(
        *std::find_if(levels.begin(), levels.end(), [](BG_Pub* pub) { return pub->f_PubLevel() == 3; }));
    Do({"scene World", "skip", "screen PubUI", "wait 1", "press PubUI/Mate_0/MatePrefab/EmployBtn", "until NewReplace",
        "wait 1", "press NewReplace/InfoNode Garth", "until NewReplace/DetailPanel/PublicButton"});
    const int money = Run::BasicData().f_Money();
    const QPointF answer = rehearsal->Shown("NewReplace/DetailPanel/PublicButton").Area().center();
    rehearsal->Press(answer);
    rehearsal->Frames(10);
    rehearsal->Press(answer);  // where the second mate's price is now
    Do({"wait 1"});
    EXPECT_EQ(Run::BasicData().f_Money(), money);
    EXPECT_EQ(rehearsal->Find("NewReplace"), nullptr);
    rehearsal->Press(answer);
    EXPECT_LT(Run::BasicData().f_Money(), money);
}

TEST_F(Newcomers, EndWhatAStrandedRelicWasGiving) {
    Do({"map day 7 relics FerryBell LameHorseshoe Hourglass AshRing WarDrum CampKettle ThornSeed",
        "gain relic Milestone"});
    const auto& gives = rehearsal->Get<Project::Services::HolyRelicDataService>();
    const int gold = gives.GoldCorrection;
    EXPECT_GT(gold, 0);
    Do({"gain relic RavenFeather", "until NewReplace", "wait 1"});
    EXPECT_EQ(Run::Player().f_ActiveHolyRelic().size(), 9);
    Choose("Old Milestone");
    EXPECT_EQ(gives.GoldCorrection, 0);
    EXPECT_EQ(BG_ActiveHolyRelic::CountEntities(), 9);
}

}  // namespace
