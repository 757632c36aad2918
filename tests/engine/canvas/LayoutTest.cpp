#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/CoordinateUtility.h"
#include "engine/canvas/Register.h"
#include "engine/canvas/pictures/Glass.h"
#include "engine/canvas/pictures/Material.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Tabs.h"
#include "engine/motion/UIUtility.h"
#include "tests/engine/canvas/PriceList.h"
#include "tests/engine/canvas/Stage.h"

using namespace Tessaryn;
using testing::ElementsAre;

TEST(LayoutViews, ShowAnObjectForEachThing) {
    RegisterType<PriceLine>("PriceLine");
    RegisterType<PriceList>("PriceList");
    Stage stage;
    Node& scene = stage.Play(R"(
        Column { objectName: "stall"
            PriceList { defaultItem: Component { Item { width: 200; height: 50; PriceLine {} } } } })");
    auto& list = scene.Get<PriceList>("stall");
    const auto prices = [&] {
        std::vector<int> all;
        for (const PriceLine* line : scene.Get("stall").All<PriceLine>(false)) all.push_back(line->price);
        return all;
    };
    list.AddData(3);
    list.AddData(5);
    EXPECT_THAT(prices(), ElementsAre(3, 5));
    list.ClearData();
    list.AddData(8);
    EXPECT_THAT(prices(), ElementsAre(8));
    scene.Get("stall").Arrange();
    EXPECT_EQ(scene.Get("stall").All<PriceLine>(false).front()->Item().y(), 0);
}

TEST(RecyclingLists, EndTheWorkOfWhatLeavesTheViewAndAskForTheNextPageInTime) {
    RegisterType<RankingList>("RankingList");
    Stage stage;
    Node& scene = stage.Play(R"(
        RankingList { objectName: "list"; width: 300; height: 200; itemSize: 90; spacing: 10
            delegate: Component { Item { width: 300; height: 90; ListViewItemCancellation {} } } })");
    auto& list = scene.Get<RankingList>("list");
    std::vector<int> loaded;
    struct Load {
        static Task<> Picture(FrameLoop& loop, int position, std::vector<int>& loaded) {
            co_await loop.Seconds(0.1);
            loaded.push_back(position);
        }
    };
    list.SetUpdate([&](int position, Node& item) {
        item.Get<ListViewItemCancellation>("").cancellationTokenSource.Run(Load::Picture(stage.loop, position, loaded));
    });
    EXPECT_EQ(list.BottomHiddenItems(), 0);
    list.SetCount(10);
    stage.Steps(2);
    EXPECT_EQ(list.BottomHiddenItems(), 8);
    EXPECT_FALSE(list.ShouldUpdate());
    list.IsUpdate = true;
    EXPECT_FALSE(list.ShouldUpdate());
    list.ScrollTo(6);
    EXPECT_TRUE(list.ShouldUpdate()) << "two are left, which is less than half a page";
    stage.Steps(10);
    EXPECT_THAT(loaded, testing::UnorderedElementsAre(6, 7, 8)) << "the first ones were scrolled away";

    list.Clear();
    EXPECT_EQ(list.Count(), 0);
    loaded.clear();
    list.SetCount(1);
    stage.Steps(10);
    EXPECT_THAT(loaded, ElementsAre(0)) << "an object that was put aside works again";
}

TEST(Tabs, GiveTheirLooksToTheButtons) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Row { objectName: "filters"
            TabsIconsFilter {
                TabIconsFilter { text: "Attacks"; filterGroupId: 1 }
                TabIconsFilter { text: "Skills"; filterGroupId: 4 }
            }
            Repeater { model: 2; Item { property string text; width: 99; height: 50; Toggle {} } } })");
    auto& tabs = scene.Get<TabsIconsFilter>("filters");
    tabs.SetButtonData(*tabs.GetTabIconButton(1).first, 1);
    EXPECT_EQ(tabs.GetTabIconButton(1).second->Item().property("text"), "Skills");
    for (const int none : {-1, 2}) EXPECT_EQ(tabs.GetTabIconButton(none).first, nullptr);
    EXPECT_THROW(tabs.SetButtonData(scene, 2), Fault);
    EXPECT_EQ(tabs.ChosenTab(), nullptr);
    tabs.GetTabIconButton(1).first->Own<Toggle>()->SetOn(true);
    EXPECT_EQ(tabs.ChosenTab()->FilterGroupId, 4);
}

