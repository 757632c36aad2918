#include <gtest/gtest.h>

#include "engine/canvas/pictures/Picture.h"
#include "tests/engine/canvas/Stage.h"

using namespace Tessaryn;

namespace {

/// What is seen at points of the canvas, as one letter each: r, b, m(ixed), g(rey), d(im) and . for nothing.
class Seen {
public:
    explicit Seen(Stage& stage) : picture(stage.Picture()), canvas(stage.canvas) {}
    char At(double x, double y) const {
        const QColor colour = picture.pixelColor((QPointF(x, canvas.Height() - y) * canvas.Scale()).toPoint());
        const int red = colour.red(), blue = colour.blue();
        if (colour.green() > 10) return 'g';
        if (red > 200 && blue < 50) return 'r';
        if (blue > 200 && red < 50) return 'b';
        if (red > 40 && blue > 40) return 'm';
        return red + blue > 20 ? 'd' : '.';
    }
    std::string Along(double y, std::initializer_list<double> xs) const {
        std::string seen;
        for (const double x : xs) seen += At(x, y);
        return seen;
    }

private:
    QImage picture;
    const Canvas& canvas;
};

}  // namespace

TEST(Pictures, AreSeenAsTheirValuesSayEachWithItsOwn) {
    // Every sprite here is red on the left half and blue on the right. The window is a tablet's: three quarters scale.
    Stage stage({1440, 1080});
    Node& scene = stage.Play(R"(
        Column {
            Picture { objectName: "plain"; width: 400; height: 100; sprite: "Test.spriteatlas[halves]" }
            Picture { objectName: "mirrored"; width: 400; height: 100; sprite: "Test.spriteatlas[halves]"; mirrored: true }
            Picture { objectName: "framed"; width: 400; height: 100; sprite: "Test.spriteatlas[framed]" }
            Picture { objectName: "quarter"; width: 400; height: 100; sprite: "Test.spriteatlas[halves]"; fill: 0.25 }
            Picture { objectName: "wiped"; width: 400; height: 100; sprite: "Test.spriteatlas[halves]" }
            Picture { objectName: "day"; width: 400; height: 100; sprite: "Test.spriteatlas[halves]" }
            Picture { objectName: "locked"; width: 400; height: 100; sprite: "Test.spriteatlas[halves]" }
        }
        Item { objectName: "backdrop"; x: 600; width: 400; height: 400
            Picture { anchors.fill: parent; sprite: "Test.spriteatlas[halves]" }
            BlurMaterial {} })");
    scene.Get<Picture>("wiped").SetValue("_LeftPos", 0.3);
    scene.Get<Picture>("wiped").SetValue("_RightPos", 0.4);
    scene.Get<Picture>("day").SetValue("_LXPos", 0.3);
    const Material grey{"Grey.mat", {{"_Saturation", 0}}};
    scene.Get<Picture>("locked").SetMaterial(std::make_shared<const Material>(grey));

    const Seen seen(stage);
    const auto row = [&](const char* name) {
        const QRectF area = scene.Get(name).Area();
        return seen.Along(area.top() + 75, {10, 60, 190, 210, 340, 390});
    };
    EXPECT_EQ(row("plain"), "rrrbbb");
    EXPECT_EQ(row("mirrored"), "bbbrrr");
    EXPECT_EQ(row("framed"), "rbbbbb") << "its left 20 units keep their size";
    EXPECT_EQ(row("quarter"), "...bbb") << "a quarter turn from the top";
    EXPECT_EQ(row("wiped"), "..rb..");
    EXPECT_EQ(row("day"), "ddrbbb") << "fades out towards its left edge";
    EXPECT_EQ(row("locked"), "gggggg");

    EXPECT_EQ(seen.Along(1300, {780, 795, 805, 820}), "rrbb");
    scene.Get<BlurMaterial>("backdrop").SetValue("_BlurScale", 40);
    scene.Get<Picture>("locked").SetMaterial(nullptr);
    const Seen blurred(stage);
    EXPECT_EQ(blurred.Along(1300, {700, 795, 805, 900}), "rmmb");
    EXPECT_EQ(blurred.At(60, scene.Get("locked").Area().center().y()), 'r');
}
