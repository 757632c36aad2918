#include "engine/canvas/pictures/Glass.h"

#include <QDir>
#include <QPainter>
#include <QQmlComponent>
#include <QQmlEngine>

#include "engine/canvas/pictures/Picture.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;

namespace {

class Glass : public Oathvane::Game::PlayedGame {
protected:
    /// How much neighbouring points differ: little behind frosted glass.
    static double Detail(const QImage& picture) {
        double sum = 0;
        for (int y = 40; y < picture.height() - 40; y += 8)
            for (int x = 40; x < picture.width() - 40; x += 8)
                sum += std::abs(qGray(picture.pixel(x, y)) - qGray(picture.pixel(x + 2, y)));
        return sum;
    }
    static double Light(const QImage& picture) {
        return qGray(picture.scaled(1, 1, {}, Qt::SmoothTransformation).pixel(0, 0));
    }
};

}  // namespace

TEST_F(Glass, BlursTheMenuInAndOutAndShowsAPartOfItAsAPicture) {
    Do({"until gone LoadingImg", "press LoginUI/VisitBtn", "until OpenGameUI", "until gone LoadingImg", "wait 0.5"});
    QQmlComponent component(&rehearsal->Get<QQmlEngine>());
    component.setData(R"(
        import QtQuick
        import Oathvane.Canvas
        import Oathvane.Look
        Item { objectName: "Glass"
            Picture { id: behind; objectName: "Behind"; width: parent.width; height: parent.height; BlurMaterial {} }
            MaoboliController { backImage: behind }
            Panel { objectName: "Board"; Node.active: false; anchors.centerIn: parent; width: 700; height: 520; title: "Seen from here"
                Picture { objectName: "Photo"; anchors.centerIn: parent; width: 620; height: 380; keepsShape: true } } })",
                      {});
    Node& scene = rehearsal->Lay(component);
    auto& glass = scene.Get<MaoboliController>({});
    const QSizeF size = rehearsal->Game().Canvas().Size();
    const QImage before = rehearsal->Picture();

    glass.TakeGroundGlass(
        {QPointF(), size}, [&](const SpriteRef& all) { scene.Get<Picture>("Behind").Show(all); }, 0);
    rehearsal->Frames(2);
    EXPECT_NEAR(Detail(rehearsal->Picture()), Detail(before), Detail(before) / 10) << "it lies where it was taken";
    glass.TakeGroundGlass(
        {560, 340, 800, 500}, [&](const SpriteRef& part) { scene.Get<Picture>("Board/Photo").Show(part); }, 0);
    rehearsal->Frames(2);
    scene.Get("Board").SetActive(true);

    std::vector<QImage> strip;
    const auto film = [&](double from, double to) {
        glass.TweenBlur(from, to, 0.45);
        for (int i = 0; i < 5; ++i) {
            strip.push_back(rehearsal->Picture());
            rehearsal->Frames(6);
        }
    };
    film(1, 24);
    strip.push_back(rehearsal->Picture());
    scene.Get("Board").SetActive(false);
    const QImage blurred = rehearsal->Picture();
    EXPECT_LT(Detail(blurred), Detail(before) / 3);
    EXPECT_LT(Light(blurred), Light(before) * 0.75);
    film(24, 1);
    strip.push_back(rehearsal->Picture());
    EXPECT_NEAR(Light(strip.back()), Light(before), 2);

    // For people: four pictures a row.
    const QSize part = before.size() / 4;
    QImage all(part.width() * 4, part.height() * 3, QImage::Format_RGB32);
    QPainter painter(&all);
    for (int i = 0; i < int(strip.size()); ++i)
        painter.drawImage(QRect(QPoint(i % 4 * part.width(), i / 4 * part.height()), part), strip[std::size_t(i)]);
    painter.end();
    QDir().mkpath("pictures");
    EXPECT_TRUE(all.save("pictures/glass.png"));
    scene.Destroy();
    rehearsal->Frames(1);
}
