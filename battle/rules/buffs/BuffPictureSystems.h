#pragma once
#include <array>
#include <map>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Has the bars of buffs change in their turn, those of all whom one effect concerns side by side.
class BuffUISystem : public IManualSystem, private AnimationBase {
public:
    explicit BuffUISystem(EventBus& events) : AnimationBase(events) {}

    void StartSystem() override;
    void StopSystem() override {
        subscriptions.End();
        changes.End();
    }

private:
    using Bars = std::map<int, BuffInfluence>;  ///< by position

    void Queue(const Influence& influence);
    void Add(Bars bars);
    void Show(const Bars& bars);
    void CompleteOne();

    std::array<std::function<void(const BuffInfluence&)>, 10> buffRefreshCallbacks;  // by position
    std::size_t changing = 0;  // bars that haven't told yet that they are done
    Subscription changes;      // of buffs: begins with the first bar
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
