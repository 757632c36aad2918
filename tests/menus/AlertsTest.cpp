#include "engine/kernel/EventBus.h"
#include "run/events/AlertEvents.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using Project::Events::Alert;
using Project::Events::AlertEvents;
using Project::Events::AlertType;

namespace {

class Alerts : public PlayedGame {
protected:
    /// The last toasts still tell this test that they end.
    void TearDown() override { rehearsal->Seconds(10); }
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
