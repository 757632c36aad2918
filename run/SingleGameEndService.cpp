#include "run/SingleGameEndService.h"

#include "run/Run.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_Experience.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_MainRoleLevel.h"
#include "tables/BG_MainRoleLevelAndExo.h"
#include "tables/BG_Medal.h"
#include "tables/BG_Statistics.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

namespace {

template <class Row, class Test>
Row* FirstOf(const QList<Row*>& rows, Test&& test) {
    for (Row* row : rows)
        if (test(*row)) return row;
    return nullptr;
}

void Count(RunProfits& profits) {
    const BG_Statistics* statistics = Run::System().f_Statistics().value(0);
    const QList<BG_AGame*> runs = statistics ? statistics->f_AGame() : QList<BG_AGame*>();
    if (runs.isEmpty()) return;
    if (const auto quests = runs.last()->f_AccomplishQuestCountByLevel())
        for (int level = 1; level <= 5; ++level) profits.Rows[level - 1].Count = quests->ValueOr(level, 0);
    profits.Rows[5].Count = runs.last()->f_AccomplishEventCount();
}

/// In single precision, and cut off after the last product: what a player is shown depends on it.
void Value(RunProfits& profits) {
    const GameDifficulty difficulty = Run::System().f_DefaultDifficulty();
    const auto isOfDifficulty = [&](const auto& row) { return row.f_Difficulty() == difficulty; };
    const BG_GameConfig& config = BG_GameConfig::GetEntity(0);
    const auto sum = [&](int RunProfits::Row::*value, const std::array<int, 6>& each) {
        int all = 0;
        for (std::size_t i = 0; i < each.size(); ++i) all += profits.Rows[i].*value = each[i] * profits.Rows[i].Count;
        return float(all);
    };
    if (const BG_Experience* row = FirstOf(config.f_Experience(), isOfDifficulty)) {
        profits.tatolExp =
            int(sum(&RunProfits::Row::Experience, {row->f_Easypoint(), row->f_Normalpoint(), row->f_Hardmedal(),
                                                   row->f_Elitepoint(), row->f_Bosspoint(), row->f_Eventspoint()}) *
                row->f_Multiple());
        profits.ExperiencePercent = int(row->f_Multiple() * 100);
    } else {
        LogError(QStringLiteral("no experience is set for the difficulty ") + ToText(difficulty));
    }
    if (const BG_Medal* row = FirstOf(config.f_Medal(), isOfDifficulty)) {
        profits.tatolMedal =
            int(sum(&RunProfits::Row::Medals, {row->f_Easymedal(), row->f_Normalmedal(), row->f_Hardmedal(),
                                               row->f_Elitemedal(), row->f_Bossmedal(), row->f_Eventsmedal()}) *
                row->f_Multiple());
        profits.MedalPercent = int(row->f_Multiple() * 100);
    } else {
        LogError(QStringLiteral("no medals are set for the difficulty ") + ToText(difficulty));
    }
}

/// Lets the main role rise as far as the run's experience brings it.
void Advance(RunProfits& profits) {
    BG_Role* mainRole = Run::BasicData().f_MainRole();
    const auto isOfRole = [&](const auto& row) { return row.f_MainRole() == mainRole; };
    BG_MainRoleLevelAndExo* record = FirstOf(Run::System().f_MainRoleLevelAndExo(), isOfRole);
    if (!record) {
        record = &BG_MainRoleLevelAndExo::NewEntity(Run::System());
        record->f_MainRole(mainRole);
    }
    profits.OldLevel = profits.NewLevel = record->f_MainRoleLevel();

    const BG_MainRoleLevel* curve = FirstOf(BG_GameConfig::GetEntity(0).f_MainRoleLevel(), isOfRole);
    if (!curve || !curve->f_LevelExp()) return LogError(QStringLiteral("the main role has no level curve"));
    const auto& needed = *curve->f_LevelExp();
    int level = record->f_MainRoleLevel();
    if (!needed.Contains(level)) LogInfo(QStringLiteral("角色等级配置与现等级（%1）匹配不上").arg(level));

    const int before = record->f_MainRoleExp();
    int pool = level < needed.Count() ? before + profits.tatolExp : 0;
    const int* next = needed.Find(level);
    for (; level < needed.Count() && next && *next <= pool; next = needed.Find(level)) {
        pool -= *next;
        ++level;
    }
    if (level < needed.Count() && next) {
        profits.ExpValue = float(pool) / float(*next);
        profits.OldExpValue = float(before) / float(*next);
        profits.MissingExp = *next - pool;
    }
    profits.NewLevel = level;
    record->f_MainRoleLevel(level);
    record->f_MainRoleExp(pool);
}

}  // namespace

RunProfits SingleGameEndService::SingleGameEndReward() {
    RunProfits profits;
    // Whatever the content lacks, the run has ended, and all goes into the file together.
    Guarded("the settlement of a run", [&] {
        Count(profits);
        Value(profits);
        Advance(profits);
    });
    Run::System().f_MedalNum(Run::System().f_MedalNum() + profits.tatolMedal);
    StatisticsService::RecordValueOnGetItem(StatisticsType::GotAchievementPoints, profits.tatolMedal);
    Run::Player().f_IsGameover(true);
    saveLoadService.Save();
    return profits;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
