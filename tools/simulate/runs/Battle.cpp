#include "battle/rules/Run.h"
#include "run/services/DayAdvance.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void FightBattle(Day& day) {
    if (day.IsOver()) return;
    HearStories(day, StoryTriggerPoint::InBattle);
    day.battles.Start();
    day.battles.Get<Battlefield::Services::DayAdvance>();  // hears of the victory
    if (day.player.Finish(day.battles)) return;
    const BG_EnemyGroup* group = BG_EnemyGroup::GetEntity(Battlefield::Run::Stage().f_CurStage());
    throw Fault(QStringLiteral("the battle against %1 doesn't end").arg(group ? group->Name() : QString()));
}

}  // namespace Tessaryn::Oathvane::Game::Runs
