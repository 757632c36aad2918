#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class CampDrill : public PlayedGame {
protected:
    QRectF PlaceOfASkill() {
        Do({"screen CampRoleUI", "wait 1", "press CampRoleUI/RoleListContent Garth", "wait 0.5"});
        return rehearsal->Shown("CampRoleUI/LevelUpPanel/SkillContent/SkillIcon1").Area();
    }
};

TEST_F(CampDrill, ShowsTheSkillsOnTheirBoardEachTime) {
    Do({"map day 9 mates Garth", "skip", "wait 1"});
    const QRectF first = PlaceOfASkill();
    Do({"press StatusUI/ExitButton", "until gone CampRoleUI", "wait 1"});
    EXPECT_EQ(PlaceOfASkill(), first);
}

}  // namespace
