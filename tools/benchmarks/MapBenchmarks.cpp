#include <benchmark/benchmark.h>

#include "engine/canvas/PointerRouter.h"
#include "tools/benchmarks/PlayedGame.h"
#include "tools/rehearse/scenes/SceneSteps.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

/// A step of the game while the finger drags the map, with the pointers to all that lies outside; drawing aside.
void DragTheMap(benchmark::State& state) {
    static Rehearsal& game = PlayedGame();
    static SceneSteps* const scenes = new SceneSteps(game);
    (void)scenes;
    game.Do(QStringLiteral("map day 4"));
    game.Do(QStringLiteral("skip"));
    game.Seconds(2);
    auto& pointer = game.Game().Canvas().Pointer();
    FrameLoop& loop = game.Game().Loop();
    pointer.Press({960, 300});
    loop.Step();
    int step = 0;
    for (auto _ : state) {
        ++step;
        pointer.Move({960 + 5.0 * (step % 80 < 40 ? step % 40 : 40 - step % 40), 300 + 3.0 * (step % 50)});
        loop.Step();
    }
    pointer.Release();
    loop.Step();
}
BENCHMARK(DragTheMap)->Unit(benchmark::kMicrosecond);

}  // namespace
