#include <gtest/gtest.h>

#include <QTest>

#include "engine/canvas/Register.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "tests/engine/canvas/Stage.h"

using namespace Tessaryn;

namespace {

QStringList told;
std::string Told() {
    return std::exchange(told, {}).join(QStringLiteral(", ")).toStdString();
}

/// A card, a figure, a place: writes down what the finger does to it.
class Feeler : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(bool keeps MEMBER keeps)

public:
    using TouchListener::TouchListener;
    std::function<void()> whenEntered;
    std::function<void()> whenClicked;
    bool passes = false;

    void PointerEnter() override {
        Write("enter");
        if (whenEntered) whenEntered();
    }
    void PointerExit() override { Write("exit"); }
    void PointerPress() override { Write("press"); }
    void PointerClick() override {
        Write("click");
        if (whenClicked) whenClicked();
    }
    void PointerRelease() override { Write("release"); }
    void PointerDragEnd() override { Write("drag end"); }
    bool KeepsDrag() const override { return keeps; }
    TouchAnswer Answer(QPointF) const override { return passes ? TouchAnswer::Pass : TouchAnswer::Take; }

private:
    void Write(const char* deed) { told += Object().Name() + QLatin1Char(' ') + QLatin1String(deed); }
    bool keeps = false;
};

struct Finger : testing::Test {
    Finger() {
        RegisterType<Feeler>("Feeler");
        told.clear();
    }
};

}  // namespace

TEST_F(Finger, TellsTheCardInOrderAlsoWhenTheCardRisesUnderIt) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "hand"; width: 800; height: 600; Feeler {}
            Rectangle { objectName: "card"; x: 100; y: 100; width: 200; height: 300; Feeler {}
                Picture { width: 300; height: 100 } } }
        Item { width: 1920; height: 1080 })");
    Node& card = scene.Get("hand/card");
    // It is lifted by the enter, and out from under the finger: the press is still its own, and no click follows.
    card.Get<Feeler>("").whenEntered = [&] { card.SetLocalPlace({0, 900}); };
    stage.Press({150, 1080 - 350});
    EXPECT_EQ(Told(), "card enter, hand enter, card press");
    stage.Steps();
    EXPECT_EQ(Told(), "card exit");
    stage.Release();
    EXPECT_EQ(Told(), "card release, card drag end, hand exit");
}

TEST_F(Finger, ClicksThenReleasesThenEndsTheDragThenLeaves) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "figure"; width: 300; height: 300; Feeler { keeps: true } }
        Item { objectName: "place"; x: 600; width: 300; height: 300; Feeler {} })");
    stage.Press({100, 1000});
    stage.Move({140, 1000});
    stage.Steps();
    Told();
    stage.Release();
    EXPECT_EQ(Told(), "figure click, figure release, figure drag end, figure exit");

    // The drop: what lies under the finger is entered even if no frame has passed since the move, it hears of its
    // leaving only after the drop, and nothing is clicked.
    stage.Press({100, 1000});
    Told();
    stage.Move({700, 1000});
    stage.Release();
    EXPECT_EQ(Told(), "figure exit, place enter, figure release, figure drag end, place exit");

    // Something appears under a resting finger, and later lets the touch through.
    scene.Get("place").SetActive(false);
    stage.Press({700, 1000});
    stage.Steps();
    EXPECT_EQ(Told(), "");
    scene.Get("place").SetActive(true);
    stage.Steps();
    EXPECT_EQ(Told(), "place enter");
    scene.Get<Feeler>("place").passes = true;
    stage.Steps();
    EXPECT_EQ(Told(), "place exit");
    stage.Release();
}

TEST_F(Finger, IsTakenUpByWhatItWaitedForAndCanHold) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "card"; width: 300; height: 300; Feeler {}
            Item { objectName: "grip"; Node.active: false; anchors.fill: parent; Feeler { keeps: true } } }
        Item { objectName: "other"; x: 600; width: 300; height: 300; Feeler {}
            Item { objectName: "button"; Node.active: false; anchors.fill: parent; Feeler {} } })");
    stage.Press({100, 1000});
    stage.Steps();
    EXPECT_EQ(Told(), "card enter, card press");
    scene.Get("card/grip").SetActive(true);
    stage.Steps();
    EXPECT_EQ(Told(), "grip enter, card release, grip press");
    stage.Release();
    EXPECT_EQ(Told(), "grip click, grip release, grip exit, card exit");

    // Nobody presses a button that has just come under the finger.
    stage.Press({700, 1000});
    Told();
    scene.Get("other/button").SetActive(true);
    stage.Steps();
    EXPECT_EQ(Told(), "button enter");
    stage.Release();
    Told();
}

TEST_F(Finger, ReachesTheTopmostThatDoesNotLetItThrough) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "map"; width: 1920; height: 1080; Feeler {} }
        Item { objectName: "mask"; width: 400; height: 400; opacity: 0; Node.touch: Node.Solid }
        Item { objectName: "flyer"; width: 800; height: 400; Node.touch: Node.Through
            Item { objectName: "onFlyer"; width: 800; height: 400; Feeler {} } }
        Item { objectName: "panel"; x: 800; width: 400; height: 400; Feeler {}
            Item { x: 390; width: 100; height: 100; Node.touch: Node.Solid } }
        Text { objectName: "label"; width: 400; height: 400; text: "only seen" })");
    const auto reached = [&](QPointF place) {
        stage.Tap(place);
        const std::string all = Told();
        return all.empty() ? "nothing" : all.substr(0, all.find(' '));
    };
    EXPECT_EQ(reached({100, 1000}), "nothing") << "the mask swallows it, although it can't be seen";
    EXPECT_EQ(reached({500, 1000}), "map") << "the flyer and all on it let it through";
    EXPECT_EQ(reached({900, 1000}), "panel");
    EXPECT_EQ(reached({1250, 1000}), "panel") << "what sticks out of the panel belongs to it";

    // What is being removed hears nothing more, even in the same frame; the second tap finds what lies below.
    int clicks = 0;
    scene.Get<Feeler>("panel").whenClicked = [&] {
        ++clicks;
        scene.Get("panel").Destroy();
    };
    stage.Tap({900, 1000});
    EXPECT_EQ(Told(), "panel enter, panel press, panel click");
    EXPECT_EQ(reached({900, 1000}), "map");
    EXPECT_EQ(clicks, 1);
}

