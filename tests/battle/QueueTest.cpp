#include <gtest/gtest.h>

#include "battle/rules/rounds/AnimationMessageSystem.h"

// What is shown in a battle is shown in its turn.

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Events;
using Systems::AnimationMessageSystem;

class Queue : public ::testing::Test {
protected:
    Queue() {
        queue.StartSystem();
        subscriptions +=
            events.Subscribe<AnimationQueueFinish>([this](const AnimationQueueFinish&) { story += "finish "; });
    }

    /// A message that ends when told to, or at once.
    void Add(const char* name, bool endsAtOnce = false,
             Enums::AnimationMsgType type = Enums::AnimationMsgType::Synchronization) {
        events.Publish(AnimationMessage{[this, name, endsAtOnce](AnimationTicket ticket) {
                                            tickets[name] = ticket;
                                            story += std::string(name) + " ";
                                            if (endsAtOnce) End(name);
                                        },
                                        type, name});
    }
    void End(const char* name) { events.Publish(AnimationComplete{tickets[name]}); }

    EventBus events;
    FrameLoop loop;
    AnimationMessageSystem queue{events, loop};
    std::map<std::string, AnimationTicket> tickets;
    std::string story;
    Subscriptions subscriptions;
};

TEST_F(Queue, ShowsOneAfterTheOther) {
    Add("a");
    Add("b", true);
    Add("c");
    EXPECT_EQ(story, "a ");
    EXPECT_TRUE(queue.GetPlayingState());
    End("a");
    EXPECT_EQ(story, "a b c ") << "b ends in its own call, and c begins there";
    EXPECT_FALSE(queue.IsIdle());
    End("c");
    EXPECT_EQ(story, "a b c finish ");
    EXPECT_TRUE(queue.IsIdle());
    EXPECT_FALSE(queue.GetPlayingState());
}

TEST_F(Queue, ShowsSomeSideBySide) {
    Add("a");
    Add("x", false, Enums::AnimationMsgType::Asynchronization);
    Add("b");
    Add("y", false, Enums::AnimationMsgType::Asynchronization);
    EXPECT_EQ(story, "a x ");
    End("a");
    EXPECT_EQ(story, "a x ");
    End("x");
    EXPECT_EQ(story, "a x b ");
    End("b");
    End("y");
    EXPECT_EQ(story, "a x b y finish ");
}

TEST_F(Queue, HoldsAnyNumberThatIsOverAtOnce) {
    Add("a");
    for (int i = 0; i < 100'000; ++i) Add("b", true);
    Add("c");
    End("a");
    EXPECT_TRUE(story.ends_with("b b c "));
    End("c");
    EXPECT_TRUE(queue.IsIdle());
}

TEST_F(Queue, IsNotPlayingAfterTheNoticeWhateverThatStarted) {
    auto next = events.Subscribe<AnimationQueueFinish>([this](const AnimationQueueFinish&) {
        if (story.find("late") == std::string::npos) Add("late");
    });
    Add("a", true);
    EXPECT_FALSE(queue.GetPlayingState());
    EXPECT_FALSE(queue.IsIdle());
}

TEST_F(Queue, LeavesNothingToTheNextBattle) {
    Add("a");
    queue.StopSystem();
    EXPECT_FALSE(queue.GetPlayingState());
    EXPECT_TRUE(queue.IsIdle());
}

TEST_F(Queue, OutlivesWhoeverBreaksItsPromise) {
    QStringList errors;
    LogCatcher catcher([&](const QString& line, bool) { errors += line; });
    events.Publish(AnimationMessage{[](AnimationTicket) { throw Fault("no such clip"); }, {}, "broken"});
    Add("twice");
    End("twice");
    Add("next");
    End("twice");
    EXPECT_FALSE(queue.IsIdle()) << "a second end doesn't end the next one";
    Add("last");
    for (int frame = 0; frame < 61 * 60; ++frame) loop.Step();
    EXPECT_EQ(story, "finish twice finish next last ");
    EXPECT_EQ(errors, QStringList({"broken: no such clip", "something that is not shown has ended",
                                   "next shows something without end"}));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
