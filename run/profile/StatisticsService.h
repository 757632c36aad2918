#pragma once
#include "engine/kernel/EventBus.h"
#include "tables/BG_AGame.h"
#include "tables/BG_OneBattle.h"
#include "tables/BG_OneDay.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Writes down what happens in runs: one record a run, one a day, one a battle, and the kills of all time. They are
/// rows of the profile, and whoever wants to know reads them there.
///
/// What belongs to a day or a battle may be recorded only while there is one. After the app has started or loaded the
/// game, the records of the running run and day are found again by their place.
class StatisticsService {
public:
    explicit StatisticsService(EventBus& events);

    // --- Beginnings and ends

    /// `newGame` opens a record. Without it the latest one begins again from the run as it is now.
    static void RecordOnGameStart(bool newGame);
    static void RecordOnGameEnd();
    static void RecordOnDayStart(bool hasMerchant, bool hasSarge, bool hasDoctor, bool hasRecluse);
    static void RecordOnBattleStart(const BGId& enemyGroup);
    static void RecordBattleRound();
    /// How many hit points somebody of the team has left.
    static void RecordOnBattleEnd(const BGId& id, int hp);

    // --- Gains and deeds

    static void RecordValueOnGetItem(StatisticsType type, int value);
    static void RecordId(StatisticsType type, const BGId& id);
    static void RecordOnGotItemByQuest(StatisticsType type, const BGId& id);
    static void RecordOnGotItemByEvent(StatisticsType type, const BGId& id);
    static void RecordAccomplishEvent();
    static void RecordAccomplishQuest(int level, Camp camp);
    static void RecordOnKilledMonster(const BG_Role& role);
    static void RecordOnRelicTrigger(const BGId& relic);
    static void RecordOnPlayCard(const BGId& skill);

    // --- The camp of a day

    /// The record of the day that runs; nothing before its map has been there.
    static const BG_OneDay* Today() { return curDay; }
    static void RecordOnMerchantRefresh(int cost);
    static void RecordOnSargeRefresh(int cost);
    static void RecordOnBuySkill(const BGId& skill, int cost);
    static void RecordOnBuyRelic(const BGId& relic, int cost);
    static void RecordOnBuySarge(const BGId& role, int cost);
    static void RecordOnCure(int cost);
    static void RecordOnRemoveSkill(int cost);

private:
    static void FindRun();
    static void FindDay();
    static void InitializeGame(BG_AGame& run);
    static void InitializeDay(BG_OneDay& day);

    static BG_AGame* curGame;
    static BG_OneDay* curDay;
    static BG_OneBattle* curBattle;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
