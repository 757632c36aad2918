#pragma once
#include "battle/headless/BattleRunner.h"
#include "run/services/DayContent.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// One day of a run as its player goes through it. Each step does its part, in a file of its own, and leaves here what
/// the later ones need.
struct Day {
    Battlefield::BattleRunner& battles;

    World::Components::StageInfoComponent* offered = nullptr;  ///< by the map
    std::optional<World::Components::QuestInfo> chosen{};
    bool hasWon = false;  ///< the day's battle
};

/// Visits whoever is in the camp.
void VisitCamp(Day& day);
/// Sees what has happened on the way.
void MeetEvents(Day& day);
void ChooseQuest(Day& day);
void FightBattle(Day& day);
/// Takes from the rewards, and wakes on the next day.
void TakeRewards(Day& day);

constexpr void (*Steps[])(Day&) = {VisitCamp, MeetEvents, ChooseQuest, FightBattle, TakeRewards};

}  // namespace Tessaryn::Oathvane::Game::Runs
