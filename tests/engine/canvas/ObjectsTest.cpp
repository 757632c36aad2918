#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/Camera.h"
#include "engine/canvas/PhysicUtility.h"
#include "engine/canvas/Register.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/ScreenFit.h"
#include "engine/kernel/EventBus.h"
#include "tests/engine/canvas/Stage.h"

using namespace Tessaryn;
using testing::ElementsAre;

namespace {

QStringList told;

/// Writes down its moments.
class Diary : public FrameBehaviour {
    Q_OBJECT

public:
    using FrameBehaviour::FrameBehaviour;
    std::function<void()> whenEnabled;

protected:
    void Created() override { Write("created"); }
    void Enabled() override {
        Write("enabled");
        if (whenEnabled) whenEnabled();
    }
    void Disabled() override { Write("disabled"); }
    void Started() override { Write("started"); }
    void EachFrame() override { Write("frame"); }

private:
    void Write(const char* moment) { told += Object().Name() + QLatin1Char(' ') + QLatin1String(moment); }
};

std::string Told() {
    return std::exchange(told, {}).join(QStringLiteral(", ")).toStdString();
}

/// Needs something that only the scope can give.
class Needy : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& given) { bus = &given; }

protected:
    void Created() override { told += bus ? "given" : "forgotten"; }

private:
    EventBus* bus = nullptr;
};

struct Objects : testing::Test {
    Objects() {
        RegisterType<Diary>("Diary");
        RegisterType<Needy>("Needy");
        told.clear();
    }
};

}  // namespace

TEST_F(Objects, KnowFourMomentsAndStandStillWhileHidden) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "screen"; Diary {}
            Item { Item { objectName: "card"; Diary {} } }
            Item { objectName: "asleep"; Node.active: false; Diary {} }
        })");
    EXPECT_EQ(Told(), "screen created, screen enabled, card created, card enabled, asleep created");
    Node& screen = scene.Get("screen");
    screen.SetActive(false);
    EXPECT_EQ(Told(), "screen disabled, card disabled");
    stage.Steps();
    EXPECT_EQ(Told(), "");

    // A handler that shows and hides things: each object hears of what became of it, once.
    screen.Get<Diary>("").whenEnabled = [&] {
        EXPECT_TRUE(screen.IsActive());
        screen.SetActive(true);
        scene.Get("screen/card").SetActive(false);
        scene.Get("screen/asleep").SetActive(true);
    };
    screen.SetActive(true);
    EXPECT_EQ(Told(), "screen enabled, asleep enabled");
    stage.Steps(2);
    EXPECT_EQ(Told(), "screen started, asleep started, screen frame, asleep frame, screen frame, asleep frame");

    // Destroyed objects live to the end of the frame, since their own handler may be running.
    const QPointer<Node> asleep = scene.Find("screen/asleep");
    asleep->Destroy();
    EXPECT_TRUE(asleep);
    stage.Steps();
    EXPECT_FALSE(asleep);
    EXPECT_EQ(scene.Find("screen/asleep"), nullptr);
}

TEST_F(Objects, AreGivenWhatTheyNeedBeforeTheirFirstMomentAlsoWhenTheyComeLater) {
    Stage stage;
    EventBus bus;
    Scope scope;
    scope.BindExisting(bus);
    stage.prepare = [&](QQuickItem& made) { InjectInto(made, scope); };
    Node& scene = stage.Play(R"(
        Item { objectName: "inner"; Item { Needy {} } }
        Repeater { id: many; objectName: "many"; model: 1; Item { objectName: "item"; Needy {} } })");
    scene.Get("many").Item().setProperty("model", 2);
    EXPECT_EQ(Told(), "given, given, given, given");
}

