#include <benchmark/benchmark.h>

#include <QFileInfo>
#include <QTemporaryDir>

#include "battle/rules/trees/BattleTreeTasks.h"
#include "engine/database/Snapshot.h"
#include "engine/files/AssetList.h"
#include "engine/talk/core/TalkBook.h"
#include "engine/trees/Tree.h"
#include "run/save/PathConst.h"
#include "run/save/SaveLoadService.h"
#include "tables/BG_AGame.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_MapInfo.h"
#include "tables/BG_MateActionGroups.h"
#include "tables/BG_Mates.h"
#include "tables/BG_OneBattle.h"
#include "tables/BG_OneDay.h"
#include "tables/BG_Player.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Stage.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_SystemData.h"
#include "tables/Content.h"
#include "tests/benchmarks/StartQt.h"
#include "tests/tables/InventedRows.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Project::Database;

namespace {

// --- Reading a field beside reading a plain struct ------------------------------------------------------------------

struct PlainSkill {
    char before[sizeof(BG_Skill) / 2];
    int costs;
    char behind[sizeof(BG_Skill) / 2];
};

void DatabaseStructMember(benchmark::State& state) {
    std::vector<PlainSkill> skills(1000);
    std::vector<PlainSkill*> list;
    for (PlainSkill& skill : skills) list.push_back(&skill);
    for (auto _ : state) {
        int sum = 0;
        for (const PlainSkill* skill : list) sum += skill->costs;
        benchmark::DoNotOptimize(sum);
    }
    state.SetItemsProcessed(state.iterations() * list.size());
}
BENCHMARK(DatabaseStructMember);

void DatabaseFieldRead(benchmark::State& state) {
    EmptyDatabase empty;
    for (int i = 0; i < 1000; ++i) BG_Skill::NewEntity();
    const QList<BG_Skill*> found = BG_Skill::FindEntities();
    const std::vector<BG_Skill*> list(found.begin(), found.end());
    for (auto _ : state) {
        int sum = 0;
        for (const BG_Skill* skill : list) sum += skill->f_costs();
        benchmark::DoNotOptimize(sum);
    }
    state.SetItemsProcessed(state.iterations() * list.size());
}
BENCHMARK(DatabaseFieldRead);

void DatabaseRelationListRead(benchmark::State& state) {
    EmptyDatabase empty;
    BG_BasicData& data = BG_BasicData::NewEntity();
    for (int i = 0; i < 20; ++i) data.f_Skill_Add(&BG_Skill::NewEntity());
    for (auto _ : state) {
        int sum = 0;
        for (const BG_Skill* skill : data.f_Skill()) sum += skill->f_costs();
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(DatabaseRelationListRead);

// --- A run for a simulated battle -----------------------------------------------------------------------------------

void DatabaseRunMadeAndDeleted(benchmark::State& state) {
    EmptyDatabase empty;
    BG_Role& role = BG_Role::NewEntity();
    for (auto _ : state) {
        BG_Player& run = BG_Player::NewEntity();
        BG_BasicData::NewEntity(run).f_MainRole(&role);
        BG_Stage::NewEntity(run);
        for (int i = 0; i < 30; ++i) BG_MapInfo::NewEntity(run).f_MapID(i);
        for (int i = 0; i < 3; ++i) {
            BG_Mates& mate = BG_Mates::NewEntity(run);
            for (int k = 0; k < 2; ++k) BG_ComboCount::NewEntity(mate);
            for (int k = 0; k < 3; ++k) BG_MateActionGroups::NewEntity(mate);
        }
        run.Delete();
        GameDatabase().ForgetDeletedRows();
    }
}
BENCHMARK(DatabaseRunMadeAndDeleted)->Unit(benchmark::kMicrosecond);

// --- Content and profile --------------------------------------------------------------------------------------------

QList<Table*> Tables(bool saved) {
    QList<Table*> tables;
    for (Table& table : GameDatabase().Tables())
        if (table.Info().isSaved == saved) tables += &table;
    return tables;
}

void DatabaseContentOf20000Rows(benchmark::State& state) {
    EmptyDatabase empty;
    InventedRows rows(GameDatabase());
    const QList<Table*> content = Tables(false);
    const int perTable = 20'000 / int(content.size()) + 1;
    for (int pass = 0; pass < 2; ++pass)
        for (Table* table : content) rows.Add(*table, perTable / 2 + 1);
    const QByteArray bytes = Snapshot::Of(QList<const Table*>(content.begin(), content.end()));
    for (auto _ : state) {
        state.PauseTiming();
        GameDatabase().Clear();
        state.ResumeTiming();
        Snapshot::Read(GameDatabase(), bytes).AddRows();
    }
    state.counters["MB"] = double(bytes.size()) / 1e6;
}
BENCHMARK(DatabaseContentOf20000Rows)->Unit(benchmark::kMillisecond);

/// The game's own rows, talks and trees, as a start reads them. 60 ms at most.
void DatabaseGamesContent(benchmark::State& state) {
    StartQt();
    const QString data = AssetList::DataFolder();
    for (auto _ : state) {
        state.PauseTiming();
        GameDatabase().Clear();
        state.ResumeTiming();
        ReadContent(data);
        QFile talks(data + "/content.talks"), trees(data + "/content.trees");
        if (!talks.open(QFile::ReadOnly) || !trees.open(QFile::ReadOnly)) throw Fault("there is no content");
        benchmark::DoNotOptimize(TalkBook::Read(talks.readAll()));
        benchmark::DoNotOptimize(Tree::Read(trees.readAll(), Oathvane::Game::Battlefield::BattleTreeTasks()));
    }
    GameDatabase().Clear();
}
BENCHMARK(DatabaseGamesContent)->Unit(benchmark::kMillisecond);

/// What 98 long runs leave behind.
void FillProfile() {
    const auto counts = [](int entries) {
        Hashtable<BGId, int> table;
        for (int i = 0; i < entries; ++i) table[BGId::New()] = i;
        return table;
    };
    BG_Statistics& statistics = BG_Statistics::NewEntity(BG_SystemData::NewEntity());
    for (int record = 0; record < 98; ++record) {
        BG_AGame& game = BG_AGame::NewEntity(statistics);
        game.f_InitTalent(counts(20));
        game.f_GotSkillNumber(counts(30));
        for (int day = 0; day < 25; ++day) {
            BG_OneDay& one = BG_OneDay::NewEntity(game);
            one.f_Gold(day);
            one.f_TeamHP(counts(4));
            one.f_Skill(counts(20));
            one.f_GotSkillByQuest(counts(1));
            BG_OneBattle& battle = BG_OneBattle::NewEntity(game);
            battle.f_HPCost(counts(4));
            battle.f_RelicTriggerCount(counts(6));
        }
    }
}

/// What the game stands still for, at each entry into a battle and each touch of a slider: the whole call. Writing goes
/// on in the background, and is waited for here.
void SaveOf98Runs(benchmark::State& state) {
    using namespace Oathvane::Game::Project;
    EmptyDatabase empty;
    QTemporaryDir folder;
    Const::PathConst::UseFolder(folder.path());
    EventBus events;
    FrameLoop loop;
    Services::CultivateService talents;
    FillProfile();
    Services::SaveLoadService saves(talents, events, loop);
    saves.Load();
    for (auto _ : state) {
        saves.Save();
        state.PauseTiming();
        if (!saves.Finish()) state.SkipWithError("not written");
        state.ResumeTiming();
    }
    state.counters["MB"] = double(QFileInfo(Const::PathConst::SaveFilePath()).size()) / 1e6;
}
BENCHMARK(SaveOf98Runs)->Unit(benchmark::kMillisecond);

void DatabaseLoadOf98Runs(benchmark::State& state) {
    EmptyDatabase empty;
    FillProfile();
    const QList<Table*> saved = Tables(true);
    const QByteArray bytes = Snapshot::Of(QList<const Table*>(saved.begin(), saved.end()));
    for (auto _ : state) Snapshot::Read(GameDatabase(), bytes).ReplaceRows(saved);
}
BENCHMARK(DatabaseLoadOf98Runs)->Unit(benchmark::kMillisecond);

}  // namespace
