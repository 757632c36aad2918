#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/StoryEvents.h"
#include "battle/rules/player/PlayerTurn.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Stands in for the picture of a battle: answers whatever the rules wait for, and takes a few frames for each thing
/// that would be shown.
class Presenter : private Systems::AnimationBase {
public:
    /// A picture takes at least one frame: the player's banner must outlast the call that asks for it.
    Presenter(EventBus& events, FrameLoop& loop, Tasks& tasks, Services::PlayerTurn& turn);

    int framesOfAPicture = 1;

private:
    void TakePlaces();
    void ShowSkill(const Events::RoleAnimationEvents& skill);
    Task<> PlaySkill(std::shared_ptr<const Events::RoleAnimationEvents> kept);
    Task<> PlayBanner(Enums::ReportType type);
    Task<> PlayBuffs(Events::BuffAnimationRequest request);

    FrameLoop& loop;
    Tasks& tasks;
    Services::PlayerTurn& turn;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
