#include "engine/assets/EffectRecycler.h"
#include "tests/shell/FerryTest.h"

using namespace Ferry;

using Screens = FerryTest;

TEST_F(Screens, OfANewSceneAreSetUpAfterItHasBeenEnteredInTheOrderAskedFor) {
    EXPECT_EQ(atStart, QStringList({"Harbourmaster of Harbour", "enter Harbour",                            //
                                    "WaterUI SetupModel", "WaterUI SetupEvents", "WaterUI OnEnable",        //
                                    "CompassUI SetupModel", "CompassUI SetupEvents", "CompassUI OnEnable",  //
                                    "PortUI SetupModel", "PortUI SetupEvents", "PortUI OnEnable"}));
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, CoverEachOtherAndComeBack) {
    // The first time: callbacks inside the call, the old screen goes one frame later, then the new one is set up.
    EXPECT_EQ(ToldInside("PortUI/Market"), QStringList({"before MarketUI"}));
    EXPECT_EQ(ToldInNextFrame(),
              QStringList({"PortUI OnDisable", "MarketUI SetupModel", "MarketUI SetupEvents", "MarketUI OnEnable"}));
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "MarketUI", "CompassUI"}));
    rehearsal.Seconds(0.3);
    EXPECT_EQ(TakeTold(), QStringList({"MarketUI ready"})) << "it has faded in";
    EXPECT_EQ(Rehearsal::TextOf(rehearsal.Shown("MarketUI/Goods")), "Salt x 3");

    // Back: a screen that exists is shown inside the call, before the other one goes.
    EXPECT_EQ(ToldInside("CompassUI/Back"), QStringList({"after MarketUI", "PortUI SetupEvents", "PortUI OnEnable"}));
    EXPECT_EQ(ToldInNextFrame(), QStringList({"MarketUI OnDisable"}));

    // Again: the same screen, with the arguments and callbacks kept under its name.
    EXPECT_EQ(ToldInside("PortUI/Market"),
              QStringList({"before MarketUI", "MarketUI SetupEvents", "MarketUI OnEnable"}));
    EXPECT_EQ(ToldInNextFrame(), QStringList({"PortUI OnDisable"}));
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, ThatAreNotStackedLeadBackToTheTopOfTheStack) {
    rehearsal.Press("PortUI/Clerk");
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "ClerkUI", "CompassUI"}));
    EXPECT_EQ(Manager().GetStackTopUI(), "PortUI");
    rehearsal.Press("CompassUI/Back");
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
    // Now only one is left, and no scene before this one.
    rehearsal.Press("CompassUI/Back");
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
    EXPECT_EQ(errors, QStringList({"back: there is no scene to go back to"}));
}

/// On a slow device both taps of a double one fall into one frame, in which the screen can still be pressed.
TEST_F(Screens, LeadBackButNotOutOfTheSceneWhenPressedTwiceInOneFrame) {
    Manager().PressinSceneStack("Island", true);
    rehearsal.Seconds(4);
    Manager().PressinSceneStack("Harbour", true);
    rehearsal.Seconds(4);
    rehearsal.Press("PortUI/Market");
    rehearsal.Seconds(1);
    const QPointF back = rehearsal.Shown("MarketUI/Back").Area().center();
    for (int tap = 0; tap < 2; ++tap) {
        rehearsal.Game().Canvas().Pointer().Press(back);
        rehearsal.Game().Canvas().Pointer().Release();
    }
    rehearsal.Seconds(4);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, MayGoAndComeBackInOneFrame) {
    rehearsal.Press("PortUI/Market");
    rehearsal.Seconds(1);
    TakeTold();
    // Hidden by itself, still the top one, and asked for again before it has gone: it shows what was asked for last.
    Manager().HideUI(Manager().GetUI("MarketUI"));
    Manager().ShowUIWithUIStack("MarketUI", UIManager::StackUI, nullptr, nullptr, {"Rope", 2});
    rehearsal.Seconds(1);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "MarketUI", "CompassUI"}));
    EXPECT_EQ(Rehearsal::TextOf(rehearsal.Shown("MarketUI/Goods")), "Rope x 2");
    // And the same once it has gone.
    Manager().HideUI(Manager().GetUI("MarketUI"));
    rehearsal.Frames(3);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "CompassUI"}));
    Manager().ShowUIWithUIStack("MarketUI", UIManager::StackUI, nullptr, nullptr, {"Tar", 1});
    rehearsal.Seconds(1);
    EXPECT_EQ(Rehearsal::TextOf(rehearsal.Shown("MarketUI/Goods")), "Tar x 1");
}

