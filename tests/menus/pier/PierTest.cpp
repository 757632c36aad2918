#include "engine/canvas/Register.h"
#include "shell/SceneManager.h"
#include "shell/screens/ScreenSets.h"
#include "tests/menus/PlayedGame.h"
#include "tests/menus/pier/Pier.h"

using namespace Tessaryn;
using Pier::Told;

namespace {

class PierTest : public Oathvane::Game::PlayedGame {
protected:
    void SetUp() override {
        PlayedGame::SetUp();
        static const bool known = [this] {
            RegisterType<Pier::PierApplication>("PierApplication");
            rehearsal->Game().Assets().Add(PIER);
            return true;
        }();
        ASSERT_TRUE(known);
        GoThere();
    }
    void TearDown() override {
        EXPECT_EQ(errors, QStringList());
        Told().clear();
    }
    void GoThere() {
        rehearsal->Do("scene Pier");
        rehearsal->Do("until PierUI");
        Told().clear();
    }

    UIManager& Manager() { return rehearsal->Get<UIManager>(); }
    void Press(const char* name) { rehearsal->Press(QStringLiteral("PierUI/") + QLatin1String(name)); }
    bool IsShown(const char* path) { return rehearsal->Find(QLatin1String(path)) != nullptr; }
    QString TextAt(const char* path) { return Rehearsal::TextOf(rehearsal->Shown(QLatin1String(path))); }
    int Count(const char* name) {
        int count = 0;
        for (const Entity* screen : rehearsal->Get<ScreenEntities>().All())
            count += ScreenEntities::NameOf(screen) == QLatin1String(name);
        return count;
    }

    QStringList errors;
    LogCatcher catcher{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};
};

}  // namespace

TEST_F(PierTest, APopUpComesOnceATipEachTimeAndANoticeGoesByItself) {
    Press("Kite");
    Press("Kite");
    EXPECT_EQ(Count("KiteUI"), 1);
    EXPECT_EQ(Manager().TopUI(), "PierUI");

    Press("Tip");
    Press("Tip");
    Press("Bell");
    EXPECT_EQ(Count("TipsPopup"), 2);
    EXPECT_EQ(TextAt("TipsPopup/Hint/Message"), "Mind the gap");
    EXPECT_EQ(TextAt("BellUI/Words"), "Ding");
    rehearsal->Seconds(1.5);
    EXPECT_EQ(Count("BellUI"), 0);
    EXPECT_EQ(Count("TipsPopup"), 2) << "one can still read them";
    rehearsal->Seconds(1.2);
    EXPECT_EQ(Count("TipsPopup"), 0);
}

TEST_F(PierTest, OfSeveralFullScreensOnlyTheLastComes) {
    auto& screens = rehearsal->Get<FullScreens>();
    Press("Sky");
    rehearsal->Seconds(1);
    EXPECT_EQ(TextAt("SkyUI/Name"), "DuskUI");
    EXPECT_EQ(Count("DawnUI") + Count("NoonUI"), 0);
    EXPECT_EQ(ScreenEntities::NameOf(screens.CurrentScreen), "DuskUI");
    EXPECT_LT(rehearsal->Shown("SkyUI").Item().parentItem()->z(), 1);
    EXPECT_TRUE(IsShown("PierUI/Sky")) << "it lies below all others";

    // It goes out of its own accord: the next one comes all the same, and can be asked for again later.
    EXPECT_EQ(screens.ShowUI({.uiName = "NoonUI"}), nullptr);
    rehearsal->Get<ScreenSets>().RemoveUIByNameImmediately("DuskUI");
    rehearsal->Frames(2);
    EXPECT_EQ(TextAt("SkyUI/Name"), "NoonUI");
    EXPECT_EQ(screens.ShowUI({.uiName = "NoonUI"}), nullptr) << "there already";

    // One that can't be made is none, and keeps nobody waiting.
    struct Asked {
        static Task<> For(FullScreens& screens, QString name, QStringList& told) {
            const DefaultUIBlueprint wanted{.uiName = name, .type = UIType::UI_ADD_SCREEN};
            const Entity* shown = co_await screens.ShowUIAsync(wanted);
            told += shown ? "there" : "none";
        }
    };
    Tasks tasks;
    tasks.Run(Asked::For(screens, "NowhereUI", Told()));
    tasks.Run(Asked::For(screens, "DawnUI", Told()));
    rehearsal->Frames(5);
    EXPECT_EQ(Told(), QStringList({"none", "there"}));
    EXPECT_EQ(std::exchange(errors, {}), QStringList({"load asset failed!!!   NowhereUI.prefab"}));
}

