#include "engine/kernel/FrameLoop.h"

#include <QObject>
#include <QPointer>
#include <algorithm>
#include <cmath>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {
constexpr double Grain = 1e-9;  // due times are sums: a hair late is on time
constexpr double MostMadeUp = 0.25;
}  // namespace

FrameLoop::FrameLoop() = default;
FrameLoop::~FrameLoop() {
    RunDeletion();
    for (const Waits& list : {waits, endWaits})
        for (Awaiter* wait : list)
            if (wait) wait->list = nullptr;
}

void FrameLoop::PassTime(double realSeconds) {
    owed = std::min(owed + realSeconds, MostMadeUp + StepSeconds);
    while (owed >= StepSeconds - Grain) {
        owed -= StepSeconds;
        Step();
    }
}

void FrameLoop::Step() {
    ++frame;
    base = Now();
    RunTimers();
    frameHandlers();
    RunWaits(waits);
    motionHandlers();
    RunWaits(endWaits);
    isCutShort = false;  // what is removed from now on goes with the next step, in which nobody acts
    RunDeletion();
}

void FrameLoop::StepToNext(std::int64_t last) {
    frame = std::max(frame, NextDue(last) - 1);
    Step();
}

/// No step before this one has anything to do.
std::int64_t FrameLoop::NextDue(std::int64_t last) const {
    const bool isBusy =
        !frameHandlers.IsEmpty() || !motionHandlers.IsEmpty() || !endWaits.empty() || !deletions.empty();
    if (isBusy) return frame + 1;
    const auto stepOf = [](double due) { return static_cast<std::int64_t>(due / StepSeconds); };
    for (const auto& timer : timers) last = std::min(last, stepOf(timer->due));
    for (const Awaiter* wait : waits) {
        if (!wait) continue;
        if (wait->kind == Kind::Condition) return frame + 1;
        last = std::min(last, wait->kind == Kind::Time ? stepOf(wait->due) : wait->frame);
    }
    return last;
}

Subscription FrameLoop::After(double seconds, std::function<void()> work) {
    auto timer = std::make_shared<Timer>(Timer{base + seconds, std::move(work)});
    timers.push_back(timer);
    return Subscription([timer] { timer->ended = true; });
}

void FrameLoop::RunTimers() {
    if (timers.empty()) return;
    const double now = Now();
    std::vector<std::shared_ptr<Timer>> due;
    std::erase_if(timers, [&](const auto& timer) {
        if (timer->ended) return true;
        if (timer->due > now + Grain) return false;
        due.push_back(timer);
        return true;
    });
    std::stable_sort(due.begin(), due.end(), [](const auto& a, const auto& b) { return a->due < b->due; });
    for (const auto& timer : due) {
        if (isCutShort) {
            timers.push_back(timer);
            continue;
        }
        if (timer->ended) continue;
        base = timer->due;
        Guarded("timer", timer->work);
    }
    base = now;
}

std::function<void()> FrameLoop::InTurn(const char* where, std::function<void()> work) const {
    return [this, where, work = std::move(work)] {
        if (!isCutShort) Guarded(where, work);
    };
}
Subscription FrameLoop::EveryFrame(std::function<void()> work) {
    return frameHandlers.Add(InTurn("frame", std::move(work)));
}
Subscription FrameLoop::EveryMotion(std::function<void()> work) {
    return motionHandlers.Add(InTurn("motion", std::move(work)));
}

void FrameLoop::RunWaits(Waits& list) {
    if (list.empty()) return;
    const double now = Now();
    ++walks;
    // Whoever asks meanwhile stands behind these, and waits for the next step.
    const std::size_t count = list.size();
    for (std::size_t i = 0; i < count && !isCutShort; ++i) {
        // So does what a timer or a per-frame handler of this very step has asked for.
        if (!list[i] || (list[i]->asked == frame && list[i]->kind != Kind::End) || !IsOver(list, i)) continue;
        Awaiter& wait = *list[i];
        base = wait.kind == Kind::Time ? wait.due : now;
        wait.Withdraw();
        wait.wake();
    }
    base = now;
    if (--walks == 0) std::erase(list, nullptr);
}

bool FrameLoop::IsOver(const Waits& list, std::size_t place) const {
    Awaiter& wait = *list[place];
    if (wait.kind == Kind::Time) return wait.due <= Now() + Grain;
    if (wait.kind == Kind::Frame) return wait.frame <= frame;
    if (wait.kind == Kind::End) return true;
    // A condition that fails with an error would fail for ever: its task goes on and finds out.
    bool isOver = true;
    auto holds = std::move(wait.holds);
    Guarded("wait", [&] { isOver = holds(); });
    if (!list[place]) return false;  // it has ended its own task
    wait.holds = std::move(holds);
    return isOver;
}

void FrameLoop::Awaiter::await_suspend(std::coroutine_handle<> waiting) {
    asked = loop.frame;
    wake = Detail::Wake(waiting);
    list = kind == Kind::End ? &loop.endWaits : &loop.waits;
    list->push_back(this);
}

void FrameLoop::Awaiter::Withdraw() {
    if (Waits* left = std::exchange(list, nullptr)) *std::find(left->begin(), left->end(), this) = nullptr;
}

void FrameLoop::DeleteLater(QObject* object) {
    AtDeletion([doomed = QPointer<QObject>(object)] { delete doomed.data(); });
}

void FrameLoop::DropLater(std::shared_ptr<void> kept) {
    AtDeletion([kept = std::move(kept)]() mutable { kept.reset(); });
}

void FrameLoop::AtDeletion(std::function<void()> work) {
    deletions.push_back(std::move(work));
}

void FrameLoop::FinishDeletion() {
    while (!deletions.empty()) RunDeletion();
}

void FrameLoop::RunDeletion() {
    for (auto& work : std::exchange(deletions, {})) Guarded("deletion", work);
}

}  // namespace Tessaryn
