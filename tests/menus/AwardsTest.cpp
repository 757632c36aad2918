#include "run/days/StoryGifts.h"
#include "tables/BG_HolyRelic.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using Project::Events::AwardInfo;
using Project::Events::AwardType;

namespace {

class Awards : public PlayedGame {
protected:
    int LightOfTheStatusBar() {
        const QImage all = rehearsal->Picture();
        return qGray(all.copy(0, 0, all.width(), 100).scaled(1, 1, {}, Qt::SmoothTransformation).pixel(0, 0));
    }
};

TEST_F(Awards, AreChosenOverADarkMap) {
    Do({"map day 9", "skip", "wait 1"});
    const int before = LightOfTheStatusBar();
    const QList<BG_HolyRelic*> relics = BG_HolyRelic::FindEntities();
    rehearsal->Get<EventBus>().Publish(
        AwardInfo{.type = AwardType::OptionalChoose, .choices = {{relics[0]}, {relics[1]}}});
    Do({"until AwardUI", "wait 1"});
    EXPECT_LT(LightOfTheStatusBar(), before / 2);
    Do({"scene Login"});
}

}  // namespace
