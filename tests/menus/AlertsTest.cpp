#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QLocale>
#include <QTemporaryDir>

#include "app/game/Game.h"
#include "engine/kernel/EventBus.h"
#include "run/services/AlertEvents.h"
#include "run/services/PathConst.h"
#include "tools/rehearse/Rehearsal.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using Project::Events::Alert;
using Project::Events::AlertEvents;
using Project::Events::AlertType;

void PrintTo(const QString& text, std::ostream* out) {
    *out << text.toStdString();
}

namespace {

class Alerts : public testing::Test {
protected:
    void SetUp() override {
        static int count = 1;
        static char name[] = "menus_tests";
        static char* arguments[] = {name, nullptr};
        qputenv("SDL_AUDIODRIVER", "dummy");
        app = std::make_unique<QGuiApplication>(count, arguments);
        Project::Const::PathConst::UseFolder(home.path());
        PrepareGame(AssetList::DataFolder(), QLocale(QLocale::English));
        rehearsal = std::make_unique<Rehearsal>(Rehearsal::Options{});
        rehearsal->Start();
    }
    void Publish(AlertType type, const QString& text, std::function<void()> then = nullptr) {
        rehearsal->Get<EventBus>().Publish(AlertEvents{type, text, [this, text, then] {
                                                           over += text;
                                                           if (then) then();
                                                       }});
    }
    QString Shown(const QString& widget) {
        Node* background = rehearsal->Find(widget + "/BG");
        return background ? Rehearsal::TextOf(background->Get("Text")) : QString();
    }

    QTemporaryDir home;
    std::unique_ptr<QGuiApplication> app;
    std::unique_ptr<Rehearsal> rehearsal;
    QStringList over;
};

TEST_F(Alerts, TellEveryoneWhoWaitsHoweverTheyEnd) {
    Publish(AlertType::Queue, "one", [this] { Publish(AlertType::Pop, "after one"); });
    Publish(AlertType::Queue, "two");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(Shown("AlertPop"), "one");

    // It cuts off the first, whose end shows the next one, which cuts it off in turn.
    Publish(AlertType::Fade, "story");
    EXPECT_EQ(over, QStringList({"one", "story"}));
    rehearsal->Seconds(0.5);
    EXPECT_EQ(Shown("AlertPop"), "after one");
    EXPECT_EQ(Shown("AlertFade"), "");

    rehearsal->Seconds(3);
    EXPECT_EQ(Shown("AlertPop"), "two") << "the queue goes on";

    // Its scene is left: it is gone for good, though its time runs on.
    rehearsal->Get<EventBus>().Publish(Alert{});
    for (int i = 0; i < 30; ++i) {
        EXPECT_EQ(Shown("AlertPop"), "");
        rehearsal->Seconds(0.1);
    }
    EXPECT_EQ(over, QStringList({"one", "story", "after one", "two"}));

    Publish(AlertType::Pop, "new");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(Shown("AlertPop"), "new");

    Publish(AlertType::Queue, "can wait");
    Publish(AlertType::Fade, "can't");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(Shown("AlertFade"), "can't");
    rehearsal->Seconds(3);
    EXPECT_EQ(Shown("AlertPop"), "can wait");

    rehearsal->Do("until gone LoadingImg");
    rehearsal->Seconds(3);
    rehearsal->Do("press LoginUI/VisitBtn");
    Publish(AlertType::Queue, "to be read");
    rehearsal->Seconds(1);
    EXPECT_EQ(Shown("AlertPop"), "");
    rehearsal->Do("until gone LoadingImg");
    rehearsal->Seconds(0.5);
    EXPECT_EQ(Shown("AlertPop"), "to be read");
}

}  // namespace
