#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

class Deck : public PlayedGame {};

TEST_F(Deck, StaysOpenForACardToBeForgotten) {
    Do({"map day 7", "screen SkillDetailUI Destroy", "press StatusUI/Relic/relicBG", "until HolyRelic", "wait 1",
        "press StatusUI/SkillBtn", "until SkillDetailUI/SkillContentBg/TopHint", "wait 1", "press StatusUI/ExitButton",
        "until HolyRelic", "wait 1", "press StatusUI/ExitButton", "until SkillDetailUI/SkillContentBg/TopHint"});
}
