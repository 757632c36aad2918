#include "run/profile/StatisticsService.h"

#include <QDateTime>

#include "run/Run.h"
#include "run/save/SaveLoadService.h"
#include "tables/BG_AllGame.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_Talents.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

BG_AGame* StatisticsService::curGame = nullptr;
BG_OneDay* StatisticsService::curDay = nullptr;
BG_OneBattle* StatisticsService::curBattle = nullptr;

namespace {

using Counts = Shared<Hashtable<BGId, int>>;
constexpr int mostRuns = 99;

/// Nothing in a profile that keeps none: then nothing is written down.
BG_Statistics* Statistics() {
    return Run::System().f_Statistics(0);
}

/// 100 ns ticks since the start of year 1, by the local clock.
std::int64_t LocalTicks() {
    static const qint64 yearOne = QDateTime(QDate(1, 1, 1), QTime(0, 0), Qt::UTC).toMSecsSinceEpoch();
    const qint64 now = QDateTime::currentMSecsSinceEpoch();
    // Whoever asks for the local time has the system look up its zone. That changes seldom.
    static qint64 minute = 0, offset = 0;
    if (std::exchange(minute, now / 60'000) != now / 60'000)
        offset = qint64(QDateTime::currentDateTime().offsetFromUtc()) * 1000;
    return (now + offset - yearOne) * 10'000;
}

/// Calls `visit` with the main role's id and each fielded mate's, and the hit points that the run has for them.
template <class Visit>
void EachFielded(Visit&& visit) {
    visit(Run::BasicData().f_MainRole()->Id(), Run::BasicData().f_CurHp());
    for (const BG_Mates* mate : Run::Player().f_Mates())
        if (mate->f_MatesStatus() == MatesStatus::GoToBattle) visit(mate->Id(), mate->f_CurHP());
}

void Gain(StatisticsType type, const BGId& id, const Counts& skills, const Counts& mates,
          const Shared<TextList>& relics) {
    if (type == StatisticsType::GotRelic) relics->append(id.Text());
    if (type == StatisticsType::GotMate) ++(*mates)[id];
    if (type == StatisticsType::GotSkill) ++(*skills)[id];
}

}  // namespace

StatisticsService::StatisticsService(EventBus& events) {
    // Other rows, or none, stand for the run now: they are found again when a day or a battle begins.
    const auto forgetRun = [] {
        curGame = nullptr;
        curDay = nullptr;
        curBattle = nullptr;
    };
    forgetRun();
    subscriptions += events.Subscribe<Events::GameLoadedEvent>([forgetRun](const auto&) { forgetRun(); });
}

// --- Beginnings and ends

void StatisticsService::RecordOnGameStart(bool newGame) {
    BG_Statistics* statistics = Statistics();
    if (!statistics) return;
    while (statistics->f_AGame(mostRuns - 1)) statistics->f_AGame(0)->Delete();
    curGame = newGame ? &BG_AGame::NewEntity(*statistics) : statistics->f_AGame().last();
    curDay = nullptr;
    curBattle = nullptr;

    curGame->f_InitTalent(Hashtable<BGId, int>());
    for (const BG_Talents* record : Run::System().f_Talents())
        if (record->f_UnlockTalent())
            (*curGame->f_InitTalent())[record->f_UnlockTalent()->Id()] = record->f_TalentLevel();
    curGame->f_AccomplishQuestCountByLevel(Hashtable<int, int>());
    curGame->f_GotSkillNumber(Hashtable<BGId, int>());
    curGame->f_GotMateNumber(Hashtable<BGId, int>());
    curGame->f_GotHolyRelicNumber(TextList());

    curGame->f_InitGold(Run::BasicData().f_Money());
    curGame->f_InitDifficulty(Run::System().f_DefaultDifficulty());
    curGame->f_GameStartTime(LocalTicks());
}

void StatisticsService::RecordOnGameEnd() {
    if (!curGame) return;
    curGame->f_GameEndTime(LocalTicks());
    curGame->f_GameEndDate(Run::BasicData().f_Date());
    curGame->f_EnglandFroceOnGameEnd(Run::Stage().f_EnglandForce());
    curGame->f_FranceFroceOnGameEnd(Run::Stage().f_FranceForce());
}

// A record of an older save may lack tables that are counted in now.

void StatisticsService::InitializeGame(BG_AGame& run) {
    if (!run.f_InitTalent()) run.f_InitTalent(Hashtable<BGId, int>());
    if (!run.f_AccomplishQuestCountByLevel()) run.f_AccomplishQuestCountByLevel(Hashtable<int, int>());
    if (!run.f_GotSkillNumber()) run.f_GotSkillNumber(Hashtable<BGId, int>());
    if (!run.f_GotMateNumber()) run.f_GotMateNumber(Hashtable<BGId, int>());
    if (!run.f_GotHolyRelicNumber()) run.f_GotHolyRelicNumber(TextList());
}

void StatisticsService::InitializeDay(BG_OneDay& day) {
    if (!day.f_TeamHP()) day.f_TeamHP(Hashtable<BGId, int>());
    if (!day.f_Skill()) day.f_Skill(Hashtable<BGId, int>());
    if (!day.f_BuySkill()) day.f_BuySkill(Hashtable<BGId, int>());
    if (!day.f_BuyRelic()) day.f_BuyRelic(Hashtable<BGId, int>());
    if (!day.f_BuySarge()) day.f_BuySarge(Hashtable<BGId, int>());
    if (!day.f_GotMateByEvent()) day.f_GotMateByEvent(Hashtable<BGId, int>());
    if (!day.f_GotMateByQuest()) day.f_GotMateByQuest(Hashtable<BGId, int>());
    if (!day.f_GotSkillByEvent()) day.f_GotSkillByEvent(Hashtable<BGId, int>());
    if (!day.f_GotSkillByQuest()) day.f_GotSkillByQuest(Hashtable<BGId, int>());
    if (!day.f_GotRelicByEvent()) day.f_GotRelicByEvent(TextList());
    if (!day.f_GotRelicByQuest()) day.f_GotRelicByQuest(TextList());
}

void StatisticsService::FindRun() {
    const BG_Statistics* statistics = Statistics();
    const auto runs = statistics ? statistics->f_AGame() : QList<BG_AGame*>();
    curGame = runs.isEmpty() ? nullptr : runs.last();
    if (curGame) InitializeGame(*curGame);
}

void StatisticsService::FindDay() {
    curDay = curGame ? curGame->f_OneDay(Run::BasicData().f_Date() - 1) : nullptr;
    if (curDay) InitializeDay(*curDay);
}

void StatisticsService::RecordOnDayStart(bool hasMerchant, bool hasSarge, bool hasDoctor, bool hasRecluse) {
    FindRun();
    if (!curGame) return;
    FindDay();
    if (curDay) return;
    curDay = &BG_OneDay::NewEntity(*curGame);
    InitializeDay(*curDay);

    EachFielded([](const BGId& id, int hp) { (*curDay->f_TeamHP())[id] = hp; });
    curDay->f_Gold(Run::BasicData().f_Money());
    for (const BG_Skill* skill : Run::BasicData().f_Skill()) ++(*curDay->f_Skill())[skill->Id()];
    curDay->f_HasMerchant(hasMerchant);
    curDay->f_HasSarge(hasSarge);
    curDay->f_HasDoctor(hasDoctor);
    curDay->f_HasRecluse(hasRecluse);
}

void StatisticsService::RecordOnBattleStart(const BGId& enemyGroup) {
    if (!curGame) FindRun();
    if (!curGame) return;
    if (!curDay) FindDay();
    curBattle = &BG_OneBattle::NewEntity(*curGame);
    Run::Stage().f_BatteCount(Run::Stage().f_BatteCount() + 1);
    curBattle->f_Monster(enemyGroup);
    curBattle->f_RelicTriggerCount(Hashtable<BGId, int>());
    curBattle->f_CardUsedCount(Hashtable<BGId, int>());
    curBattle->f_HPCost(Hashtable<BGId, int>());
    EachFielded([](const BGId& id, int hp) { (*curBattle->f_HPCost())[id] = hp; });
}

void StatisticsService::RecordBattleRound() {
    if (curBattle) curBattle->f_RoundCount(curBattle->f_RoundCount() + 1);
}

void StatisticsService::RecordOnBattleEnd(const BGId& id, int hp) {
    if (!curBattle) return;
    // What stood there at the start becomes what was lost.
    int& cost = (*curBattle->f_HPCost())[id];
    cost = std::max(0, cost - hp);
}

// --- Gains and deeds

void StatisticsService::RecordValueOnGetItem(StatisticsType type, int value) {
    if (!curGame) return;
    if (type == StatisticsType::GotAchievementPoints)
        curGame->f_GotAchievementPoints(curGame->f_GotAchievementPoints() + value);
    if (type == StatisticsType::GotGold) curGame->f_GotGold(curGame->f_GotGold() + value);
}

void StatisticsService::RecordId(StatisticsType type, const BGId& id) {
    if (curGame)
        Gain(type, id, curGame->f_GotSkillNumber(), curGame->f_GotMateNumber(), curGame->f_GotHolyRelicNumber());
}

void StatisticsService::RecordOnGotItemByQuest(StatisticsType type, const BGId& id) {
    if (curDay) Gain(type, id, curDay->f_GotSkillByQuest(), curDay->f_GotMateByQuest(), curDay->f_GotRelicByQuest());
}

void StatisticsService::RecordOnGotItemByEvent(StatisticsType type, const BGId& id) {
    if (curDay) Gain(type, id, curDay->f_GotSkillByEvent(), curDay->f_GotMateByEvent(), curDay->f_GotRelicByEvent());
}

void StatisticsService::RecordAccomplishEvent() {
    if (curGame) curGame->f_AccomplishEventCount(curGame->f_AccomplishEventCount() + 1);
}

void StatisticsService::RecordAccomplishQuest(int level, Camp camp) {
    if (!curGame) return;
    ++(*curGame->f_AccomplishQuestCountByLevel())[level];
    if (camp == Camp::France) curGame->f_AccomplishFranceEventCount(curGame->f_AccomplishFranceEventCount() + 1);
    if (camp == Camp::England) curGame->f_AccomplishEnglandEventCount(curGame->f_AccomplishEnglandEventCount() + 1);
}

void StatisticsService::RecordOnKilledMonster(const BG_Role& role) {
    BG_Statistics* statistics = Statistics();
    if (!statistics) return;
    if (statistics->f_AllGame().isEmpty()) BG_AllGame::NewEntity(*statistics);
    BG_AllGame& all = *statistics->f_AllGame().first();
    if (!all.f_KilledMonsterCount()) all.f_KilledMonsterCount(Hashtable<BGId, int>());
    if (role.f_NpcType() == NpcTypes::Boss) all.f_KilledBossCount(all.f_KilledBossCount() + 1);
    if (role.f_NpcType() == NpcTypes::Elite) all.f_KilledEliteCount(all.f_KilledEliteCount() + 1);
    if (role.f_NpcType() == NpcTypes::Trash) all.f_KilledTrashCount(all.f_KilledTrashCount() + 1);
    ++(*all.f_KilledMonsterCount())[role.Id()];
}

void StatisticsService::RecordOnRelicTrigger(const BGId& relic) {
    if (curBattle) ++(*curBattle->f_RelicTriggerCount())[relic];
}

void StatisticsService::RecordOnPlayCard(const BGId& skill) {
    if (curBattle) ++(*curBattle->f_CardUsedCount())[skill];
}

// --- The camp of a day

void StatisticsService::RecordOnMerchantRefresh(int cost) {
    if (!curDay) return;
    curDay->f_MerchantRefreshCount(curDay->f_MerchantRefreshCount() + 1);
    curDay->f_MerchantRefreshCost(curDay->f_MerchantRefreshCost() + cost);
}

void StatisticsService::RecordOnSargeRefresh(int cost) {
    if (!curDay) return;
    curDay->f_SargeRefreshCount(curDay->f_SargeRefreshCount() + 1);
    curDay->f_SargeRefreshCost(curDay->f_SargeRefreshCost() + cost);
}

void StatisticsService::RecordOnBuySkill(const BGId& skill, int cost) {
    if (!curDay) return;
    ++(*curDay->f_BuySkill())[skill];
    curDay->f_BuySkillCost(curDay->f_BuySkillCost() + cost);
}

void StatisticsService::RecordOnBuyRelic(const BGId& relic, int cost) {
    if (!curDay) return;
    ++(*curDay->f_BuyRelic())[relic];
    curDay->f_BuyReliclCost(curDay->f_BuyReliclCost() + cost);
}

void StatisticsService::RecordOnBuySarge(const BGId& role, int cost) {
    if (!curDay) return;
    ++(*curDay->f_BuySarge())[role];
    curDay->f_BuySargeCost(curDay->f_BuySargeCost() + cost);
}

void StatisticsService::RecordOnCure(int cost) {
    if (!curDay) return;
    curDay->f_CureCount(curDay->f_CureCount() + 1);
    curDay->f_CureCost(curDay->f_CureCost() + cost);
}

void StatisticsService::RecordOnRemoveSkill(int cost) {
    if (!curDay) return;
    curDay->f_RemoveSkillCount(curDay->f_RemoveSkillCount() + 1);
    curDay->f_RemoveSkillCost(curDay->f_RemoveSkillCost() + cost);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
