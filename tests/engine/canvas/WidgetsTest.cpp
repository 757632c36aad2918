#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QRegularExpression>

#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/canvas/widgets/MarkedText.h"
#include "engine/canvas/widgets/Text.h"
#include "tests/engine/canvas/Stage.h"

using namespace Tessaryn;
using testing::ElementsAre;

TEST(Buttons, MayCloseTheirScreenAndChangeWhatTheyDoWhileTheyDoIt) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "below"; width: 400; height: 400; Button {} }
        Item { objectName: "screen"
            Picture { objectName: "buy"; width: 400; height: 400
                Button { normalSprite: "Test.spriteatlas[halves]"; pressedSprite: "Test.spriteatlas[pressed]" } } })");
    const QPointF place{100, 1000};
    QStringList told;
    Button& buy = scene.Get<Button>("screen/buy");
    const auto below = scene.Get<Button>("below").OnClick([&] { told += "below"; });
    const auto first = buy.OnClick([&] { told += "first"; });

    // It looks pressed only while the finger is on it.
    const auto& picture = scene.Get<Picture>("screen/buy");
    stage.Press(place);
    EXPECT_TRUE(buy.IsPressed());
    EXPECT_EQ(picture.Address(), "Test.spriteatlas[pressed]");
    stage.Move({900, 1000});
    stage.Steps();
    EXPECT_FALSE(buy.IsPressed());
    EXPECT_EQ(picture.Address(), "Test.spriteatlas[halves]");
    stage.Release();
    EXPECT_THAT(told, ElementsAre());

    buy.SetInteractable(false);
    stage.Tap(place);
    EXPECT_THAT(told, ElementsAre()) << "it refuses the press and still catches the touch";
    buy.SetInteractable(true);

    buy.SetClick([&] {
        told += "second";
        buy.SetClick([&] {
            told += "third";
            scene.Get("screen").Destroy();
            told += buy.Object().Name();  // its own handler goes on using it
        });
    });
    stage.Tap(place);
    stage.Tap(place);
    stage.Tap(place);
    EXPECT_THAT(told, ElementsAre("second", "third", "buy", "below"));
}

TEST(Buttons, RepeatWhileHeldAndNoLonger) {
    Stage stage;
    Node& scene = stage.Play(R"(Item { objectName: "plus"; width: 400; height: 400; ButtonPress {} })");
    int repeats = 0;
    const auto held = scene.Get<ButtonPress>("plus").OnRepeat([&] { ++repeats; });
    stage.Press({100, 1000});
    stage.Steps(21);  // 0.35 s
    EXPECT_EQ(repeats, 3);
    scene.Get("plus").SetActive(false);
    stage.Steps(21);
    EXPECT_EQ(repeats, 3);
}

TEST(Toggles, TellOfBothWhenTheChoiceChanges) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "tabs"; ToggleGroup {}
            Item { objectName: "a"; width: 100; height: 100; Toggle { chosen: true } }
            Item { objectName: "b"; x: 200; width: 100; height: 100; Toggle {} } })");
    QStringList told;
    Subscriptions held;
    for (const QString name : {"a", "b"})
        held +=
            scene.Get<Toggle>("tabs/" + name).OnChange([&, name](bool on) { told += name + (on ? " on" : " off"); });
    stage.Tap({50, 1050});  // the chosen one stays chosen
    EXPECT_THAT(told, ElementsAre());
    stage.Tap({250, 1050});
    EXPECT_THAT(told, ElementsAre("a off", "b on"));
    scene.Get<Toggle>("tabs/b").SetOn(true);
    EXPECT_EQ(told.size(), 2);
    EXPECT_EQ(scene.Get<ToggleGroup>("tabs").Chosen(), &scene.Get<Toggle>("tabs/b"));
}

TEST(Slider, ReportsWhatThePlayerDoesAndNotWhatCodeSets) {
    Stage stage;
    Node& scene = stage.Play(R"(Item { objectName: "music"; x: 100; width: 400; height: 60; Slider {} })");
    Slider& music = scene.Get<Slider>("music");
    std::vector<double> told;
    const auto held = music.OnPlayerChange([&](double value) { told.push_back(value); });
    music.SetValue(0.4);
    EXPECT_THAT(told, ElementsAre());
    stage.Press({300, 1050});
    stage.Move({1500, 1050});
    stage.Steps(2);
    stage.Release();
    EXPECT_THAT(told, ElementsAre(0.5, 1));
}

