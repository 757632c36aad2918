#include <benchmark/benchmark.h>

#include "campaign/map/MapBubble.h"
#include "engine/canvas/PointerRouter.h"
#include "tests/benchmarks/played/PlayedGame.h"
#include "tools/rehearse/scenes/SceneSteps.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

/// No day has so many pointers. All lead to a place that stays out of sight.
void AddPointers(Rehearsal& game, int count) {
    Node& bubbles = game.Shown(QStringLiteral("MapUI/Bubble"));
    Node& far = game.Shown(QStringLiteral("MapUI/Stage/RosePort"));
    const auto shown = [&] {
        const auto all = bubbles.Children();
        return std::count_if(all.begin(), all.end(), [](const Node* one) { return one->IsShown(); });
    };
    while (shown() < count) {
        game.Get<Tasks>().Run(bubbles.Get<World::Components::MapBubble>({}).InitQuestAndEvent(
            game.Get<AddressableAssetPool>(), {}, {}, &far));
        game.Frames(3);
    }
}

/// A step of the game while the finger drags the map, with eight pointers to what lies outside; drawing aside.
void DragTheMap(benchmark::State& state) {
    static Rehearsal& game = PlayedGame();
    static SceneSteps* const scenes = new SceneSteps(game);
    (void)scenes;
    game.Do(QStringLiteral("map day 4"));
    game.Do(QStringLiteral("skip"));
    game.Seconds(2);
    AddPointers(game, 8);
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
