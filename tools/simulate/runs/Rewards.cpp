#include <algorithm>

#include "battle/rules/Run.h"
#include "battle/rules/relics/BehaviorService.h"
#include "run/services/BattleRewards.h"
#include "run/services/DayAdvance.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace Run = Battlefield::Run;
using Battlefield::Services::BattleRewards;

namespace {

constexpr int mostMates = 6;
constexpr int mostRelics = 9;

template <class Row, class Worth>
Row& BestOf(const QList<Row*>& rows, Worth&& worth) {
    return **std::max_element(rows.begin(), rows.end(), [&](Row* a, Row* b) { return worth(a) < worth(b); });
}

/// What belongs to the way that is followed; else the rarest, but rather a card that the deck doesn't have. What there is
/// no room for is left for silver.
void Choose(BattleRewards& rewards, const Ways& ways) {
    const QList<BG_Skill*> deck = Run::BasicData().f_Skill();
    for (const CardType kind : rewards.GetKinds()) {
        if (kind == CardType::Skill)
            rewards.TakeCard(BestOf(rewards.GetCards(), [&](BG_Skill* card) {
                return int(card->f_Quality()) - 10 * int(deck.count(card)) + 15 * int(ways.IsWanted(*card));
            }));
        else if (kind == CardType::Mate && Run::Player().f_Mates().size() < mostMates)
            rewards.TakeMate();
        else if (kind == CardType::HolyRelic && Run::Player().f_ActiveHolyRelic().size() < mostRelics)
            rewards.TakeRelic(BestOf(rewards.GetRelics(), [&](const BG_HolyRelic* relic) {
                return int(relic->f_Quality()) + 15 * int(ways.IsWanted(*relic));
            }));
        else
            rewards.Abandon(kind);
    }
    if (!rewards.IsDecided()) throw Fault(QStringLiteral("the rewards can't be settled"));
}

}  // namespace

void TakeRewards(Day& day) {
    if (!day.battles.IsVictory() || day.battles.HasWonRun()) return;
    HearStories(day, StoryTriggerPoint::OutBattle);
    auto& rewards = day.battles.Get<BattleRewards>();
    rewards.Open();
    day.ledger.OpenRewards();
    for (const BG_Skill* card : rewards.GetCards()) {
        day.ledger.Offer(*card);
        day.ways.See(*card);
    }
    for (const BG_HolyRelic* relic : rewards.GetRelics()) {
        day.ledger.Offer(*relic);
        day.ways.See(*relic);
    }
    if (rewards.GetMate()) day.ledger.Offer(*rewards.GetMate());
    Choose(rewards, day.ways);
    for (const Row* taken :
         std::initializer_list<const Row*>{rewards.GetTakenCard(), rewards.GetTakenMate(), rewards.GetTakenRelic()})
        if (taken) day.ledger.Take(*taken);
    auto& advance = day.battles.Get<Battlefield::Services::DayAdvance>();
    advance.Commit();
    advance.CulTalent();
    day.battles.Leave();
    day.battles.Get<Project::Services::BehaviorService>().RemoveComboTree();
}

}  // namespace Tessaryn::Oathvane::Game::Runs
