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

std::function<void()> InGuard(const char* where, std::function<void()> work) {
    return [where, work = std::move(work)] { Guarded(where, work); };
}
}  // namespace

FrameLoop::FrameLoop() = default;
FrameLoop::~FrameLoop() {
    RunDeletion();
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
    RunDeletion();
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
        if (timer->ended) continue;
        base = timer->due;
        Guarded("timer", timer->work);
    }
    base = now;
}

Subscription FrameLoop::EveryFrame(std::function<void()> work) {
    return frameHandlers.Add(InGuard("frame", std::move(work)));
}
Subscription FrameLoop::EveryMotion(std::function<void()> work) {
    return motionHandlers.Add(InGuard("motion", std::move(work)));
}

void FrameLoop::RunWaits(std::vector<std::shared_ptr<Wait>>& list) {
    if (list.empty()) return;
    const double now = Now();
    const auto asked = std::exchange(list, {});
    std::vector<std::shared_ptr<Wait>> stay;
    for (const auto& wait : asked) {
        if (wait->withdrawn) continue;
        bool over = false;
        // What a timer or a per-frame handler of this very step has asked for waits for the next.
        if (wait->asked == frame && wait->kind != Kind::End) {
            stay.push_back(wait);
            continue;
        }
        switch (wait->kind) {
            case Kind::Time:
                over = wait->due <= now + Grain;
                break;
            case Kind::Frame:
                over = wait->frame <= frame;
                break;
            case Kind::Condition:
                // A condition that fails with an error would fail for ever: its task goes on and finds out.
                over = true;
                Guarded("wait", [&] {
                    auto holds = std::move(wait->holds);  // it may end its own task
                    over = holds();
                    if (!wait->withdrawn) wait->holds = std::move(holds);
                });
                break;
            case Kind::End:
                over = true;
                break;
        }
        if (!over) {
            stay.push_back(wait);
            continue;
        }
        base = wait->kind == Kind::Time ? wait->due : now;
        wait->withdrawn = true;
        wait->wake();
    }
    base = now;
    // Those that stay asked earlier than those that came meanwhile.
    std::erase_if(stay, [](const auto& wait) { return wait->withdrawn; });
    list.insert(list.begin(), stay.begin(), stay.end());
}

void FrameLoop::Awaiter::await_suspend(std::coroutine_handle<> waiting) {
    wait = std::make_shared<Wait>(Wait{kind, loop.frame, frame, due, std::move(holds), Detail::Wake(waiting)});
    (kind == Kind::End ? loop.endWaits : loop.waits).push_back(wait);
}

FrameLoop::Awaiter::~Awaiter() {
    if (!wait) return;
    wait->withdrawn = true;
    wait->holds = nullptr;  // with all that it keeps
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

void FrameLoop::RunDeletion() {
    for (auto& work : std::exchange(deletions, {})) Guarded("deletion", work);
}

}  // namespace Tessaryn