TEST_F(Screens, CloseThemselvesInTheHandlerOfTheirOwnButton) {
    int closed = 0;
    EXPECT_NE(Manager().ShowDialog("NoteUI", {"Ahoy"}, [&] { ++closed; }), nullptr);
    rehearsal.Frames(1);
    EXPECT_EQ(TakeTold(), QStringList({"NoteUI SetupModel", "NoteUI SetupEvents", "NoteUI OnEnable"}));
    EXPECT_EQ(ToldInside("NoteUI/Close"), QStringList({"NoteUI UnInitialize", "NoteUI Teardown", "note gone"}));
    EXPECT_EQ(closed, 1);
    rehearsal.Seconds(2);
    EXPECT_EQ(TakeTold(), QStringList()) << "its task never wakes up";
    EXPECT_EQ(rehearsal.Find("NoteUI"), nullptr);
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, MayBeClosedWhileTheyAreSetUp) {
    // A screen that is set up has the permanent ones shown again.
    Manager().SetBeforeShowCallBack("CompassUI", [this] { Manager().RemoveUI(Manager().GetUI("ClerkUI")); });
    rehearsal.Press("PortUI/Clerk");
    rehearsal.Seconds(1);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"})) << "it has faded out";
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, CloseOnceHoweverOftenTheyAreAsked) {
    int closed = 0;
    Entity* first = Manager().ShowDialog("ClerkUI", {}, [&] { ++closed; });
    rehearsal.Frames(1);
    Manager().RemoveUI(first);
    Manager().RemoveUI(first);
    EXPECT_EQ(Manager().GetUI("ClerkUI"), nullptr) << "a closing screen isn't found";
    // It is opened again while it fades out.
    Entity* second = Manager().ShowDialog("ClerkUI");
    EXPECT_NE(second, nullptr);
    rehearsal.Seconds(1);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(Manager().GetUI("ClerkUI"), second);

    // Hidden while it fades out, it would never report its end.
    Manager().RemoveUI(second);
    Manager().HideUI(second);
    rehearsal.Frames(1);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
}

TEST_F(Screens, OfOneNameMayStandSideBySide) {
    for (const char* words : {"Ahoy", "Farewell"})
        EXPECT_NE(Manager().ShowDialog({.uiName = "NoteUI", .datas = {words}}, false), nullptr);
    rehearsal.Frames(1);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "NoteUI", "NoteUI", "CompassUI"}));
}