TEST_F(PierTest, AScreenFromThePoolIsUsedAgain) {
    auto& screens = rehearsal->Get<FullScreens>();
    const auto open = [&] {
        screens.ShowUI({.uiName = "DawnUI", .pooled = true});
        rehearsal->Frames(3);
        return &rehearsal->Shown("SkyUI");
    };
    const Node* first = open();
    Manager().RemoveUI(Manager().GetUI("DawnUI"));
    rehearsal->Seconds(1);
    EXPECT_FALSE(IsShown("SkyUI"));
    EXPECT_EQ(open(), first);
    EXPECT_EQ(first->Item().opacity(), 1);
}

TEST_F(PierTest, TheSignSaysWhatOneWaitsForAndTellsWhenItTookTooLong) {
    Press("Sign");
    rehearsal->Seconds(0.3);
    EXPECT_EQ(TextAt("WaitingExDialog/Sign/Text"), "Looking for the boat");
    Press("Kite");
    EXPECT_TRUE(IsShown("KiteUI")) << "one can go on";
    rehearsal->Get<ScreenSets>().HideAllUI();
    rehearsal->Frames(2);
    EXPECT_TRUE(IsShown("WaitingExDialog"));
    EXPECT_FALSE(IsShown("PierUI"));
    rehearsal->Get<ScreenSets>().ShowAllUI();
    rehearsal->Seconds(3);
    EXPECT_EQ(Told(), QStringList({"no boat"}));
    Press("SignOff");
    rehearsal->Seconds(1);
    EXPECT_FALSE(IsShown("WaitingExDialog"));

    // Behind the other nothing can be pressed until it has gone.
    Press("Hush");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(TextAt("WaitingExDialog/Sign/Text"), "Hush");
    Press("HushOff");
    rehearsal->Seconds(1);
    EXPECT_TRUE(IsShown("WaitingExDialog"));
    rehearsal->Get<WaitingScreen>().HideLoading();
    rehearsal->Seconds(1);
    EXPECT_EQ(Manager().TopUI(), "PierUI");
    Press("Hush");
    rehearsal->Seconds(0.3);
    EXPECT_TRUE(IsShown("WaitingExDialog")) << "as often as one likes";
    rehearsal->Get<WaitingScreen>().HideLoading();
    rehearsal->Seconds(1);

    // Also in place of the small sign.
    Press("Sign");
    Press("Hush");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(TextAt("WaitingExDialog/Sign/Text"), "Hush");
    Press("SignOff");
    rehearsal->Seconds(1);
    EXPECT_TRUE(IsShown("WaitingExDialog")) << "it can't be pressed";
    rehearsal->Get<WaitingScreen>().HideLoading();
}

