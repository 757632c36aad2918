#include "tools/simulate/Journey.h"

#include "battle/rules/Run.h"
#include "battle/rules/events/RelicEvents.h"
#include "engine/kernel/Random.h"
#include "run/services/RandomService.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_CardQualityWeight.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_HolyRelicQualityWeight.h"
#include "tables/BG_MateQualityWeight.h"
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

template <class Class>
NpcQuality QualityOf(const Class& row) {
    if constexpr (std::is_same_v<Class, BG_Role>)
        return row.f_NpcQuality();
    else
        return row.f_Quality();
}

/// One of the rows, of a quality that is drawn by its weight.
template <class Class, class Weight>
Class* OneOf(const QList<Class*>& rows, const QList<Weight*>& weights) {
    int all = 0;
    for (const Weight* weight : weights) all += weight->f_Weight();
    int drawn = GeneralRandom().Range(0, all);
    for (const Weight* weight : weights) {
        drawn -= weight->f_Weight();
        if (drawn >= 0) continue;
        QList<Class*> alike;
        for (Class* row : rows)
            if (QualityOf(*row) == weight->f_Quality()) alike += row;
        return OneOf(alike);
    }
    return nullptr;
}

/// What the hero has learned to use.
QList<BG_Skill*> Unlocked(const QList<BG_Skill*>& cards) {
    const BG_BasicData& run = Battlefield::Run::BasicData();
    QList<BG_Skill*> known;
    for (BG_Skill* card : cards) {
        const auto levels = run.f_MainRole()->f_CardDropInfo();
        if (std::any_of(levels.begin(), levels.end(), [&](const BG_CardDropInfo* level) {
                return level->f_Level() <= run.f_Level() && level->f_CardDrops().contains(card);
            }))
            known += card;
    }
    return known;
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
    // The best of three cards, but rather one that the deck doesn't have.
    const QList<BG_Skill*> deck = Battlefield::Run::BasicData().f_Skill();
    const QList<BG_Skill*> cards = Unlocked(awards.f_AllCard());
    const auto rank = [&](BG_Skill* card) {
        return card ? int(card->f_Quality()) - 10 * int(deck.count(card)) : -1000;
    };
    BG_Skill* best = nullptr;
    for (int offered = 0; offered < 3; ++offered)
        if (BG_Skill* card = OneOf(cards, awards.f_CardQualityWeight()); rank(card) > rank(best)) best = card;
    if (best) items.GetSkillItem(*best);
    if (matesAfter.contains(place))
        if (BG_Role* mate = OneOf(awards.f_AllMate(), awards.f_MateQualityWeight())) items.GetMateItem(*mate);
    if (relicsAfter.contains(place))
        if (BG_HolyRelic* relic = OneOf(awards.f_AllHolyRelic(), awards.f_HolyRelicQualityWeight()))
            battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{relic});
}

}  // namespace Tessaryn::Oathvane::Game
