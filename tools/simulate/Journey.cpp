#include "tools/simulate/Journey.h"

#include "battle/rules/Run.h"
#include "battle/rules/events/RelicEvents.h"
#include "engine/kernel/Random.h"
#include "run/services/RandomService.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_QuestAwards.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::Services::RandomService;

namespace {

constexpr int runsInMemory = 500;
// Where mates have joined and relics were found by then, in battles won.
const QList<int> matesAfter = {1, 4, 8};
const QList<int> relicsAfter = {0, 3, 5, 7, 9, 11};

template <class Class>
Class* OneOf(const QList<Class*>& rows) {
    return rows.isEmpty() ? nullptr : rows[GeneralRandom().Range(0, int(rows.size()))];
}

}  // namespace

Journey::Journey(Battlefield::BattleRunner& battles)
    : battles(battles),
      items(battles.Get<Project::Services::ItemService>()),
      newRun(battles.Get<Project::Services::NewRunService>()) {
    // Nothing is ever loaded, so nothing is ever written.
    battles.Get<Project::Services::SaveLoadService>().InitSystemData();
    Battlefield::Run::System().f_TeachingEnable(false);
}

void Journey::LeadTo(BG_EnemyGroup& group, const QString& seed) {
    battles.Leave();
    if (++begun % runsInMemory == 0) GameDatabase().ForgetDeletedRows();
    RandomService::UseSeedText(seed);
    GeneralRandom().Seed(qHash(seed, 0));
    newRun.FirstStageSetUp(
        *BG_Role::FindEntity([](const BG_Role& role) { return role.f_NpcType() == NpcTypes::MainRole; }));

    const int place = group.Index();
    for (int earlier = 0; earlier < place; ++earlier) Gain(BG_EnemyGroup::GetEntity(earlier), earlier);
    Battlefield::Run::BasicData().f_Date(place + 1);
    RandomService::UpdataDaySeeds(place + 1);
    BG_Stage& stage = Battlefield::Run::Stage();
    stage.f_CurStage(group.Id());
    stage.f_BattleComplete(false);
}

void Journey::Gain(const BG_EnemyGroup& group, int place) {
    const BG_QuestAwards& awards = *group.f_QuestAwards().first();
    // The best of three cards.
    BG_Skill* best = nullptr;
    for (int offered = 0; offered < 3; ++offered)
        if (BG_Skill* card = OneOf(awards.f_AllCard()); !best || (card && card->f_Quality() > best->f_Quality()))
            best = card;
    if (best) items.GetSkillItem(*best);
    if (matesAfter.contains(place))
        if (BG_Role* mate = OneOf(awards.f_AllMate())) items.GetMateItem(*mate);
    if (relicsAfter.contains(place))
        if (BG_HolyRelic* relic = OneOf(awards.f_AllHolyRelic()))
            battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{relic});
}

}  // namespace Tessaryn::Oathvane::Game
