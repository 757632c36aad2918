#include "tools/simulate/runs/WholeRuns.h"

#include "battle/rules/relics/BehaviorService.h"
#include "run/NewRunService.h"
#include "run/Run.h"
#include "run/SingleGameEndService.h"
#include "run/chance/RandomService.h"
#include "run/days/QuestService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_AllGame.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_MainRoleLevelAndExo.h"
#include "tables/BG_Mates.h"
#include "tables/BG_StageConfig.h"
#include "tables/BG_Statistics.h"
#include "tables/GameDatabase.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

using Battlefield::AutoPlayer;
namespace Run = Battlefield::Run;

namespace {

constexpr int runsInMemory = 100;

void Tell(const Day& day, int date) {
    const BG_BasicData& data = Run::BasicData();
    QStringList mates;
    for (const BG_Mates* mate : Run::Player().f_Mates())
        mates += QStringLiteral("%1 %2").arg(mate->f_Role()->f_name()).arg(mate->f_CurHP());
    std::printf("day %2d  %-24s %3d/%3d hit points, %4d silver, %2d cards, %d relics, %s\n", date,
                qPrintable(day.quest ? day.quest->Enemies->Name() : QStringLiteral("an event")), data.f_CurHp(),
                data.f_MaxHp(), data.f_Money(), int(data.f_Skill().size()),
                int(Run::Player().f_ActiveHolyRelic().size()), qPrintable(mates.join(QStringLiteral(", "))));
}

}  // namespace

WholeRuns::WholeRuns(Battlefield::BattleRunner& battles, QList<BG_Role*> heroes, QList<GameDifficulty> difficulties,
                     const TalkBook& talks, QString seed, Manner manner)
    : battles(battles),
      heroes(std::move(heroes)),
      difficulties(std::move(difficulties)),
      talks(talks),
      seed(std::move(seed)),
      manner(manner) {
    // Nothing is ever loaded, so nothing is ever written.
    battles.Get<Project::Services::SaveLoadService>().InitSystemData();
    if (const auto counts = BG_GameConfig::GetEntity(0).f_EventGenerate()) eventCounts = *counts;
}

/// What earlier runs have earned and written down.
void WholeRuns::ResetProfile() {
    BG_SystemData& profile = Run::System();
    profile.f_MedalNum(0);
    profile.f_TeachingEnable(true);
    for (BG_MainRoleLevelAndExo* level : profile.f_MainRoleLevelAndExo()) level->Delete();
    for (const BG_Statistics* statistics : profile.f_Statistics()) {
        for (BG_AGame* run : statistics->f_AGame()) run->Delete();
        for (BG_AllGame* all : statistics->f_AllGame()) all->Delete();
    }
}

void WholeRuns::Begin(int number) {
    battles.Leave();
    battles.Get<Project::Services::HolyRelicDataService>().ClearThisService();
    battles.Get<Project::Services::BehaviorService>().ClearData();
    battles.Get<Project::Services::QuestService>().SetInfo(Camp::Null, 0);
    ResetProfile();
    // Every roll shuffles the content's own list.
    if (const auto counts = BG_GameConfig::GetEntity(0).f_EventGenerate()) *counts = eventCounts;
    if (++begun % runsInMemory == 0) GameDatabase().ForgetDeletedRows();

    const QString text = QStringLiteral("%1/%2").arg(seed).arg(number);
    Battlefield::Services::RandomService::UseSeedText(text);
    GeneralRandom().Seed(qHash(text, 0));
    Run::System().f_DefaultDifficulty(difficulties[number % difficulties.size()]);
    BG_Role& hero = *heroes[number / difficulties.size() % heroes.size()];
    if (manner.level > 0) {
        auto& level = BG_MainRoleLevelAndExo::NewEntity(Run::System());
        level.f_MainRole(&hero);
        level.f_MainRoleLevel(manner.level);
    }
    battles.Get<Project::Services::NewRunService>().FirstStageSetUp(hero);
    const int round = int(number / difficulties.size() / heroes.size());
    purse.BeginRun();
    ways.BeginRun(manner.followsWays ? std::optional(round % 3) : std::nullopt);
}

void WholeRuns::Play(int number, bool tells) {
    Begin(number);
    AutoPlayer player(AutoPlayer::Style::Greedy, std::uint64_t(number));
    bool isOver = false;
    int date = 0;
    while (!isOver) {
        if (Run::BasicData().f_Date() == date) throw Fault(QStringLiteral("day %1 doesn't end").arg(date));
        date = Run::BasicData().f_Date();
        Day day{battles, player, talks, ledger, likeness, ways, purse};
        try {
            for (const auto step : Steps) step(day);
        } catch (const std::exception& error) {
            throw Fault(QStringLiteral("day %1: %2").arg(date).arg(QLatin1String(error.what())));
        }
        if (tells) Tell(day, date);
        isOver = day.IsOver();
    }
    longestTurn = std::max(longestTurn, player.GetLongestTurn());
    auto& fates = records[Run::System().f_DefaultDifficulty()];
    fates[nullptr].End(battles.HasWonRun(), date);
    fates[Run::BasicData().f_MainRole()].End(battles.HasWonRun(), date);
    ledger.EndRun(battles.HasWonRun());
    likeness.EndRun(battles.HasWonRun());
    ways.EndRun(battles.HasWonRun());
    const auto profits = battles.Get<Project::Services::SingleGameEndService>().SingleGameEndReward();
    if (tells)
        std::printf("%s: %d experience, %d medals, level %d\n", battles.HasWonRun() ? "won" : "lost", profits.tatolExp,
                    profits.tatolMedal, profits.NewLevel);
}

void WholeRuns::Record::End(bool isWon, int date) {
    ++runs;
    won += isWon;
    if (!isWon) ++lostOn[date];
}

void WholeRuns::Print() const {
    QList<int> chapterEnds;
    for (const BG_StageConfig* day : BG_StageConfig::FindEntities())
        if (day->f_IsChapterEnd() && day->f_GameDifficulty() == difficulties.first()) chapterEnds += day->f_Dates();
    std::sort(chapterEnds.begin(), chapterEnds.end());

    for (const auto& [difficulty, fates] : records) {
        const Record& all = fates.at(nullptr);
        std::printf("%-6s %5d runs, %5.1f %% won; of 100 that enter it, a chapter is survived by",
                    qPrintable(ToText(difficulty)), all.runs, 100.0 * all.won / all.runs);
        int entered = all.runs, from = 1;
        for (const int end : chapterEnds) {
            int lost = 0;
            for (const auto& [day, count] : all.lostOn)
                if (day >= from && day <= end) lost += count;
            std::printf(" %.0f", entered ? 100.0 * (entered - lost) / entered : 0);
            entered -= lost;
            from = end + 1;
        }
        std::puts("");
        for (const BG_Role* hero : heroes) {
            const auto found = fates.find(hero);
            if (found == fates.end()) continue;
            std::printf("       %-7s wins %4.1f %%; lost on day", qPrintable(hero->f_name()),
                        100.0 * found->second.won / found->second.runs);
            for (const auto& [day, count] : found->second.lostOn) std::printf(" %d: %d", day, count);
            std::puts("");
        }
    }
    likeness.Print();
    std::printf("the longest turn had %d cards\n", longestTurn);
    purse.Print();
}

}  // namespace Tessaryn::Oathvane::Game::Runs