TEST_F(Objects, AreFoundLetterByLetterThroughWhatHasNoName) {
    Stage stage;
    Node& scene = stage.Play(R"qml(
        Item { objectName: "RoleContent"; Item { objectName: "empty" } }
        Item { Item { objectName: "Talent (0)"; Node.active: false; Text { objectName: "Value"; text: "7" }
            Item { Diary {} } } }
        Item { objectName: "RoleContent"; Item { Picture { objectName: "icon" } } })qml");
    EXPECT_EQ(scene.Get<QQuickItem>("Talent (0)/Value").property("text"), "7");
    EXPECT_NE(scene.Find<QQuickItem>("RoleContent/icon"), nullptr) << "a second object of that name has it";
    EXPECT_EQ(scene.Find("talent (0)"), nullptr);
    EXPECT_EQ(scene.Find("Value"), nullptr) << "a path passes through no name";
    // Parts may be declared in layout without a name; another object's parts are not this one's.
    EXPECT_NE(scene.Find<Picture>("RoleContent/icon"), nullptr);
    EXPECT_EQ(scene.Find<Picture>("RoleContent"), nullptr);
    EXPECT_EQ(scene.Get("Talent (0)").As<Diary>()->Object().Name(), "Talent (0)");
    EXPECT_NE(stage.canvas.Find("Talent (0)/Value"), nullptr);
    EXPECT_NE(stage.canvas.Find("Value"), nullptr);
    try {
        scene.Get<Camera>("RoleContent/icon");
        FAIL();
    } catch (const Fault& fault) {
        EXPECT_THAT(fault.what(), testing::HasSubstr("has no Camera at \"RoleContent/icon\""));
    }
    scene.Destroy();
    EXPECT_EQ(stage.canvas.Find("Value"), nullptr) << "its scene has been removed";
}

TEST_F(Objects, KeepTheirPlaceInEveryParentAndTheirOrderWhileHidden) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "hand"; x: 200; y: 300; width: 400; height: 200; scale: 0.5; rotation: 90
            Item { objectName: "card"; anchors.centerIn: parent; width: 100; height: 50 }
            Item { objectName: "second" } Item { objectName: "third" } }
        Item { objectName: "pile"; x: 1000; y: 100; width: 10; height: 10; scale: 2 })");
    Node& card = scene.Get("hand/card");
    EXPECT_EQ(card.Place(), QPointF(400, 1080 - 400));
    card.SetPlace({500, 700});
    EXPECT_EQ(card.Place(), QPointF(500, 700)) << "although its layout says otherwise";
    card.SetTurn(-90);  // upright on screen: a quarter turn back

    card.MoveUnder(scene.Get("pile"), Node::Keep::Place);
    EXPECT_NEAR(card.Place().x(), 500, 1e-6);
    EXPECT_NEAR(card.Place().y(), 700, 1e-6);
    EXPECT_DOUBLE_EQ(card.Scale(), 0.25);
    card.SetLocalPlace({0, 30});
    EXPECT_EQ(card.Place(), QPointF(1005, 1080 - 105 + 60));

    card.MoveUnder(scene.Get("hand"), Node::Keep::Values);
    EXPECT_EQ(card.LocalPlace(), QPointF(0, 30));
    EXPECT_EQ(card.SiblingIndex(), 2);
    card.SetActive(false);
    card.SetSiblingIndex(1);
    scene.Get("hand/second").SetSiblingIndex(101);
    EXPECT_THAT(scene.Get("hand").Children(), ElementsAre(&card, &scene.Get("hand/third"), &scene.Get("hand/second")));
}

