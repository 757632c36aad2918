#pragma once
#include "battle/headless/AutoPlayer.h"
#include "run/services/DayContent.h"

/// A day of a run as its player goes through it. Each step does its part, in a file of its own, and leaves in the day
/// what the later ones need.
namespace Tessaryn::Oathvane::Game::Runs {

struct Day {
    Battlefield::BattleRunner& battles;
    Battlefield::AutoPlayer& player;

    std::optional<World::Components::QuestInfo> quest{};
};

/// Visits whoever is in the camp, and sends out whoever has a place to fill.
void VisitCamp(Day& day);
/// Sees what happens on the way.
void MeetEvents(Day& day);
void ChooseQuest(Day& day);
void FightBattle(Day& day);
/// After a victory: takes from the rewards, and wakes on the next day.
void TakeRewards(Day& day);

constexpr void (*Steps[])(Day&) = {VisitCamp, MeetEvents, ChooseQuest, FightBattle, TakeRewards};

}  // namespace Tessaryn::Oathvane::Game::Runs
