#pragma once
#include <deque>

#include "battle/rules/BattleMemory.h"
#include "battle/rules/events/PresentationEvents.h"
#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "engine/kernel/FrameLoop.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {
class StageService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// The queue of everything that must be shown one after the other: banners, skills with their hits, buffs. The rules
/// never wait for it, but the player's next round does.
class AnimationMessageSystem : public IManualSystem, public BattleMemory {
public:
    AnimationMessageSystem(EventBus& events, FrameLoop& loop);

    void StartSystem() override;
    void StopSystem() override;
    void Forget() override;

    /// Nothing runs and nothing waits.
    bool IsIdle() const { return running.empty() && animationMessages.empty(); }

    /// The message that has started last.
    Events::AnimationTicket LastStarted() const { return lastTicket; }

    /// Set while messages of this battle run. It is cleared after the notice that all are over, whatever that notice
    /// has started: who wants to know about the rules' next step asks `IsIdle`.
    bool GetPlayingState() const { return IsPlaying; }

    /// The phase of the round as a number: 1 mates and enemies act or are being shown, 2 the player's round is
    /// announced, 3 it runs, 0 none.
    static int Marker(const Services::StageService& stageService);

private:
    struct Running {
        Events::AnimationTicket ticket;
        const char* producer;
        double until;  ///< nothing may take longer
    };

    void StartWhatCan();
    /// Starts the next ones until one lasts, in a loop: thousands in a row may be over as soon as they start.
    void GoOn();
    void Start();
    void Complete(Events::AnimationTicket ticket);
    void EndWhatLastsTooLong();

    EventBus& events;
    FrameLoop& loop;
    bool IsPlaying = false;
    bool isGoingOn = false;
    std::deque<Events::AnimationMessage> animationMessages;
    std::vector<Running> running;  // in the order in which they have started
    Subscription patience;
    Events::AnimationTicket lastTicket = 0;
    Subscriptions subscriptions;
};

/// Whoever has something to show in its turn.
class AnimationBase {
public:
    virtual ~AnimationBase() = default;

protected:
    explicit AnimationBase(EventBus& events) : events(events) {}

    /// `show` runs when the queue comes to it. It must lead to one `EndAnimation`, at once or later.
    void AddAnimation(std::function<void()> show, const char* producer);
    void EndAnimation();

    EventBus& events;

private:
    Events::AnimationTicket started = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