TEST_F(PierTest, AMessageBoxCanAlwaysBeClosed) {
    Press("Box");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(TextAt("DefaultDialogEx/Board/Page/Message"), "There is no wind.");
    EXPECT_EQ(TextAt("DefaultDialogEx/Board/Answers/Answer0"), "Close");
    Press("Kite");
    EXPECT_FALSE(IsShown("KiteUI")) << "nothing else can be pressed";

    // A second one takes its place.
    rehearsal->Get<Popups>().ShowMessageBoxEx("Row?", "It is a long way.", {{"Row", [] { Told() += "rows"; }}},
                                              [] { Told() += "asked"; });
    EXPECT_EQ(Told(), QStringList({"box closed"}));
    rehearsal->Seconds(0.5);
    EXPECT_EQ(TextAt("DefaultDialogEx/Board/Page/Message"), "It is a long way.");
    const auto answer = [this] { rehearsal->Press("DefaultDialogEx/Board/Answers/Answer0"); };
    answer();
    answer();  // in a hurry, while it goes out
    rehearsal->Seconds(0.5);
    EXPECT_EQ(Told(), QStringList({"box closed", "rows", "asked"}));
    EXPECT_FALSE(IsShown("DefaultDialogEx"));

    // Back leads back at the first press.
    Press("Hold");
    rehearsal->Frames(2);
    rehearsal->Get<Popups>().ShowMessageBoxEx("Dark", "It is dark down here.");
    rehearsal->Seconds(0.5);
    answer();
    rehearsal->Seconds(0.5);
    rehearsal->Press("HoldUI/Up");
    EXPECT_TRUE(IsShown("PierUI"));
    EXPECT_FALSE(IsShown("HoldUI"));
}

TEST_F(PierTest, NothingComesInFrontOfAMessageBox) {
    Manager().ShowUIWithUIStack("HoldUI", UIManager::PermanentTop, nullptr, nullptr, {"salt"});
    rehearsal->Get<Popups>().ShowMessageBoxEx("Dark", "It is dark down here.");
    rehearsal->Seconds(0.5);
    // One that is set up later brings the permanent ones forward.
    rehearsal->Get<FullScreens>().PreLoadUI("DawnUI");
    rehearsal->Seconds(0.5);
    rehearsal->Press("DefaultDialogEx/Board/Answers/Answer0");
    rehearsal->Seconds(0.5);
    EXPECT_FALSE(IsShown("DefaultDialogEx"));
}

TEST_F(PierTest, WhatIsMadeBeforehandIsSeenWhenItIsOpened) {
    Press("Stow");
    EXPECT_EQ(Told(), QStringList({"HoldUI nothing"}));
    EXPECT_FALSE(IsShown("HoldUI"));
    // While it is being prepared.
    Press("Hold");
    rehearsal->Seconds(2);
    EXPECT_EQ(TextAt("HoldUI/Load"), "salt");
    EXPECT_EQ(Count("HoldUI"), 1);
    rehearsal->Press("HoldUI/Up");

    // While it is still being loaded.
    Manager().RemoveUI(Manager().GetUI("HoldUI"));
    rehearsal->Frames(1);
    rehearsal->Get<FullScreens>().PreLoadUI("HoldUI", {"nothing"});
    Manager().ShowUIWithUIStack("HoldUI", UIManager::StackUI, nullptr, nullptr, {"tar"});
    rehearsal->Seconds(2);
    EXPECT_EQ(TextAt("HoldUI/Load"), "tar");
    rehearsal->Press("HoldUI/Up");

    // Long after it was ready.
    Manager().RemoveUI(Manager().GetUI("HoldUI"));
    rehearsal->Get<FullScreens>().PreLoadUI("HoldUI", {"nothing"});
    rehearsal->Seconds(2);
    EXPECT_FALSE(Manager().GetUI("HoldUI")->Get<ViewComponent>().View->IsActive());
    Press("Hold");
    EXPECT_EQ(TextAt("HoldUI/Load"), "salt");
}

TEST_F(PierTest, ASequenceDialogWaitsForItsViewAndHoldsNobodyUp) {
    auto& popups = rehearsal->Get<Popups>();
    Entity* waiting = popups.ShowSequenceDialog({.uiName = "HoldUI", .priority = 3, .datas = {"rope"}}, true);
    EXPECT_EQ(popups.ShowSequenceDialog({.uiName = "HoldUI"}, true), nullptr);
    EXPECT_TRUE(Manager().IsSettled());
    rehearsal->Get<ScreenSets>().HideAllUI();
    rehearsal->Get<ScreenSets>().ShowAllUI();
    rehearsal->Frames(3);
    EXPECT_FALSE(IsShown("HoldUI"));
    waiting->Add<ViewComponent>();  // its turn has come
    rehearsal->Frames(2);
    EXPECT_EQ(TextAt("HoldUI/Load"), "rope");
}

