#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"
#include "battle/rules/stage/StageService.h"
#include "engine/kernel/Task.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {
class HandCardService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Whose turn it is. The player's round goes on until the player ends it; then every other living role has its turn,
/// in order of positions and two frames apart; and the next round begins when all of it has been shown.
///
/// It also hands on each moment that a role has reached, to the counters, the trees and the buffs in this order.
class RoundSystem : public IManualSystem, public BattleMemory {
public:
    RoundSystem(EventBus& events, FrameLoop& loop, Tasks& tasks, AnimationMessageSystem& queue,
                Services::StageService& stageService, Services::HandCardService& handCardService);

    int Priority() const override { return -98; }
    void StartSystem() override;
    void StopSystem() override;
    void Forget() override { ended = nullptr; }

private:
    void HandOn(const Events::RoleActionEventsRequest& request);
    void BeginPlayersRound();
    void EndPlayersRound();
    Task<> TakeOtherTurns();
    void TakeTurn(Entity& role);
    void EndOtherTurns();
    /// Who lives at that position or the next one after it where somebody does; 9 counts as 1.
    Entity* FirstLiving(int position) const;
    void Announce(Enums::BattleUIEvent banner, const char* producer);

    EventBus& events;
    FrameLoop& loop;
    Tasks& tasks;
    AnimationMessageSystem& queue;
    Services::StageService& stageService;
    Services::HandCardService& handCardService;
    const Entity* ended = nullptr;  ///< whose turn ended last
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
