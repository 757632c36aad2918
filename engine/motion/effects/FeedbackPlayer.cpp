#include "engine/motion/effects/FeedbackPlayer.h"

#include <algorithm>

namespace Tessaryn {

std::vector<FeedbackStep*> FeedbackPlayer::All() const {
    std::vector<FeedbackStep*> all;
    for (QObject* object : steps)
        if (auto* step = qobject_cast<FeedbackStep*>(object)) all.push_back(step);
    return all;
}

void FeedbackPlayer::Initialize() {
    Reset();
    for (FeedbackStep* step : All())
        if (step->After() == 0) step->Show(0);
}

void FeedbackPlayer::Play() {
    Stop();
    const std::int64_t play = ++plays;
    const QPointer<FeedbackPlayer> alive = this;
    playing = true;
    begun = Loop().Frame();
    waiting = All();
    std::stable_sort(waiting.begin(), waiting.end(), [](auto* a, auto* b) { return a->After() < b->After(); });
    motion = Loop().EveryMotion([this] { Advance(); });
    starts();
    if (alive && plays == play && playing) Advance();
}

void FeedbackPlayer::Advance() {
    const std::int64_t play = plays;
    const QPointer<FeedbackPlayer> alive = this;
    const auto goesOn = [&] { return alive && playing && plays == play; };
    const double time = double(Loop().Frame() - begun) * FrameLoop::StepSeconds + 1e-9;
    double end = 0;
    for (FeedbackStep* step : All()) end = std::max(end, step->End());

    while (goesOn() && !waiting.empty() && waiting.front()->After() <= time) {
        FeedbackStep* step = waiting.front();
        waiting.erase(waiting.begin());
        lasting.push_back(step);
        Guarded("feedback", [&] { step->Play(); });
    }
    const auto now = goesOn() ? lasting : std::vector<FeedbackStep*>();
    for (FeedbackStep* step : now) {
        const double length = step->End() - step->After();
        const double share = length > 0 ? std::min(1.0, (time - step->After()) / length) : 1;
        if (share >= 1) std::erase(lasting, step);
        Guarded("feedback", [&] { step->Show(share); });
        if (!goesOn()) return;
    }
    if (!goesOn() || time < end || begun == Loop().Frame()) return;
    playing = false;
    motion.End();
    ends();
}

void FeedbackPlayer::Stop() {
    if (!std::exchange(playing, false)) return;
    motion.End();
    lasting.clear();
    const auto later = std::exchange(waiting, {});
    for (FeedbackStep* step : All())
        if (std::find(later.begin(), later.end(), step) == later.end()) step->Stop();
}

void FeedbackPlayer::Reset() {
    Stop();
    for (FeedbackStep* step : All()) step->Reset();
}

}  // namespace Tessaryn
