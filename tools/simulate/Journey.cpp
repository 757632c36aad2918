#include "tools/simulate/Journey.h"

#include <QSet>
#include <algorithm>

#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "run/events/RelicEvents.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_CardQualityWeight.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_HolyRelicQualityWeight.h"
#include "tables/BG_MateQualityWeight.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_StageConfig.h"
#include "tables/BG_Statistics.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::Services::RandomService;
using Project::Services::StatisticsService;

namespace {

constexpr int battlesInMemory = 500;
// By when a mate has joined, in battles won: those who fell have been replaced.
const QList<int> matesAfter = {1, 4, 8};

NpcQuality QualityOf(const BG_Role& role) {
    return role.f_NpcQuality();
}
template <class Class>
NpcQuality QualityOf(const Class& row) {
    return row.f_Quality();
}

/// Opens a record for a run that begins like the one before.
void RecordAgain() {
    StatisticsService::RecordOnGameStart(true);
    StatisticsService::RecordOnGameStart(false);
    const auto records = Battlefield::Run::System().f_Statistics(0)->f_AGame();
    const BG_AGame& before = *records[records.size() - 2];
    BG_AGame& record = *records.last();
    record.f_InitGold(before.f_InitGold());
    record.f_GotSkillNumber(before.f_GotSkillNumber().Copy());
    record.f_GotMateNumber(before.f_GotMateNumber().Copy());
    record.f_GotHolyRelicNumber(before.f_GotHolyRelicNumber().Copy());
}

/// What the main role has learned to use at its level.
QSet<const BG_Skill*> UnlockedCards() {
    const BG_BasicData& run = Battlefield::Run::BasicData();
    QSet<const BG_Skill*> unlocked;
    for (const BG_CardDropInfo* level : run.f_MainRole()->f_CardDropInfo())
        if (level->f_Level() <= run.f_Level())
            for (const BG_Skill* card : level->f_CardDrops()) unlocked += card;
    return unlocked;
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
        days.emplace(day->f_Dates(), day);
        lastDay = std::max(lastDay, day->f_Dates());
        for (BG_Quest* quest : day->f_QuestGroup())
            for (const BG_EnemyGroup* group : quest->f_EnemyGroups()) {
                Meeting& meeting = meetings[group];
                if (!meeting.quest || day->f_Dates() < meeting.day) meeting = {quest, day->f_Dates()};
            }
    }
}

void Journey::LeaveBattle() {
    battles.Leave();
    if (++battlesLeft % battlesInMemory == 0) GameDatabase().ForgetDeletedRows();
}

void Journey::Begin(BG_Role& hero, const QString& seed) {
    LeaveBattle();
    RandomService::UseSeedText(seed);
    GeneralRandom().Seed(qHash(seed, 0));
    newRun.FirstStageSetUp(hero);
}

void Journey::GainUntil(int day) {
    for (int earlier = 1; earlier < day; ++earlier) {
        const BG_StageConfig* stage = days.at(earlier);
        // The easiest of what is offered.
        const BG_Quest* quest = GeneralRandom().OneOf(stage->f_QuestGroup());
        for (int offered = 1; offered < stage->f_QuestNumber(); ++offered)
            if (const BG_Quest* other = GeneralRandom().OneOf(stage->f_QuestGroup());
                other->f_QuestLevel() < quest->f_QuestLevel())
                quest = other;
        const BG_EnemyGroup& group = *GeneralRandom().OneOf(quest->f_EnemyGroups());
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
    eve.emplace(BG_Player::OwnTable());
    randomOfEve = GeneralRandom();
}

bool Journey::MeetAgain() {
    LeaveBattle();
    if (!eve || !eve->Restore()) return false;
    GeneralRandom() = randomOfEve;
    RandomService::UpdataDaySeeds(Battlefield::Run::BasicData().f_Date());
    RecordAgain();
    return true;
}

Journey::Spoils& Journey::SpoilsOf(const BG_EnemyGroup& group) {
    const BG_BasicData& run = Battlefield::Run::BasicData();
    const auto [place, isNew] = spoils.try_emplace({&group, run.f_MainRole(), run.f_Level()});
    Spoils& found = place->second;
    if (!isNew) return found;
    const BG_QuestAwards& awards = *group.f_QuestAwards().first();
    found.cards.Fill(awards.f_AllCard(), awards.f_CardQualityWeight(),
                     [unlocked = UnlockedCards()](const BG_Skill* card) { return unlocked.contains(card); });
    found.mates.Fill(awards.f_AllMate(), awards.f_MateQualityWeight(), [](BG_Role*) { return true; });
    found.relics.Fill(awards.f_AllHolyRelic(), awards.f_HolyRelicQualityWeight(),
                      [&](const BG_HolyRelic* relic) { return relic->f_ExclusiveRole().contains(run.f_MainRole()); });
    return found;
}

template <class Class>
template <class Weight, class Test>
void Journey::Pool<Class>::Fill(const QList<Class*>& rows, const QList<Weight*>& weights, const Test& isOffered) {
    for (const Weight* weight : weights) {
        QList<Class*> alike;
        for (Class* row : rows)
            if (QualityOf(*row) == weight->f_Quality() && isOffered(row)) alike += row;
        qualities.emplace_back(weight->f_Weight(), alike);
        all += weight->f_Weight();
    }
}

/// One of a quality that is drawn by its weight.
template <class Class>
const QList<Class*>& Journey::Pool<Class>::OfOneQuality() const {
    static const QList<Class*> none;
    int drawn = GeneralRandom().Range(0, all);
    for (const auto& [weight, alike] : qualities) {
        drawn -= weight;
        if (drawn < 0) return alike;
    }
    return none;
}

/// The best of three, but rather one that the deck doesn't have.
BG_Skill* Journey::ChooseCard(const Pool<BG_Skill>& cards) {
    const QList<BG_Skill*> deck = Battlefield::Run::BasicData().f_Skill();
    const auto rank = [&](BG_Skill* card) {
        return card ? int(card->f_Quality()) - 10 * int(deck.count(card)) : -1000;
    };
    BG_Skill* best = nullptr;
    for (int draw = 0; draw < 3; ++draw)
        if (BG_Skill* card = GeneralRandom().OneOf(cards.OfOneQuality()); rank(card) > rank(best)) best = card;
    return best;
}

void Journey::Gain(const BG_EnemyGroup& group) {
    const Spoils& offered = SpoilsOf(group);
    if (BG_Skill* card = ChooseCard(offered.cards)) items.GetSkillItem(*card);

    const BG_Player& run = Battlefield::Run::Player();
    if (run.f_ActiveHolyRelic(Battlefield::Run::BasicData().f_RelicLimit() - 1)) return;
    QList<BG_HolyRelic*> relics = offered.relics.OfOneQuality();
    for (int i = 0; const BG_ActiveHolyRelic* held = run.f_ActiveHolyRelic(i); ++i) relics.removeOne(held->f_Relic());
    if (BG_HolyRelic* relic = GeneralRandom().OneOf(relics))
        battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{relic});
}

void Journey::GainMate(const BG_EnemyGroup& group) {
    if (BG_Role* mate = GeneralRandom().OneOf(SpoilsOf(group).mates.OfOneQuality())) items.GetMateItem(*mate);
}

}  // namespace Tessaryn::Oathvane::Game