TEST_F(Screens, ThatAreGoneAreNeverMadeAndNeverHidden) {
    Entity* never = Manager().ShowDialog("MarketUI", {"Salt", 1});
    Manager().HideUI(never);
    Manager().RemoveUI(never);
    rehearsal.Frames(5);
    EXPECT_EQ(TakeTold(), QStringList());
    EXPECT_TRUE(Manager().IsSettled());
    EXPECT_EQ(Manager().TopUI(), "PortUI");
    Manager().ShowUIWithUIStack("NoteUI", UIManager::PermanentTop, nullptr, nullptr, {"Help"});
    rehearsal.Frames(2);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI", "NoteUI"}));
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, AndServicesGoWithTheirScene) {
    rehearsal.Press("PortUI/Clerk");
    rehearsal.Press("CompassUI/Back");
    Manager().RemoveUI(Manager().GetUI("ClerkUI"));
    TakeTold();

    const double start = rehearsal.Game().Loop().Now();
    // Inside the call: all screens at once, without their OnDisable, then the exit event. The handler goes on.
    EXPECT_EQ(ToldInside("PortUI/Sail"), QStringList({"WaterUI Teardown", "CompassUI Teardown", "PortUI Teardown",
                                                      "exit Harbour", "sail returns"}));
    EXPECT_FALSE(rehearsal.Get<SceneManager>().HasScene("Harbour"));
    EXPECT_EQ(Manager().GetStackTopUI(), "");
    // The old scene has ended before the new one begins.
    EXPECT_EQ(ToldInNextFrame(), QStringList({"Harbourmaster gone"}));
    EXPECT_EQ(ToldInNextFrame(), QStringList({"Island started"}));
    EXPECT_EQ(rehearsal.Get<SceneManager>().ActiveScene(), "Island");
    rehearsal.Do("until gone LoadingImg");
    EXPECT_EQ(TakeTold(), QStringList({"preloaded", "finished"}));
    EXPECT_NEAR(rehearsal.Game().Loop().Now() - start, 3.1, 0.03);
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, GetTheirEffectsFromAPoolToWhichTheyReturnWhenTheLastSparkHasGone) {
    auto& pool = rehearsal.Get<AddressableAssetPool>();
    Node* sparks = pool.TakeNow("Sparks.prefab", Manager().TopUIMount);
    rehearsal.Seconds(0.25);
    EXPECT_TRUE(sparks->IsActive());
    rehearsal.Seconds(0.1);
    EXPECT_FALSE(sparks->IsActive());

    // The same object again, and it plays again. One that glows for ever ends only when it is stopped.
    EXPECT_EQ(pool.TakeNow("Sparks.prefab", Manager().TopUIMount), sparks);
    rehearsal.Seconds(0.25);
    EXPECT_TRUE(sparks->IsActive());
    Node& lasting = *pool.TakeNow("Sparks.prefab", Manager().TopUIMount);
    lasting.Get("glow").SetActive(true);
    rehearsal.Seconds(5);
    EXPECT_FALSE(sparks->IsActive());
    EXPECT_TRUE(lasting.IsActive());
    lasting.Get<EffectRecycler>("").Stop();
    EXPECT_FALSE(lasting.IsActive());
}

TEST_F(Screens, AreWaitedForByTheLoadingScreenHoweverSlowTheDevice) {
    // Nothing is made while the assets are held, as if each load took seconds.
    rehearsal.Press("PortUI/Sail");
    rehearsal.Frames(1);
    TakeTold();
    rehearsal.Game().Assets().SetHeld(true);
    Manager().ShowUIWithUIStack("CompassUI", UIManager::PermanentTop, nullptr, nullptr, {"East"});
    rehearsal.Seconds(10);
    EXPECT_EQ(TakeTold(), QStringList()) << "neither preloaded nor finished";
    rehearsal.Shown("LoadingImg");
    rehearsal.Game().Assets().SetHeld(false);
    rehearsal.Seconds(1.1);
    EXPECT_EQ(TakeTold(), QStringList({"CompassUI SetupModel", "CompassUI SetupEvents", "CompassUI OnEnable",
                                       "preloaded", "finished"}));
}

TEST_F(Screens, AreThereSoonerForWhoeverTouchesTheLoadingScreen) {
    rehearsal.Press("PortUI/Sail");
    rehearsal.Seconds(0.3);
    const double start = rehearsal.Game().Loop().Now();
    TakeTold();
    rehearsal.Press("LoadingImg");
    rehearsal.Do("until gone LoadingImg");
    EXPECT_EQ(TakeTold(), QStringList({"preloaded", "finished"}));
    EXPECT_NEAR(rehearsal.Game().Loop().Now() - start, 0.9, 0.1);
}

TEST_F(Screens, NeedASceneThatCanBeStarted) {
    auto& scenes = rehearsal.Get<SceneManager>();
    scenes.AddScene("Nowhere");
    rehearsal.Frames(2);
    EXPECT_EQ(errors,
              QStringList({"the scene Nowhere: Cannot find lifetimeScope, please make sure one is on the scene"}));
    EXPECT_TRUE(scenes.IsSettled());
    EXPECT_EQ(scenes.ActiveScene(), "Harbour");

    // Removed before it has loaded, a scene never comes.
    TakeTold();
    scenes.AddScene("Island");
    scenes.RemoveScene("Island");
    rehearsal.Frames(5);
    EXPECT_EQ(TakeTold(), QStringList());
    EXPECT_EQ(rehearsal.Game().Canvas().Scenes().childItems().size(), 1);
}

TEST_F(Screens, NeedACanvas) {
    rehearsal.Get<SceneManager>().AddScene("Fog");
    rehearsal.Frames(2);
    EXPECT_EQ(errors, QStringList({"the start of the scene Fog: the scene \"Fog\" has no root object \"UICanvas\""}));
    EXPECT_FALSE(TakeTold().contains("Island started"));
    // The harbour is in use as before.
    rehearsal.Press("PortUI/Market");
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "MarketUI", "CompassUI"}));
}

