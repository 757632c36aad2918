#include "engine/motion/Motion.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/kernel/Log.h"

namespace Tessaryn::Detail {

namespace {
constexpr double Grain = 1e-9;  // times are sums: a hair late is on time
}

double Motion::Length() const {
    return times < 0 ? std::numeric_limits<double>::infinity() : delay + PassLength() * times;
}

void Motion::GoTo(double now) {
    if (over) return;
    if (HasLostObject()) return End(false);
    const double at = now - delay;
    if (at < -Grain) return;
    if (!begun) {
        begun = true;
        Begin();
    }
    const double length = PassLength();
    const bool last = times >= 0 && at >= length * times - Grain;
    const std::int64_t current = last ? times - 1 : length > 0 ? std::int64_t(std::floor(at / length + Grain)) : 0;
    while (pass < current && !over) {
        ShowEndOf(pass++);
        Again();
    }
    if (over) return;
    if (last) {
        ShowEndOf(current);
        if (!over) End(true);
        return;
    }
    const double within = std::clamp(at - double(current) * length, 0.0, length);
    Show(andBack && current % 2 != 0 ? length - within : within);
}

void Motion::JumpToEnd(bool tells) {
    if (over) return;
    if (HasLostObject()) return End(false);
    if (!std::exchange(begun, true)) Begin();
    Skip();
    if (!over) End(tells);  // unless what it changes has killed it
}

void Motion::Kill() {
    if (!over) End(false);
}

void Motion::Rewind() {
    over = false;
    pass = 0;
}

void Motion::End(bool tells) {
    over = true;
    Leave();
    if (!tells) return;
    const auto told = ends;
    for (const auto& end : told) Guarded("end of a tween", end);
}

// ---------------------------------------------------------------- time line

void TimeLine::Insert(Entry entry) {
    lastStart = entry.at;
    end = std::max(end, entry.at + (entry.motion ? entry.motion->Length() : 0));
    const auto place = std::upper_bound(entries.begin(), entries.end(), entry.at,
                                        [](double at, const Entry& other) { return at < other.at; });
    entries.insert(place, std::move(entry));
}

void TimeLine::Add(double at, std::shared_ptr<Motion> motion) {
    motion->owned = true;
    Insert({at, std::move(motion), nullptr});
}

void TimeLine::Add(double at, std::function<void()> action) {
    Insert({at, nullptr, std::move(action)});
}

bool TimeLine::HasLostObject() const {
    bool movesNothing = true;
    for (const Entry& entry : entries) {
        if (!entry.motion) continue;
        if (!entry.motion->HasLostObject()) return false;
        movesNothing = false;
    }
    return !movesNothing;
}

void TimeLine::Show(double at) {
    for (std::size_t i = 0; i < entries.size() && entries[i].at <= at + Grain; ++i) {
        if (IsOver()) return;  // an action may have killed it
        if (entries[i].done) continue;
        if (const auto motion = entries[i].motion) {
            motion->GoTo(at - entries[i].at);
            entries[i].done = motion->IsOver();
        } else {
            entries[i].done = true;
            Guarded("sequence", std::function<void()>(entries[i].action));
        }
    }
}

void TimeLine::Again() {
    for (Entry& entry : entries) {
        entry.done = false;
        if (entry.motion) entry.motion->Rewind();
    }
}

void TimeLine::Skip() {
    for (const Entry& entry : entries)
        if (entry.motion) entry.motion->JumpToEnd(false);
}

void TimeLine::Leave() {
    for (const Entry& entry : entries)
        if (entry.motion) entry.motion->Kill();
}

}  // namespace Tessaryn::Detail
