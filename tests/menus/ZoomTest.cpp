#include "cards/face/SetCardData.h"
#include "run/Run.h"
#include "tables/BG_Mates.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

namespace Run = Battlefield::Run;
using Battlefield::Components::SetCardData;

/// The window shrinks while a card is looked at: behind it the rows become shorter, and each face shows another one.
class ZoomedCard : public PlayedGame {
protected:
    void TearDown() override { Do({"resize 1920x1080"}); }
    void ChooseInAShrinkingWindow(const char* card, const char* button) {
        Do({"resize 2400x1080", "wait 1", card, "wait 1", "resize 1920x1080", "frames 2", button, "frames 2"});
    }
};

TEST_F(ZoomedCard, IsTheOneThatIsForgotten) {
    Do({"map day 7 money 400 cards Feint Flick WithInterest", "screen SkillDetailUI Destroy"});
    ChooseInAShrinkingWindow("press SkillDetailUI/SkillContentBg/Skills \"Border Thrust\"",
                             "press SkillDetailUI/DetailPanel/PublicButton");
    QStringList deck, seen;
    for (const BG_Skill* skill : Run::BasicData().f_Skill()) deck += skill->Name();
    for (const SetCardData* face : rehearsal->Shown("SkillDetailUI/SkillContentBg/Skills").All<SetCardData>(false))
        seen += face->Skill->Name();
    deck.sort();
    seen.sort();
    EXPECT_EQ(seen.size(), 13);
    EXPECT_EQ(seen, deck);
}

TEST_F(ZoomedCard, IsTheOneThatIsBroughtBack) {
    Do({"map day 9 money 500 mates Garth Reedwind Knell Pebble Wick Dash"});
    const auto mates = Run::Player().f_Mates();
    for (BG_Mates* mate : mates) {
        mate->f_MatesType(MatesType::NPC);
        mate->f_CurHP(0);
    }
    Do({"screen ReviveUI"});
    ChooseInAShrinkingWindow("press \"ReviveUI/RoleList/Viewport/Content/Item (1)/NewCard\"",
                             "press ReviveUI/DetailPanel/PublicButton");
    for (const BG_Mates* mate : mates)
        EXPECT_EQ(mate->f_CurHP() > 0, mate == mates[5]) << mate->f_Role()->Name().toStdString();
}

}  // namespace
