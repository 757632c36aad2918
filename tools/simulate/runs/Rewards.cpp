#include <algorithm>

#include "battle/rules/relics/BehaviorService.h"
#include "battle/rules/relics/RelicExchange.h"
#include "battle/rules/rewards/BattleRewards.h"
#include "battle/rules/rewards/DayAdvance.h"
#include "run/Run.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace Run = Battlefield::Run;
using Battlefield::Services::BattleRewards;

namespace {

template <class Row, class Worth>
Row& BestOf(const QList<Row*>& rows, Worth&& worth) {
    return **std::max_element(rows.begin(), rows.end(), [&](Row* a, Row* b) { return worth(a) < worth(b); });
}

/// A tenth relic takes the place of the one that is missed least, if it is better.
void ChooseRelic(Day& day, BattleRewards& rewards) {
    const auto worth = [&](const BG_HolyRelic& relic) {
        return int(relic.f_Quality()) + 3 * int(day.ways.IsWanted(relic));
    };
    BG_HolyRelic& best = BestOf(rewards.GetRelics(), [&](const BG_HolyRelic* relic) { return worth(*relic); });
    const auto worthOfHeld = [&](const BG_ActiveHolyRelic* held) {
        return held->f_Layer() == 0 ? -1 : worth(*held->f_Relic());  // spent ones rest
    };
    if (!Run::IsRelicStripFull()) {
        rewards.TakeRelic(best);
        return;
    }
    const BG_ActiveHolyRelic& least =
        BestOf(Run::Player().f_ActiveHolyRelic(), [&](const BG_ActiveHolyRelic* relic) { return -worthOfHeld(relic); });
    if (worth(best) <= worthOfHeld(&least)) return rewards.Abandon(CardType::HolyRelic);
    rewards.TakeRelic(best);
    day.battles.Get<Project::Services::RelicExchange>().Replace(*least.f_Relic(), best);
}

/// What belongs to the way that is followed; else the rarest, but no third copy of a card.
void Choose(Day& day, BattleRewards& rewards) {
    const QList<BG_Skill*> deck = Run::BasicData().f_Skill();
    for (const CardType kind : rewards.GetKinds()) {
        if (kind == CardType::Skill)
            rewards.TakeCard(BestOf(rewards.GetCards(), [&](BG_Skill* card) {
                return int(card->f_Quality()) - (deck.count(card) > 1 ? 10 : 0) + 3 * int(day.ways.IsWanted(*card));
            }));
        else if (kind == CardType::HolyRelic)
            ChooseRelic(day, rewards);
        else if (!Run::IsTeamFull())
            rewards.TakeMate();
        else
            rewards.Abandon(kind);
    }
    if (!rewards.IsDecided()) throw Fault(QStringLiteral("the rewards can't be settled"));
}

}  // namespace

void TakeRewards(Day& day) {
    if (!day.battles.IsVictory() || day.battles.HasWonRun()) return;
    HearStories(day, StoryTriggerPoint::OutBattle);
    auto& advance = day.battles.Get<Battlefield::Services::DayAdvance>();
    advance.TakeBackTeam();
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
    Choose(day, rewards);
    for (const Row* taken :
         std::initializer_list<const Row*>{rewards.GetTakenCard(), rewards.GetGainedMate(), rewards.GetGainedRelic()})
        if (taken) day.ledger.Take(*taken);
    advance.Commit();
    advance.CulTalent();
    day.purse.Book("battles and wages");
    day.battles.Leave();
    day.battles.Get<Project::Services::BehaviorService>().RemoveComboTree();
}

}  // namespace Tessaryn::Oathvane::Game::Runs
