#include <benchmark/benchmark.h>

#include "battle/headless/WrittenRun.h"
#include "run/Run.h"
#include "run/camp/StoreDataService.h"
#include "tests/benchmarks/played/PlayedGame.h"

using namespace Tessaryn::Oathvane::Game;

namespace {

/// All that trader and mercenary have for somebody whom they know as well as they can.
void StockOfADay(benchmark::State& state) {
    auto& game = PlayedGame();
    Battlefield::WrittenRun({"day", "20", "mates", "Garth", "Knell", "relics", "WolfTooth"})
        .Begin(game.Game().AppScope());
    BG_BasicData& data = Battlefield::Run::BasicData();
    while (BG_Store* next = World::Services::StoreDataService::NextStore(*data.f_StoreLevel())) data.f_StoreLevel(next);
    while (BG_Pub* next = World::Services::StoreDataService::NextPub(*data.f_PubLevel())) data.f_PubLevel(next);
    const Project::Services::LessonState lessons{};
    for (auto _ : state) {
        World::Services::StoreDataService stock(game.Get<Project::Services::CultivateService>(), lessons);
        benchmark::DoNotOptimize(stock.GetStoreResult().CardInfos->size() + stock.GetPubResult().size());
    }
}
BENCHMARK(StockOfADay)->Unit(benchmark::kMicrosecond);

}  // namespace