TEST_F(Screens, ThatHaveBeenRemovedFromTheTopCanBeOpenedAgain) {
    for (int i = 0; i < 2; ++i) {
        rehearsal.Press("PortUI/Market");
        rehearsal.Seconds(1);
        Manager().RemoveUI(Manager().GetUI("MarketUI"));
        EXPECT_EQ(Manager().GetStackTopUI(), "PortUI");
        EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
        rehearsal.Frames(1);
    }
    // One that fades out does so over what comes back, and can be asked for while it does.
    rehearsal.Press("PortUI/Clerk");
    Manager().RemoveUI(Manager().GetUI("ClerkUI"));
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "ClerkUI", "CompassUI"}));
    Manager().ShowUIWithUIStack("ClerkUI", UIManager::NormalUI);
    rehearsal.Seconds(1);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "ClerkUI", "CompassUI"}));
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Screens, ThatHaveBeenHiddenDoNotComeBackWithTheEndOfAnother) {
    Manager().ShowDialog("NoteUI", {"Ahoy"});
    rehearsal.Frames(2);
    Manager().HideUI(Manager().GetUI("NoteUI"));
    rehearsal.Frames(2);
    Manager().ShowDialog("ClerkUI");
    rehearsal.Frames(2);
    Manager().RemoveUI(Manager().GetUI("ClerkUI"));
    rehearsal.Seconds(1);
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
}

TEST_F(Screens, StayBehindThePermanentOnesWhateverComesForward) {
    Manager().ShowDialog("NoteUI", {"Ahoy"});
    rehearsal.Frames(2);
    Manager().HideUI(Manager().GetUI("NoteUI"));
    rehearsal.Frames(2);
    rehearsal.Press("CompassUI/Back");
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
}

TEST_F(Screens, AndScenesEndBeforeTheAppOnWhichTheyStand) {
    rehearsal.Game().Stop();
    EXPECT_EQ(TakeTold(), QStringList({"Harbourmaster gone", "Ferry stops"})) << "no scene is left: nobody saves twice";
}

TEST_F(Screens, AndScenesThatGoInTheAppsLastMomentEndBeforeItToo) {
    Manager().RemoveUI(Manager().GetUI("CompassUI"));
    ToldInside("PortUI/Sail");
    rehearsal.Game().Stop();
    EXPECT_EQ(TakeTold(), QStringList({"Harbourmaster gone", "Ferry stops"}));
}

/// Every shape of screen: the canvas is at least 1920 x 1080, and the finger meets what the eye sees.
class ScreensOfAnyShape : public FerryTest, public testing::WithParamInterface<QSize> {
protected:
    ScreensOfAnyShape() : FerryTest(GetParam()) {}
};

TEST_P(ScreensOfAnyShape, FillTheCanvasAndCanBePressed) {
    const auto& canvas = rehearsal.Game().Canvas();
    const double wanted = double(GetParam().width()) / GetParam().height();
    EXPECT_NEAR(canvas.Aspect(), wanted, 0.001);
    EXPECT_GE(canvas.Width(), 1919.9);
    EXPECT_GE(canvas.Height(), 1079.9);
    EXPECT_EQ(rehearsal.Shown("PortUI").Area(), QRectF(QPointF(), canvas.Size()));
    rehearsal.Press("PortUI/Market");
    rehearsal.Seconds(0.3);
    rehearsal.Press("MarketUI/Back");
    EXPECT_EQ(ScreensOnShow(), QStringList({"WaterUI", "PortUI", "CompassUI"}));
    const QImage picture = rehearsal.Picture();
    EXPECT_EQ(picture.size(), GetParam());
    EXPECT_EQ(picture.pixelColor(GetParam().width() - 1, GetParam().height() - 1), QColor("#3070a0")) << "the water";
}

INSTANTIATE_TEST_SUITE_P(Sizes, ScreensOfAnyShape,
                         testing::Values(QSize(1920, 1080), QSize(2400, 1080), QSize(1440, 1080)),
                         [](const auto& info) {
                             return QString("%1x%2").arg(info.param.width()).arg(info.param.height()).toStdString();
                         });
