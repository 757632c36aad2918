#pragma once
#include "battle/headless/AutoPlayer.h"
#include "battle/headless/BattleRunner.h"
#include "engine/talk/core/TalkBook.h"
#include "run/Run.h"
#include "run/days/DayContent.h"
#include "tools/simulate/runs/Ledger.h"
#include "tools/simulate/runs/Likeness.h"
#include "tools/simulate/runs/Purse.h"
#include "tools/simulate/runs/Ways.h"

/// A day of a run as its player goes through it. Each step does its part, in a file of its own, and leaves in the day
/// what the later ones need.
namespace Tessaryn::Oathvane::Game::Runs {

struct Day {
    Battlefield::BattleRunner& battles;
    Battlefield::AutoPlayer& player;
    const TalkBook& talks;
    Ledger& ledger;
    Likeness& likeness;
    Ways& ways;
    Purse& purse;

    World::Components::StageInfoComponent* offered = nullptr;  ///< by the map
    std::optional<World::Components::QuestInfo> quest{};

    /// The run has ended: in a battle that nobody has left yet, or by the road.
    bool IsOver() const { return battles.IsOver() || Battlefield::Run::BasicData().f_CurHp() <= 0; }
};

/// Hears what is told at that moment, takes what comes with it, and chooses a side once there are two.
void HearStories(Day& day, StoryTriggerPoint moment);
void HearStoriesOfDay(Day& day);
/// Visits whoever is in the camp, and sends out whoever has a place to fill.
void VisitCamp(Day& day);
/// Looks at the map, and answers whoever waits by the road. That can lead into a battle, and end there.
void MeetEvents(Day& day);
void ChooseQuest(Day& day);
/// The one that the stage's rows tell of.
void FightBattle(Day& day);
/// After a victory: takes from the rewards, and wakes on the next day.
void TakeRewards(Day& day);

constexpr void (*Steps[])(Day&) = {HearStoriesOfDay, VisitCamp, MeetEvents, ChooseQuest, FightBattle, TakeRewards};

}  // namespace Tessaryn::Oathvane::Game::Runs