TEST(Slider, FollowsTheFingerWhereverItGoes) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "music"; width: 400; height: 60; Slider {} }
        ScrollArea { objectName: "list"; x: 600; width: 400; height: 300
            Item { width: 400; height: 900; Item { objectName: "sound"; width: 400; height: 60; Slider {} } } })");
    const auto dragUpThenAside = [&](double x) {
        stage.Press({x, 1050});
        stage.Move({x, 1079});
        stage.Steps();
        stage.Move({x + 200, 1079});
        stage.Steps();
        stage.Release();
    };
    dragUpThenAside(100);
    EXPECT_EQ(scene.Get<Slider>("music").Value(), 0.75);
    // In a list that scrolls, a steep drag is for the list.
    dragUpThenAside(700);
    EXPECT_EQ(scene.FindAnywhere("sound")->Get<Slider>("").Value(), 0.25);
    EXPECT_GT(scene.Get<ScrollArea>("list").Offset(), 0);
}

TEST(RecyclingLists, GrowWithTheirWindow) {
    Stage stage;
    Node& scene = stage.Play(R"(
        RecyclingList { objectName: "list"; width: 300; height: 300; itemSize: 90; spacing: 10
            delegate: Component { Item { width: 300; height: 90; Text { objectName: "Value" } } } })");
    auto& list = scene.Get<RecyclingList>("list");
    std::size_t told = 0;
    const auto held = list.OnItems([&](const std::vector<Node*>& items) { told += items.size(); });
    list.SetUpdate([](int position, Node& item) { item.Get<Text>("Value").setText(QString::number(position)); });
    list.SetCount(50);
    stage.Steps();
    list.ScrollTo(3);
    list.setHeight(900);
    stage.Steps(2);
    QStringList shown;
    for (Node* item : list.Items())
        if (item->IsActive()) shown += item->Get<Text>("Value").text();
    std::sort(shown.begin(), shown.end(), [](auto& a, auto& b) { return a.toInt() < b.toInt(); });
    EXPECT_EQ(shown.join(' '), "3 4 5 6 7 8 9 10 11 12");
    EXPECT_EQ(told, 10U) << "each object once";
}

TEST(RecyclingLists, ShowAnyNumberWithFewObjects) {
    Stage stage;
    Node& scene = stage.Play(R"(
        RecyclingList { objectName: "list"; width: 300; height: 250; itemSize: 90; spacing: 10
            delegate: Component { Item { width: parent.width; height: 90; Text { objectName: "Value" } } } })");
    auto& list = scene.Get<RecyclingList>("list");
    int made = 0;
    std::vector<int> filled;
    int clicked = -1;
    const auto held = list.OnItems([&](const std::vector<Node*>& items) {
        made = int(items.size());
        list.SetUpdate([&](int position, Node& item) {
            filled.push_back(position);
            item.Get<Text>("Value").setText(QString::number(position));
        });
        list.SetClick([&](int position) { clicked = position; });
        list.SetCount(50);
    });
    EXPECT_EQ(made, 0) << "the screen is set up first";
    stage.Steps();
    EXPECT_EQ(made, 4);
    EXPECT_EQ(scene.Get("list/Viewport/Content").Children().size(), 4U);
    EXPECT_THAT(filled, ElementsAre(0, 1, 2, 3));

    filled.clear();
    list.ScrollTo(2);
    EXPECT_THAT(filled, ElementsAre(4, 5)) << "only what came into view";
    stage.Tap({100, 1080 - 150});
    EXPECT_EQ(clicked, 3);
    list.ScrollTo(49);
    EXPECT_DOUBLE_EQ(list.Share(), 1);

    // It shrinks while it stands at its end.
    filled.clear();
    list.SetCount(1);
    EXPECT_THAT(filled, ElementsAre(0));
    EXPECT_EQ(list.Offset(), 0);
    int shown = 0;
    for (Node* item : list.Items()) shown += item->IsActive();
    EXPECT_EQ(shown, 1);
}

