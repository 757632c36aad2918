#include "engine/canvas/widgets/Text.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class Team : public PlayedGame {
protected:
    static double Light(const QColor& colour) {
        const auto part = [](float value) {
            return value <= 0.04 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
        };
        return 0.2126 * part(colour.redF()) + 0.7152 * part(colour.greenF()) + 0.0722 * part(colour.blueF());
    }
};

TEST_F(Team, ShowsWhatEachIsBestAtInWordsThatCanBeRead) {
    Do({"map day 6 hero Tallow mates Garth Knell", "skip", "press StatusUI/TeamDetail/Button", "until RoleDisplayUI",
        "wait 0.5"});
    for (int place = 0; place < 3; ++place) {
        const QString portrait = QStringLiteral("RoleList/List/ScrollView/Viewport/Content/Item (%1)").arg(place);
        rehearsal->Press(portrait);
        Do({"wait 0.5"});
        const Node& badge = rehearsal->Shown(portrait + "/BG/Type");
        const QRectF area = badge.Item().mapRectToScene(badge.Item().boundingRect());
        const QColor ground = rehearsal->Picture().pixelColor(int(area.right()) - 8, int(area.center().y()));
        const QColor ink = badge.Get<Text>("Text").color();
        EXPECT_GT((Light(ink) + 0.05) / (Light(ground) + 0.05), 4.5) << place;
    }
}

}  // namespace
