#include "battle/rules/Run.h"
#include "run/services/BattleRewards.h"
#include "tables/BG_Story.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace Run = Battlefield::Run;

namespace {

constexpr int thanks = 20;  // what a crown gains by being chosen

bool AsksForASide(const BG_Story& story, const TalkBook& talks) {
    const Conversation* talk = talks.Find(story.f_Conversation());
    return talk && std::any_of(talk->entries.begin(), talk->entries.end(),
                               [](const TalkEntry& entry) { return entry.script.contains(u"ChooseEngland"); });
}

}  // namespace

void HearStories(Day& day) {
    const int date = Run::BasicData().f_Date();
    for (BG_Story* story : BG_Story::FindEntities([&](const BG_Story& one) { return one.f_TriggerDay() == date; })) {
        Run::Player().f_PlayerSucceedStory_Add(story);
        if (Run::Stage().f_ChooseCamp() != Camp::Null || !AsksForASide(*story, day.talks)) continue;
        const Camp side = GeneralRandom().Range(0, 2) ? Camp::England : Camp::France;
        Run::Stage().f_ChooseCamp(side);
        Battlefield::Services::BattleRewards::GetForce(side, thanks);
    }
}

}  // namespace Tessaryn::Oathvane::Game::Runs