TEST(Canvas, HoldsAtEveryShapeOfScreen) {
    struct Case {
        QSize window, canvas;
        double halfHeight, cover, coverOfSquare;
    };
    for (const Case& one :
         {Case{{1920, 1080}, {1920, 1080}, 1.35, 1, 16.0 / 9}, Case{{2400, 1080}, {2400, 1080}, 1.08, 1.25, 20.0 / 9},
          Case{{1440, 1080}, {1920, 1440}, 1.8, 4.0 / 3, 4.0 / 3}}) {
        SCOPED_TRACE(one.window.width());
        Stage stage(one.window);
        stage.canvas.SetSafeMargins(one.window.width() / 10.0, 0, 0, 0);
        Node& scene = stage.Play(R"(
            Camera { id: camera; objectName: "MainCamera" }
            World { camera: camera
                Item { objectName: "figure"; width: 40; height: 40 } }
            Item { objectName: "controls"; NotchScreen {} }
            Item { objectName: "backdrop"; width: 1920; height: 1080; ImageAntiAdapt {} }
            Item { objectName: "square"; width: 1080; height: 1080; ImageAntiAdapt { width: 1; height: 1 } })");
        stage.Steps();
        EXPECT_EQ(stage.canvas.Size(), QSizeF(one.canvas));
        EXPECT_NEAR(scene.Get("backdrop").Scale(), one.cover, 1e-9);
        EXPECT_NEAR(scene.Get("square").Scale(), one.coverOfSquare, 1e-9);
        EXPECT_NEAR(scene.Get("controls").Item().width(), one.canvas.width() * 0.9, 1e-6);

        // The picture's width fits on every screen, so positions 4 and 8 stay on it.
        Camera& camera = scene.Get<Camera>("MainCamera");
        EXPECT_NEAR(camera.HalfHeight(), one.halfHeight, 1e-9);
        Node& figure = scene.Get("figure");
        World::SetPlace(figure.Item(), {2.4, one.halfHeight});
        EXPECT_NEAR(figure.Place().x(), one.canvas.width(), 1e-3);
        EXPECT_NEAR(figure.Place().y(), one.canvas.height(), 1e-3);

        // There and back, also while the camera is elsewhere.
        camera.SetPosition({0.5, -0.25, -10});
        const QPointF seen = camera.WorldToCanvas({1, 1, 0});
        EXPECT_NEAR(figure.Place().x(), camera.WorldToCanvas({2.4F, float(one.halfHeight), 0}).x(), 1e-3);
        EXPECT_EQ(camera.CanvasToGround(seen).z(), 0);
        EXPECT_EQ(camera.CanvasToWorld(seen).z(), -10);
        EXPECT_NEAR(camera.CanvasToGround(seen).x(), 1, 1e-5);
        EXPECT_NEAR(camera.CanvasToGround(seen).y(), 1, 1e-5);
    }
}

TEST(Canvas, StandsInTheMiddleOfAWindowOfAnyShape) {
    struct Case {
        QSize window, canvas;
        QPointF corner;  // upper left, in the window
    };
    for (const Case& one : {Case{{2520, 1080}, {2520, 1080}, {0, 0}}, Case{{3020, 1080}, {2520, 1080}, {250, 0}},
                            Case{{960, 2000}, {1920, 1440}, {0, 640}}}) {
        SCOPED_TRACE(one.window.width());
        Stage stage(one.window);
        stage.canvas.SetSafeMargins(100, 0, 0, 0);
        Node& scene = stage.Play(R"(
            Rectangle { objectName: "land"; x: -1000; y: -1000; width: 5000; height: 4000; color: "#00ff00"; Button {} })");
        int pressed = 0;
        const auto held = scene.Get<Button>("land").OnClick([&] { ++pressed; });
        EXPECT_EQ(stage.canvas.Size(), QSizeF(one.canvas));
        EXPECT_EQ(stage.canvas.ToWindow({0, stage.canvas.Height()}), one.corner);
        EXPECT_EQ(stage.canvas.SafeArea().left(), std::max(0.0, 100 - one.corner.x()) / stage.canvas.Scale());
        stage.Tap({5, 5});
        EXPECT_EQ(pressed, 1);
        const QImage picture = stage.Picture();
        const QPoint inside = one.corner.toPoint() + QPoint(2, 2);
        EXPECT_EQ(picture.pixelColor(inside), QColor("#00ff00"));
        if (one.corner.isNull()) continue;
        EXPECT_EQ(picture.pixelColor(0, 0), QColor(Qt::black)) << "night, whatever lies on the canvas";
        stage.Tap({-20, -20});
        EXPECT_EQ(pressed, 1);
    }
}

TEST(AimingArrow, RisesOffTheLineAndEndsOnItsTarget) {
    using namespace PhysicUtility;
    const auto points = GetBezier({0, 0, 0}, {2, 0, -10}, 5, 1);
    ASSERT_EQ(points.size(), 6U);
    EXPECT_EQ(points.front(), QVector3D(0, 0, 0));
    EXPECT_EQ(points.back(), QVector3D(2, 0, -10));
    EXPECT_GT(points[2].y(), 0.4F);
    EXPECT_EQ(CalcControlPos({1, 0, 0}, {1, 4, 0}, 1), QVector3D(1, 2, 0)) << "straight up there is no side to bend to";
    EXPECT_EQ(GetBeizerList({}, {1, 1, 1}, {2, 2, 2}, 0).size(), 1U);
}

#include "ObjectsTest.moc"
