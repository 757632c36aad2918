#include "battle/rules/rewards/DayAdvance.h"
#include "run/Run.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

void FightBattle(Day& day) {
    if (day.IsOver()) return;
    HearStories(day, StoryTriggerPoint::InBattle);
    day.battles.Start();
    day.battles.Get<Battlefield::Services::DayAdvance>();  // hears of the victory
    const BG_EnemyGroup& group = *BG_EnemyGroup::GetEntity(Battlefield::Run::Stage().f_CurStage());
    day.likeness.Meet(group);
    const int before = Battlefield::Run::BasicData().f_CurHp();
    if (!day.player.Finish(day.battles))
        throw Fault(QStringLiteral("the battle against %1 doesn't end").arg(group.Name()));
    if (day.player.GetLongestTurn() == Battlefield::AutoPlayer::mostCards)
        throw Fault(QStringLiteral("a turn against %1 has no end").arg(group.Name()));
    const BG_BasicData& data = Battlefield::Run::BasicData();
    day.ledger.Fight(group, day.battles.IsVictory(), float(before - data.f_CurHp()) / float(data.f_MaxHp()));
}

}  // namespace Tessaryn::Oathvane::Game::Runs
