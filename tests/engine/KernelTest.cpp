#include <gtest/gtest.h>

#include "engine/kernel/EventBus.h"
#include "engine/kernel/FrameLoop.h"
#include "engine/kernel/Observable.h"

using namespace Tessaryn;

namespace {

Task<> Note(QStringList& told, FrameLoop& loop, QString name, double seconds) {
    told += name + " begins";
    co_await loop.Seconds(seconds);
    told += name + " ends";
}

Task<> WaitTwentyTimes(FrameLoop& loop, double seconds, int& done) {
    for (; done < 20; ++done) co_await loop.Seconds(seconds);
}

Task<int> Half(FrameLoop& loop, int whole) {
    co_await loop.NextFrame();
    co_return whole / 2;
}

Task<> Quarter(FrameLoop& loop, int whole, int& result) {
    const int half = co_await Half(loop, whole);
    result = co_await Half(loop, half);
}

Task<> WaitAndTell(FrameLoop& loop, std::function<void()> tell) {
    co_await loop.NextFrame();
    tell();
}

}  // namespace

TEST(Tasks, RunAtOnceUpToTheirFirstWaitAndEndInTheOrderOfAsking) {
    FrameLoop loop;
    Tasks tasks;
    QStringList told;
    tasks.Run(Note(told, loop, "a", 0.01));
    tasks.Run(Note(told, loop, "b", 0));
    EXPECT_EQ(told, QStringList({"a begins", "b begins"}));
    loop.Step();
    EXPECT_EQ(told.mid(2), QStringList({"a ends", "b ends"}));
}

TEST(Tasks, TimedWaitsInARowKeepToTheSumOfTheirTimes) {
    FrameLoop loop;
    Tasks tasks;
    int done = 0;
    tasks.Run(WaitTwentyTimes(loop, 0.025, done));
    for (int i = 0; i < 30; ++i) loop.Step();
    EXPECT_EQ(done, 20);
}

TEST(Tasks, StartedByATimerWaitForTheNextFrameAtLeast) {
    FrameLoop loop;
    Tasks tasks;
    QStringList told;
    auto timer = loop.After(0, [&] { tasks.Run(Note(told, loop, "a", 0)); });
    loop.Step();
    EXPECT_EQ(told, QStringList({"a begins"}));
    loop.Step();
    EXPECT_EQ(told, QStringList({"a begins", "a ends"}));
}

TEST(Tasks, GiveBackWhatTheyFound) {
    FrameLoop loop;
    Tasks tasks;
    int result = 0;
    tasks.Run(Quarter(loop, 20, result));
    loop.Step();
    loop.Step();
    EXPECT_EQ(result, 5);
}

TEST(Tasks, NeverWakeUpAfterTheirOwnerHasGone) {
    FrameLoop loop;
    auto owner = std::make_unique<Tasks>();
    bool woke = false;
    const auto held = std::make_shared<int>(0);
    owner->Run(WaitAndTell(loop, [&woke, held] { woke = true; }));
    EXPECT_EQ(held.use_count(), 2);
    owner.reset();
    EXPECT_EQ(held.use_count(), 1) << "its locals go with it";
    loop.Step();
    EXPECT_FALSE(woke);
}

TEST(Tasks, MayEndTheirOwnOwner) {
    FrameLoop loop;
    auto owner = std::make_unique<Tasks>();
    owner->Run(WaitAndTell(loop, [&owner] { owner.reset(); }));
    loop.Step();
    EXPECT_EQ(owner, nullptr);
}

TEST(Events, AreFinishedInsideTheCallHoweverDeepTheyNest) {
    struct Outer {
        int value;
    };
    struct Inner {};
    EventBus bus;
    QStringList told;
    Subscription second;
    auto first = bus.Subscribe<Outer>([&](Outer& outer) {
        told += "first";
        outer.value = 7;
        bus.Publish(Inner{});
        second.End();
    });
    second = bus.Subscribe<Outer>([&](Outer&) { told += "second"; });
    auto third = bus.Subscribe<Outer>([&](Outer& outer) { told += QString("third %1").arg(outer.value); });
    Subscription late;
    auto inner = bus.Subscribe<Inner>([&](Inner&) {
        told += "inner";
        late = bus.Subscribe<Outer>([&](Outer&) { told += "late"; });
    });
    Outer outer{1};
    bus.Publish(outer);
    EXPECT_EQ(told, QStringList({"first", "inner", "third 7"}));
}

TEST(ObservableValues, TellRealChangesInsideTheAssignment) {
    Observable<int> hitPoints(3);
    QList<int> told;
    auto reader = hitPoints.Subscribe([&](int value) { told += value; });
    hitPoints = 0;
    hitPoints = 0;
    EXPECT_EQ(told, QList<int>({3, 0}));
}

TEST(FrameLoopOrder, IsTimersFramesTasksMotionEndAndDeletion) {
    FrameLoop loop;
    QStringList told;
    loop.AtDeletion([&] { told += "deletion"; });
    auto motion = loop.EveryMotion([&] { told += "motion"; });
    Tasks tasks;
    tasks.Run(WaitAndTell(loop, [&] { told += "task"; }));
    auto frame = loop.EveryFrame([&] { told += "frame"; });
    auto timer = loop.After(0.01, [&] { told += "timer"; });
    loop.Step();
    EXPECT_EQ(told, QStringList({"timer", "frame", "task", "motion", "deletion"}));
}

TEST(FrameLoopOrder, GoesOnWithTheDeletionWhenAStepIsCutShort) {
    FrameLoop loop;
    QStringList told;
    const auto tell = [&](const char* what) { return [&told, what] { told += what; }; };
    Tasks living, dying;
    auto leaving = loop.After(0.01, [&] {
        loop.CutShort();
        loop.AtDeletion([&] { dying.End(); });
    });
    auto timer = loop.After(0.01, tell("timer"));
    auto frame = loop.EveryFrame(tell("frame"));
    dying.Run(WaitAndTell(loop, tell("dead")));
    living.Run(WaitAndTell(loop, tell("task")));
    auto motion = loop.EveryMotion(tell("motion"));
    loop.Step();
    EXPECT_EQ(told, QStringList());
    loop.Step();
    EXPECT_EQ(told, QStringList({"timer", "frame", "task", "motion"}));
}

TEST(FrameLoopSteps, PassByOnlyThoseInWhichNothingHappens) {
    // A timer, two tasks that wait for their time, and one that ends meanwhile.
    const auto live = [](auto step) {
        FrameLoop loop;
        Tasks tasks;
        QStringList told;
        const auto tell = [&](const QString& what) { told += QString("%1 %2").arg(loop.Frame()).arg(what); };
        Tasks ended;
        ended.Run(WaitAndTell(loop, [] {}));
        ended.End();
        int done = 0;
        tasks.Run(WaitTwentyTimes(loop, 0.3, done));
        auto timer = loop.After(0.725, [&] {
            tell("timer");
            tasks.Run(WaitAndTell(loop, [&] { tell("task"); }));
        });
        int steps = 0;
        for (int before = 0; loop.Frame() < 400; ++steps) {
            step(loop);
            if (done != std::exchange(before, done)) tell("wait");
        }
        return std::pair(told, steps);
    };
    const auto [all, allSteps] = live([](FrameLoop& loop) { loop.Step(); });
    const auto [told, steps] = live([](FrameLoop& loop) { loop.StepToNext(400); });
    EXPECT_EQ(told, all);
    EXPECT_EQ(told.size(), 22);
    EXPECT_EQ(allSteps, 400);
    EXPECT_LT(steps, 50);
}