TEST(Widgets, KnowTheirPlaces) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "board"; x: 100; y: 100; width: 200; height: 100; transformOrigin: Item.TopLeft
            Button {} MonoDataExtension { intData: 7 } }
        Item { objectName: "pair"; x: 500; y: 500
            Picture { width: 40; height: 20 } Picture { x: 300; width: 100; height: 20 } }
        Item { objectName: "nothing"; x: 700; y: 80 })");
    Node& board = scene.Get("board");
    EXPECT_EQ(UIUtility::GetWidgetWorldPoint(board), QPointF(200, 930));
    EXPECT_EQ(UIUtility::GetWorldPointInWidget(board, {200, 930}), QPointF(100, -50));
    UIUtility::SetRectTransformSize(board, {400, 100});
    EXPECT_EQ(board.Area(), QRectF(100, 880, 400, 100)) << "it grows away from its pivot";
    EXPECT_EQ(UIUtility::GetMidPositon({0, 0, 0}, {100, 100, 0}), QPointF(85, 15));

    EXPECT_EQ(CoordinateUtility::GetCenter(scene.Get("pair")), QPointF(700, 570));
    EXPECT_EQ(CoordinateUtility::GetCenter(scene.Get("nothing")), QPointF(700, 1000));
    CoordinateUtility::SetScreenWidthAndHeight({1080, 1920});
    EXPECT_EQ(CoordinateUtility::ScreenWidth, 1920);
    EXPECT_EQ(CoordinateUtility::ScreenHeight, 1080);

    int clicked = 0;
    board.Get<MonoDataExtension>("").SetButtonClick([&](MonoDataExtension& data) { clicked = data.IntData; });
    board.Get<Button>("").Click();
    EXPECT_EQ(clicked, 7);
}

TEST(ScrollAreas, BringAnItemToTheMiddle) {
    Stage stage;
    Tweens tweens(stage.loop);
    Node& scene = stage.Play(R"(
        ScrollArea { objectName: "list"; width: 200; height: 300
            Column { Repeater { model: 10; Item { objectName: "Item" + index; width: 200; height: 100 } } } }
        ScrollArea { objectName: "short"; width: 200; height: 300; Item { objectName: "Item"; width: 200; height: 100 } })");
    auto& list = scene.Get<ScrollArea>("list");
    scene.Arrange();
    int done = 0;
    const auto centre = [&](const QString& name) {
        UIUtility::CenterOnItem(tweens, list, scene.Get("list/" + name), 0.2, [&] { ++done; });
        stage.Steps(14);
        return list.Offset();
    };
    EXPECT_NEAR(centre("Item5"), 400, 0.01);
    EXPECT_NEAR(centre("Item5"), 400, 0.01) << "it is there already";
    EXPECT_NEAR(centre("Item3"), 200, 0.01);
    EXPECT_NEAR(centre("Item9"), 700, 0.01) << "as far as it goes";
    EXPECT_EQ(done, 4);
    auto& all = scene.Get<ScrollArea>("short");
    UIUtility::CenterOnItem(tweens, all, scene.Get("short/Item"), 0.1);
    stage.Steps(10);
    EXPECT_EQ(all.Offset(), 0);
}

TEST(FrostedGlass, BlursStepByStepAndTakesPictures) {
    Stage stage;
    ScreenShotService screenShots(stage.canvas);
    Scope scope;
    scope.BindExisting(screenShots);
    stage.prepare = [&](QQuickItem& item) { InjectInto(item, scope); };
    Node& scene = stage.Play(R"(
        Rectangle { x: 100; y: 100; width: 200; height: 100; color: "#ff0000" }
        Item { objectName: "glass"; width: 400; height: 400
            Item { id: behind; objectName: "behind"; anchors.fill: parent; BlurMaterial {} }
            MaoboliController { backImage: behind } })");
    auto& glass = scene.Get<MaoboliController>("glass");
    const auto& material = scene.Get<BlurMaterial>("glass/behind");
    int over = 0;
    glass.TweenBlur(0, 5, 0.3, [&] { ++over; });
    EXPECT_NEAR(material.BlurScale(), 1.4, 1e-9);
    EXPECT_NEAR(material.Lightness(), 0.96, 1e-9);
    stage.Steps(17);
    EXPECT_NEAR(material.BlurScale(), 5, 1e-9);
    EXPECT_NEAR(material.Lightness(), 0.6, 1e-9);
    EXPECT_EQ(over, 0);
    stage.Steps(2);
    EXPECT_EQ(over, 1);
    glass.TweenBlur(5, 1, 0.3);
    stage.Steps(20);
    EXPECT_NEAR(material.BlurScale(), 1, 1e-9);
    EXPECT_NEAR(material.Lightness(), 1, 1e-9);
    glass.TweenBlur(1, 9, 0.01, [&] { ++over; });
    EXPECT_EQ(over, 2) << "no time for any step";
    EXPECT_NEAR(material.BlurScale(), 1, 1e-9);

    stage.Picture();  // opens the window
    SpriteRef taken;
    glass.TakeGroundGlass(
        {100, 880, 200, 100}, [&](const SpriteRef& sprite) { taken = sprite; }, 0.05);
    stage.Steps(2);
    EXPECT_FALSE(taken);
    stage.Steps(2);
    ASSERT_TRUE(taken);
    EXPECT_EQ(taken->size, QSizeF(200, 100));
    EXPECT_EQ(taken->Image().pixelColor(taken->Image().width() / 2, taken->Image().height() / 2), QColor("#ff0000"));
    EXPECT_EQ(screenShots.GetMaoboliScreenShot({-50, 0, 100, 100})->size, QSizeF(50, 100)) << "cut to the canvas";
    EXPECT_EQ(screenShots.GetMaoboliScreenShot({-50, 0, 40, 100}), nullptr);
}
