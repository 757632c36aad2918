#include "tools/simulate/Journey.h"

#include <algorithm>

#include "battle/rules/Run.h"
#include "battle/rules/events/RelicEvents.h"
#include "engine/kernel/Random.h"
#include "run/services/RandomService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_CardQualityWeight.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_HolyRelicQualityWeight.h"
#include "tables/BG_MateQualityWeight.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_StageConfig.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::Services::RandomService;

namespace {

constexpr int runsInMemory = 500;
// By when a mate has joined, in battles won: those who fell have been replaced.
const QList<int> matesAfter = {1, 4, 8};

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

    for (const BG_StageConfig* day : BG_StageConfig::FindEntities()) {
        lastDay = std::max(lastDay, day->f_Dates());
        for (BG_Quest* quest : day->f_QuestGroup())
            for (const BG_EnemyGroup* group : quest->f_EnemyGroups()) {
                Meeting& meeting = meetings[group];
                if (!meeting.quest || day->f_Dates() < meeting.day) meeting = {quest, day->f_Dates()};
            }
    }
}

void Journey::Begin(BG_Role& hero, const QString& seed) {
    battles.Leave();
    if (++begun % runsInMemory == 0) GameDatabase().ForgetDeletedRows();
    RandomService::UseSeedText(seed);
    GeneralRandom().Seed(qHash(seed, 0));
    newRun.FirstStageSetUp(hero);
}

void Journey::GainUntil(int day) {
    for (int earlier = 1; earlier < day; ++earlier) {
        const BG_StageConfig* stage =
            BG_StageConfig::FindEntity([&](const BG_StageConfig& one) { return one.f_Dates() == earlier; });
        // The easiest of what is offered.
        const BG_Quest* quest = OneOf(stage->f_QuestGroup());
        for (int offered = 1; offered < stage->f_QuestNumber(); ++offered)
            if (const BG_Quest* other = OneOf(stage->f_QuestGroup()); other->f_QuestLevel() < quest->f_QuestLevel())
                quest = other;
        const BG_EnemyGroup& group = *OneOf(quest->f_EnemyGroups());
        Gain(group);
        if (matesAfter.contains(earlier)) GainMate(group);
    }
}

void Journey::Meet(BG_EnemyGroup& group) {
    const auto found = meetings.find(&group);
    const Meeting meeting = found == meetings.end() ? Meeting{nullptr, lastDay} : found->second;
    GainUntil(meeting.day);
    Meet(group, meeting.quest, meeting.day);
}

void Journey::Meet(BG_EnemyGroup& group, BG_Quest* quest, int day) {
    Battlefield::Run::BasicData().f_Date(day);
    RandomService::UpdataDaySeeds(day);
    BG_Stage& stage = Battlefield::Run::Stage();
    stage.f_CurQuest(quest);
    stage.f_CurStage(group.Id());
    stage.f_BattleComplete(false);
}

void Journey::Gain(const BG_EnemyGroup& group) {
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

    const QList<BG_ActiveHolyRelic*> held = Battlefield::Run::Player().f_ActiveHolyRelic();
    if (held.size() >= Battlefield::Run::BasicData().f_RelicLimit()) return;
    QList<BG_HolyRelic*> relics = awards.f_AllHolyRelic();
    erase_if(relics, [&](BG_HolyRelic* relic) {
        return !relic->f_ExclusiveRole().contains(Battlefield::Run::BasicData().f_MainRole()) ||
               std::any_of(held.begin(), held.end(), [&](auto* one) { return one->f_Relic() == relic; });
    });
    if (BG_HolyRelic* relic = OneOf(relics, awards.f_HolyRelicQualityWeight()))
        battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{relic});
}

void Journey::GainMate(const BG_EnemyGroup& group) {
    const BG_QuestAwards& awards = *group.f_QuestAwards().first();
    if (BG_Role* mate = OneOf(awards.f_AllMate(), awards.f_MateQualityWeight())) items.GetMateItem(*mate);
}

}  // namespace Tessaryn::Oathvane::Game
