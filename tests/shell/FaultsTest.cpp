#include "run/events/AlertEvents.h"
#include "tests/shell/FerryTest.h"

using namespace Ferry;
using Oathvane::Game::Project::Events::AlertEvents;

namespace {

const QStringList AsBefore{"WaterUI", "PortUI", "CompassUI"};

struct BadScreen {
    const char* name;
    const char* rotten;  // the step of its life that fails
    const char* error;
};

class ScreensThatFail : public FerryTest, public testing::WithParamInterface<BadScreen> {};

}  // namespace

TEST_P(ScreensThatFail, GiveWayToWhatTheyCovered) {
    const auto& bad = GetParam();
    Rotten() = bad.rotten;
    for (int attempt = 1; attempt <= 2; ++attempt) {
        Manager().ShowUIWithUIStack(bad.name, UIManager::StackUI);
        rehearsal.Seconds(1);
        EXPECT_EQ(ScreensOnShow(), AsBefore);
        EXPECT_EQ(Manager().TopUI(), "PortUI");
        EXPECT_EQ(Manager().GetStackTopUI(), "PortUI");
        EXPECT_EQ(errors, QStringList(attempt, bad.error));
    }
    Rotten().clear();
    rehearsal.Press("PortUI/Market");
    rehearsal.Seconds(1);
    EXPECT_EQ(Rehearsal::TextOf(rehearsal.Shown("MarketUI/Goods")), "Salt x 3") << "the next attempt begins anew";
    rehearsal.Press("MarketUI/Back");
    rehearsal.Press("PortUI/Clerk");
    EXPECT_EQ(Manager().TopUI(), "ClerkUI");
}

INSTANTIATE_TEST_SUITE_P(Kinds, ScreensThatFail,
                         testing::Values(BadScreen{"AtlantisUI", "", "load asset failed!!!   AtlantisUI.prefab"},
                                         BadScreen{"OrphanUI", "", "the screen OrphanUI: no view model has set it up"},
                                         BadScreen{"WreckUI", "",
                                                   "the screen WreckUI: ClerkUI has no Button at \"Mast\""},
                                         BadScreen{"MarketUI", "", "the screen MarketUI: no such argument at place 0"},
                                         BadScreen{"ClerkUI", "ClerkUI SetupModel", "the screen ClerkUI: rotten"},
                                         BadScreen{"ClerkUI", "ClerkUI SetupEvents", "the screen ClerkUI: rotten"}),
                         [](const auto& info) { return info.param.name + std::to_string(info.index); });

using Faults = FerryTest;

TEST_F(Faults, OfAScreenThatIsShownAgainCostOnlyThatScreen) {
    rehearsal.Press("PortUI/Market");
    rehearsal.Seconds(1);
    rehearsal.Press("MarketUI/Back");
    Manager().ShowUIWithUIStack("MarketUI", UIManager::StackUI);
    rehearsal.Seconds(1);
    EXPECT_EQ(ScreensOnShow(), AsBefore);
    EXPECT_EQ(errors, QStringList({"the screen MarketUI: no such argument at place 0"}));

    // And in its way out: it is hidden all the same, and bound anew when it comes back.
    rehearsal.Press("PortUI/Market");
    rehearsal.Seconds(1);
    Rotten() = "MarketUI OnDisable";
    rehearsal.Press("MarketUI/Back");
    EXPECT_EQ(ScreensOnShow(), AsBefore);
    EXPECT_EQ(errors.last(), "hiding the screen MarketUI: rotten");
    Rotten().clear();
    TakeTold();
    EXPECT_EQ(ToldInside("PortUI/Market"),
              QStringList({"before MarketUI", "MarketUI SetupEvents", "MarketUI OnEnable"}));
}

namespace {

struct BadScene {
    const char* name;
    const char* error;
};

class ScenesThatFail : public FerryTest, public testing::WithParamInterface<BadScene> {
protected:
    ScenesThatFail() {
        toasts = rehearsal.Get<EventBus>().Subscribe<AlertEvents>([this](AlertEvents&) { ++toastCount; });
    }
    void ExpectHarbourAgain() {
        TakeTold();
        rehearsal.Do("until gone LoadingImg");
        const QStringList told = TakeTold();
        EXPECT_FALSE(told.contains("in a wrong place"));
        EXPECT_FALSE(told.contains("coin for nobody")) << "its parts would act without what they need";
        EXPECT_EQ(errors, QStringList(GetParam().error));
        EXPECT_EQ(toastCount, 1);
        EXPECT_EQ(rehearsal.Get<SceneManager>().ActiveScene(), "Harbour");
        EXPECT_EQ(rehearsal.Game().Canvas().Scenes().childItems().size(), 1);
        EXPECT_EQ(ScreensOnShow(), AsBefore);
        rehearsal.Press("PortUI/Market");
        EXPECT_EQ(Manager().TopUI(), "MarketUI");
    }
    static void OpenThere(UIManager& manager) {
        Told() += "in a wrong place";
        manager.ShowUIWithUIStack("ClerkUI", UIManager::StackUI);
    }

    Subscription toasts;
    int toastCount = 0;
};

}  // namespace

TEST_P(ScenesThatFail, LeadBackToTheOneBefore) {
    const auto open = [this] { OpenThere(Manager()); };
    Manager().PressinSceneStack(GetParam().name, true, open, open);
    ExpectHarbourAgain();
}

TEST_P(ScenesThatFail, LeadBackAlsoWhenTheyAreNotOnTheStack) {
    const auto open = [this] { OpenThere(Manager()); };
    Manager().PressinSceneStack(GetParam().name, false, open, open);
    rehearsal.Get<SceneManager>().RemoveScene("Harbour");
    ExpectHarbourAgain();
}

INSTANTIATE_TEST_SUITE_P(
    Kinds, ScenesThatFail,
    testing::Values(BadScene{"Atlantis", "load asset failed!!!   Atlantis.scene"},
                    BadScene{"Nowhere",
                             "the scene Nowhere: Cannot find lifetimeScope, please make sure one is on the scene"},
                    BadScene{"Fog", "the start of the scene Fog: the scene \"Fog\" has no root object \"UICanvas\""},
                    BadScene{"Reef", "the start of the scene Reef: a rock"}),
    [](const auto& info) { return std::string(info.param.name); });

TEST_F(Faults, OfAllThatCouldBePressedLeadBackToTheSceneBefore) {
    rehearsal.Press("PortUI/Sail");
    rehearsal.Do("until gone LoadingImg");
    ASSERT_EQ(rehearsal.Get<SceneManager>().ActiveScene(), "Island");
    Manager().ShowUIWithUIStack("CompassUI", UIManager::PermanentTop, nullptr, nullptr, {"West"});
    Manager().ShowUIWithUIStack("AtlantisUI", UIManager::StackUI);
    rehearsal.Seconds(1);
    rehearsal.Do("until gone LoadingImg");
    EXPECT_EQ(rehearsal.Get<SceneManager>().ActiveScene(), "Harbour");
    EXPECT_EQ(ScreensOnShow(), AsBefore);
}
