#include "battle/rules/rounds/AnimationMessageSystem.h"

#include <algorithm>

#include "battle/rules/events/Tell.h"
#include "battle/rules/stage/StageService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Events;

namespace {
constexpr double LongestShow = 60;  // seconds
}

AnimationMessageSystem::AnimationMessageSystem(EventBus& events, FrameLoop& loop) : events(events), loop(loop) {}

void AnimationMessageSystem::StartSystem() {
    Forget();
    subscriptions += events.Subscribe<AnimationMessage>([this](AnimationMessage& message) {
        animationMessages.push_back(std::move(message));
        StartWhatCan();
    });
    subscriptions +=
        events.Subscribe<AnimationComplete>([this](const AnimationComplete& over) { Complete(over.Ticket); });
}

void AnimationMessageSystem::StopSystem() {
    subscriptions.End();
    Forget();
}

void AnimationMessageSystem::Forget() {
    running.clear();
    patience.End();
    animationMessages.clear();
    IsPlaying = false;
}

int AnimationMessageSystem::Marker(const Services::StageService& stageService) {
    constexpr int markers[] = {0, 2, 3, 3, 1, 1};
    return markers[int(stageService.GetPhase())];
}

void AnimationMessageSystem::StartWhatCan() {
    while (!animationMessages.empty() && animationMessages.front().Type == Enums::AnimationMsgType::Asynchronization)
        Start();
    if (!animationMessages.empty() && running.empty()) Start();
}

void AnimationMessageSystem::GoOn() {
    if (isGoingOn) return;
    isGoingOn = true;
    while (!animationMessages.empty() && running.empty()) StartWhatCan();
    isGoingOn = false;
}

void AnimationMessageSystem::Start() {
    const AnimationMessage message = std::move(animationMessages.front());
    animationMessages.pop_front();
    IsPlaying = true;
    const AnimationTicket ticket = ++lastTicket;
    running.push_back({ticket, message.Producer, loop.Now() + LongestShow});
    if (!patience) patience = loop.After(LongestShow, [this] { EndWhatLastsTooLong(); });
    if (!Attempt([&] { return QString::fromUtf8(message.Producer); }, [&] { message.AnimateCallBack(ticket); }))
        Complete(ticket);
}

void AnimationMessageSystem::EndWhatLastsTooLong() {
    patience.End();
    while (!running.empty() && running.front().until <= loop.Now()) {
        const auto [ticket, producer, until] = running.front();
        LogError(QStringLiteral("%1 shows something without end").arg(QLatin1String(producer)));
        Complete(ticket);
    }
    if (!running.empty() && !patience)
        patience = loop.After(running.front().until - loop.Now(), [this] { EndWhatLastsTooLong(); });
}

void AnimationMessageSystem::Complete(AnimationTicket ticket) {
    const auto ended = ticket == 0 ? running.begin()
                                   : std::find_if(running.begin(), running.end(),
                                                  [&](const Running& one) { return one.ticket == ticket; });
    if (ended == running.end()) return LogError(QStringLiteral("something that is not shown has ended"));
    running.erase(ended);
    if (!running.empty()) return;
    if (!animationMessages.empty()) return GoOn();
    Tell(events, AnimationQueueFinish{});
    IsPlaying = false;
}

void AnimationBase::AddAnimation(std::function<void()> show, const char* producer) {
    events.Publish(AnimationMessage{[this, show = std::move(show)](AnimationTicket ticket) {
                                        started = ticket;
                                        show();
                                    },
                                    Enums::AnimationMsgType::Synchronization, producer});
}

void AnimationBase::EndAnimation() {
    events.Publish(AnimationComplete{started});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
