#pragma once
#include <optional>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/player/PlayerTurn.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"
#include "run/events/StoryEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Stands in for the picture of the roles: their widgets, their blows and their buffs. It takes a few frames for each
/// thing that would be shown, and at least one.
class RolePictures : private Systems::AnimationBase {
public:
    RolePictures(EventBus& events, FrameLoop& loop, Tasks& tasks, int framesOfAPicture);

    /// The widgets are there: from now on they are told what they show.
    void TakePlaces();

private:
    void ShowSkill(const Events::RoleAnimationEvents& skill);
    Task<> PlaySkill(std::shared_ptr<const Events::RoleAnimationEvents> kept);
    Task<> PlayBuffs(Events::BuffAnimationRequest request);

    FrameLoop& loop;
    Tasks& tasks;
    int framesOfAPicture;
    Subscriptions subscriptions;
};

/// Stands in for everything that shows a battle: answers whatever the rules wait for.
class Presenter {
public:
    Presenter(EventBus& events, FrameLoop& loop, Tasks& tasks, Services::PlayerTurn& turn);

    /// So long each thing is shown. Before this is called there is nobody who sees the roles: the rules tell nothing of
    /// what they look like.
    void ShowRoles(int framesOfAPicture);

private:
    Task<> PlayBanner(Enums::ReportType type);

    EventBus& events;
    FrameLoop& loop;
    Tasks& tasks;
    Services::PlayerTurn& turn;
    int framesOfABanner = 1;  // it must outlast the call that asks for it
    std::optional<RolePictures> roles;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