TEST_F(PierTest, ManyScreensAreHiddenShownAndRemovedTogether) {
    auto& sets = rehearsal->Get<ScreenSets>();
    Press("Kite");
    Press("Bell");
    sets.SetUIVisibleByName("BellUI", false);
    sets.HideAllUIUseException({"KiteUI"});
    rehearsal->Frames(2);
    EXPECT_TRUE(IsShown("KiteUI"));
    EXPECT_TRUE(sets.IsUIHide("PierUI"));
    EXPECT_TRUE(sets.CheckHasUIOpened({}));
    EXPECT_FALSE(sets.CheckHasUIOpened({"KiteUI"}));
    sets.ShowAllUIUseExcption({});
    rehearsal->Frames(2);
    EXPECT_TRUE(IsShown("PierUI"));
    EXPECT_FALSE(IsShown("BellUI")) << "it was put aside";

    rehearsal->Game().Canvas().Pointer().Press(rehearsal->Shown("PierUI/Tip").Area().center());
    EXPECT_TRUE(sets.IsPointerOverUIObject());
    rehearsal->Game().Canvas().Pointer().Cancel();

    Press("Box");
    sets.RemoveAllUIWithoutNotify();
    EXPECT_EQ(sets.GetLastUI(), nullptr);
    EXPECT_EQ(Told(), QStringList());
    rehearsal->Frames(1);
    Manager().ShowUIWithUIStack("PierUI", UIManager::StackUI);
    rehearsal->Frames(2);
    EXPECT_TRUE(IsShown("PierUI"));
    EXPECT_FALSE(IsShown("KiteUI"));
}

TEST_F(PierTest, WhoeverLeavesInTheMiddleLeavesNothingBehind) {
    const QList<QList<const char*>> ways{{"Kite", "Kite"}, {"Bell"}, {"Tip"}, {"Sky"},  {"Sky", "Sky"},  {"Sign"},
                                         {"Hush"},         {"Box"},  {"Ask"}, {"Stow"}, {"Stow", "Hold"}};
    for (const auto& way : ways) {
        for (const int moment : {0, 1, 2, 12, 70, 170}) {
            SCOPED_TRACE(testing::Message() << way.first() << " x" << way.size() << " after " << moment);
            // Within the handlers' own frame, too.
            for (const char* name : way) rehearsal->Shown(QStringLiteral("PierUI/") + name).Get<Button>({}).Click();
            rehearsal->Frames(moment);
            Manager().PressinSceneStack("Login", true);
            rehearsal->Frames(1);
            rehearsal->Do("until gone LoadingImg");
            rehearsal->Seconds(0.5);
            for (const Entity* screen : rehearsal->Get<ScreenEntities>().All())
                EXPECT_EQ(ScreenEntities::NameOf(screen), "LoginUI");
            EXPECT_EQ(rehearsal->Get<FullScreens>().CurrentScreen, nullptr);
            ASSERT_TRUE(rehearsal->Game().Canvas().Pointer().Reaches(
                rehearsal->Shown("LoginUI"), rehearsal->Shown("LoginUI/VisitBtn").Area().center()))
                << "nothing lies over it";
            GoThere();
        }
    }
}

TEST_F(PierTest, AllSpritesOfASheetCanBeAskedForAtOnce) {
    std::size_t count = 0;
    struct Asked {
        static Task<> For(Assets& assets, std::size_t& count) {
            const auto sprites = co_await assets.LoadSubAssetAsync<Sprite>("BuffIcon.spriteatlas");
            count = sprites.size();
        }
    };
    Tasks tasks;
    tasks.Run(Asked::For(rehearsal->Game().Assets(), count));
    EXPECT_GT(count, 5U);
    EXPECT_EQ(rehearsal->Game().Assets().DownloadDependenciesAsync("BuffIcon.spriteatlas").Get(), 1);
}