TEST(Typewriter, TellsOnceForEachLineWhetherItRanOutOrWasStopped) {
    Stage stage;
    Node& scene = stage.Play(R"(Text { objectName: "line"; Typewriter { lettersPerSecond: 60 } })");
    auto& writer = scene.Get<Typewriter>("line");
    auto& text = scene.Get<Text>("line");
    int typed = 0;
    const auto held = writer.OnTyped([&] { ++typed; });
    stage.Steps();
    writer.Type("A <b>&amp;</b> B");  // five letters
    const double width = text.contentWidth();
    stage.Steps(4);
    EXPECT_EQ(typed, 0);
    EXPECT_EQ(text.contentWidth(), width) << "no word moves while it is being typed";
    stage.Steps(3);
    EXPECT_EQ(typed, 1);
    EXPECT_EQ(text.text(), "A <b>&amp;</b> B");
    writer.Stop();
    EXPECT_EQ(typed, 1);

    writer.Type("Halt!");
    writer.Stop();
    writer.Type("Who goes there?");
    writer.SetPaused(true);
    stage.Steps(100);
    EXPECT_EQ(typed, 2);
    writer.Type("Answer!");  // the line before it ends, and is told
    EXPECT_EQ(typed, 3);
}

TEST(TextLinks, AreWholeLabelsAndNothingElse) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "below"; width: 1000; height: 100; Button {} }
        Text { objectName: "terms"; font.pixelSize: 40; text: "Read [the rules.*] and sign"; TextLinks {} })");
    auto& links = scene.Get<TextLinks>("terms");
    int opened = 0, below = 0;
    links.Link("[the rules.*]", [&] { ++opened; });
    const auto held = scene.Get<Button>("below").OnClick([&] { ++below; });
    auto& text = scene.Get<Text>("terms");
    const double y = 1080 - text.height() / 2;
    stage.Tap({text.width() / 2, y});
    EXPECT_EQ(opened, 1);
    stage.Tap({10, y});
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(below, 1) << "beside a link the text lets the touch through";
}

TEST(MarkedText, BreaksWhereItReadsWellAndShrinksBeforeItLeavesItsArea) {
    Stage stage;
    Node& scene = stage.Play(R"(
        MarkedText { objectName: "rules"; width: 240; height: 150; font { family: "LXGW WenKai"; pixelSize: 26 }
            inks: ({ hurt: "#ff0000" }); horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit; minimumPixelSize: 12 })");
    auto& text = scene.Get<MarkedText>("rules");
    const auto linesOf = [&](const char* rules) {
        text.SetRules(QString::fromUtf8(rules));
        QString shown = text.text();
        return shown.remove(QRegularExpression("<(?!br)[^>]*>")).replace("<br>", " / ").toStdString();
    };
    EXPECT_EQ(linesOf("Deal {hurt 5} damage to all enemies"), "Deal 5 damage / to all enemies");
    EXPECT_EQ(linesOf("Apply {hurt 5} Burn to all enemies"), "Apply 5 Burn / to all enemies");
    EXPECT_EQ(linesOf("Heal {hurt 6}\n{hurt Leave & <go>}"), "Heal 6 / Leave &amp; &lt;go&gt;");
    EXPECT_EQ(linesOf("每回合每打出 3 张攻击牌，获得 1 层{hurt 力量}"), "每回合每打出 / 3 张攻击牌， / 获得 1 层力量");
    EXPECT_EQ(text.QQuickText::font().pixelSize(), 26);
    linesOf("When you give something harmful to an enemy, another one that stands near takes {hurt 22} damage at once");
    EXPECT_LT(text.QQuickText::font().pixelSize(), 26);
    EXPECT_LE(text.contentHeight(), 150);
    EXPECT_LE(text.contentWidth(), 240);
    EXPECT_EQ(linesOf(""), "");
    EXPECT_EQ(linesOf("Take {hurt words that belong together and are much too long for any line}"),
              "Take / words that belong together and are much too long for any line");
}
