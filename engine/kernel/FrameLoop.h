#pragma once
#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/kernel/Listeners.h"
#include "engine/kernel/Task.h"

class QObject;

namespace Tessaryn {

/// The heartbeat of the game: 60 steps to a second of game time, whatever the display does. Touches reach
/// their handlers before a step begins. Then, in this order: clock, due timers, per-frame handlers, waiting
/// tasks in the order in which they asked, motion (tweens, sequences, sprite animations), waits for the end
/// of the frame, deletion. A test drives it by calling `Step` itself.
class FrameLoop {
public:
    static constexpr double StepSeconds = 1.0 / 60.0;

    FrameLoop();
    ~FrameLoop();
    FrameLoop(const FrameLoop&) = delete;
    FrameLoop& operator=(const FrameLoop&) = delete;

    void Step();
    /// Takes the next step in which something can happen, or step `last` when nothing does before. Those between pass
    /// as if they had been taken.
    void StepToNext(std::int64_t last);
    /// Makes up for real time that has passed; after a stall or a pause for 0.25 s at most.
    void PassTime(double realSeconds);

    double Now() const { return frame * StepSeconds; }
    std::int64_t Frame() const { return frame; }

    /// Calls `work` once, `seconds` of game time from now.
    Subscription After(double seconds, std::function<void()> work);
    /// Called in every step, after the timers.
    Subscription EveryFrame(std::function<void()> work);
    /// Called in every step after the tasks: what moves pictures. Nothing else belongs here.
    Subscription EveryMotion(std::function<void()> work);

    /// Nobody else acts before the next deletion; whoever is due by then does so a step later, if they still live. For
    /// a removal of many objects, none of which may begin anything any more.
    void CutShort() { isCutShort = true; }

    /// The object lives to the end of this step: its own handler may be running.
    void DeleteLater(QObject* object);
    /// The same for anything else: pass what keeps it alive.
    void DropLater(std::shared_ptr<void> kept);
    /// Runs in the deletion phase of this step, or of the next one when called there.
    void AtDeletion(std::function<void()> work);
    /// Does now all that waits for it: before something ends on which that stands.
    void FinishDeletion();

    // Waits, for tasks: `co_await loop.Seconds(0.5);`

    /// The next timed wait in a row counts from the moment this one was due. 0 s last one frame.
    auto Seconds(double seconds) { return Awaiter{*this, Kind::Time, 0, base + seconds, {}}; }
    auto Frames(int count) { return Awaiter{*this, Kind::Frame, frame + count, 0, {}}; }
    auto NextFrame() { return Frames(1); }
    /// Looks once a frame, for the first time on the next one, even if the condition holds already.
    auto Until(std::function<bool()> holds) { return Awaiter{*this, Kind::Condition, 0, 0, std::move(holds)}; }
    /// After everything else in this step, before deletion.
    auto EndOfFrame() { return Awaiter{*this, Kind::End, 0, 0, {}}; }

private:
    enum class Kind { Time, Frame, Condition, End };
    struct Awaiter;
    /// Waits in the order in which they asked. Each lives in its waiting task; where one has ended there is nothing.
    using Waits = std::vector<Awaiter*>;
    struct Awaiter {
        FrameLoop& loop;
        Kind kind;
        std::int64_t frame;
        double due;
        std::function<bool()> holds;
        std::int64_t asked = 0;
        Detail::Wake wake{};
        Waits* list = nullptr;  // that it stands in

        ~Awaiter() { Withdraw(); }
        void Withdraw();
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<> waiting);
        void await_resume() const noexcept {}
    };
    struct Timer {
        double due;
        std::function<void()> work;
        bool ended = false;
    };

    std::function<void()> InTurn(const char* where, std::function<void()> work) const;
    std::int64_t NextDue(std::int64_t last) const;
    void RunTimers();
    void RunWaits(Waits& list);
    bool IsOver(const Waits& list, std::size_t place) const;
    void RunDeletion();

    std::int64_t frame = 0;
    double base = 0;  // from where the next timed wait counts
    double owed = 0;
    std::vector<std::shared_ptr<Timer>> timers;
    Waits waits;
    Waits endWaits;
    int walks = 0;  // through waits: a step within a step moves none of them
    bool isCutShort = false;
    Listeners<> frameHandlers;
    Listeners<> motionHandlers;
    std::vector<std::function<void()>> deletions;
};

}  // namespace Tessaryn
