#pragma once
#include <array>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Has the bars of buffs change in their turn, one role after the other.
class BuffUISystem : public IManualSystem, private AnimationBase {
public:
    explicit BuffUISystem(EventBus& events) : AnimationBase(events) {}

    void StartSystem() override;
    void StopSystem() override {
        subscriptions.End();
        changes.End();
    }

private:
    void Queue(const Influence& influence);
    void Show(int position, const BuffInfluence& changes);

    std::array<std::function<void(const BuffInfluence&)>, 10> buffRefreshCallbacks;  // by position
    Subscription changes;  // of buffs: begins with the first bar
    Subscriptions subscriptions;
};

/// Has what buffs did shown in its turn, all roles of one moment side by side.
class BuffAnimationSystem : public IManualSystem, private AnimationBase {
public:
    explicit BuffAnimationSystem(EventBus& events) : AnimationBase(events) {}

    void StartSystem() override;
    void StopSystem() override { subscriptions.End(); }

private:
    void Queue(const Events::BuffAnimationInfo& info);

    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
