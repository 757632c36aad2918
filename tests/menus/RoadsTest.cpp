#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class Roads : public PlayedGame {};

TEST_F(Roads, AreNotTakenByTheTapsThatChooseThem) {
    Do({"scene MainScene", "until OpenGameUI", "press InitPanel/StartPanel/NewGameBtn", "until MainRoleSelectUI",
        "wait 0.6", "press MainRoleSelectUI/SelectBtn", "wait 1"});
    // "Set out" comes along to whichever is chosen.
    const QPointF place(rehearsal->Shown("Diff3").Area().center().x(),
                        rehearsal->Shown("MainRoleSelectUI/SelectBtn").Area().center().y());
    for (int tap = 0; tap < 5; ++tap) {
        rehearsal->Press(place);
        rehearsal->Frames(10);
    }
    Do({"wait 1"});
    ASSERT_TRUE(rehearsal->Find("MainRoleSelectUI/DifficultyPanel"));
    rehearsal->Press(place);
    Do({"until MapUI"});
}

TEST_F(Roads, AreTakenAsFastAsOneSeesThem) {
    Do({"scene MainScene", "until OpenGameUI", "press InitPanel/StartPanel/NewGameBtn", "until MainRoleSelectUI",
        "wait 0.6", "press MainRoleSelectUI/SelectBtn", "wait 0.3", "press Diff2", "wait 0.3",
        "press MainRoleSelectUI/SelectBtn", "until MapUI"});
}

}  // namespace