TEST_F(Finger, IsOneAndForgetsWhatIsSwitchedOffUnderIt) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "a"; width: 300; height: 300; Feeler {} }
        Item { objectName: "b"; x: 600; width: 300; height: 300; Feeler {} })");
    auto* device = QTest::createTouchDevice();
    const auto at = [](int x) { return QPoint(x, 100); };
    QTest::touchEvent(&stage.window, device).press(7, at(100));
    QTest::touchEvent(&stage.window, device).stationary(7).press(8, at(700));
    EXPECT_EQ(stage.canvas.Pointer().TouchCount(), 1);
    QTest::touchEvent(&stage.window, device).stationary(7).release(8, at(700));
    EXPECT_EQ(Told(), "a enter, a press");

    // A card that is sent away while pressed, and used again at once: the old press is over.
    scene.Get("a").SetActive(false);
    scene.Get("a").SetActive(true);
    QTest::touchEvent(&stage.window, device).release(7, at(100));
    EXPECT_EQ(Told(), "a exit");
    EXPECT_EQ(stage.canvas.Pointer().TouchCount(), 0);

    stage.Move({100, 1000});  // a mouse without a button is nobody
    stage.Steps();
    EXPECT_EQ(Told(), "");
}

TEST_F(Finger, ScrollsAListUnlessTheCardKeepsItsDrag) {
    Stage stage;
    Node& scene = stage.Play(R"(
        ScrollArea { objectName: "cards"; width: 600; height: 300; horizontal: true
            Row { objectName: "Content"; spacing: 10
                Item { objectName: "common"; width: 300; height: 300; Feeler {} }
                Item { objectName: "mate"; width: 300; height: 300; Feeler { keeps: true } }
                Repeater { model: 4; Item { width: 300; height: 300 } } } })");
    auto& cards = scene.Get<ScrollArea>("cards");
    scene.Arrange();
    stage.Press({250, 1000});
    stage.Move({200, 1000});
    stage.Steps();
    EXPECT_DOUBLE_EQ(cards.Offset(), 50) << "it follows from where the finger came down";
    EXPECT_EQ(Told(), "common enter, common press, common release");
    stage.Release();
    EXPECT_EQ(Told(), "common exit") << "a scroll is no click";

    stage.Steps(200);
    const double rest = cards.Offset();
    EXPECT_GT(rest, 50) << "it glides on";
    stage.Press({250, 1000});
    stage.Move({500, 1000});
    stage.Steps(3);
    EXPECT_EQ(cards.Offset(), rest);
    stage.Release();
    EXPECT_EQ(Told(), "mate enter, mate press, mate exit, mate release, mate drag end");

    // Pulled over its end, it springs back.
    stage.Press({5, 1000});
    stage.Move({1500, 1000});
    stage.Steps(3);
    EXPECT_LT(cards.Offset(), 0);
    stage.Release();
    stage.Steps(300);
    EXPECT_EQ(cards.Offset(), 0);

    cards.SetHorizontal(false);
    stage.Press({250, 1000});
    stage.Move({100, 1000});
    stage.Steps();
    stage.Release();
    EXPECT_EQ(cards.Offset(), 0);
}

TEST_F(Finger, IsNotNeededForTheWayBack) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "app"; BackKey {} }
        Item { objectName: "arrow"; width: 100; height: 100; Button {} BackKey {} }
        Item { objectName: "dialog"; Node.active: false; anchors.fill: parent
            Item { objectName: "beside"; anchors.fill: parent; Button {} BackKey {} }
            Rectangle { Node.touch: Node.Solid; anchors.centerIn: parent; width: 900; height: 700 } })");
    std::vector<Subscription> clicks;
    for (const char* name : {"arrow", "dialog/beside"})
        clicks.push_back(scene.Get<Button>(name).OnClick([name] { told += name; }));
    const auto pressed = [&](Qt::Key key) {
        QTest::keyClick(&stage.window, key);
        return Told();
    };
    EXPECT_EQ(pressed(Qt::Key_Escape), "arrow");
    scene.Get("dialog").SetActive(true);
    EXPECT_EQ(pressed(Qt::Key_Back), "dialog/beside") << "though the panel lies on its middle";
    stage.Press({5, 5});
    EXPECT_EQ(pressed(Qt::Key_Back), "") << "the finger is down";
    stage.Move({960, 540});
    stage.Release();
    scene.Get<Button>("dialog/beside").SetInteractable(false);
    EXPECT_EQ(pressed(Qt::Key_Escape), "") << "the arrow is covered";
    scene.Get("dialog").SetActive(false);
    EXPECT_EQ(pressed(Qt::Key_Escape), "arrow");
}

#include "PointerTest.moc"
