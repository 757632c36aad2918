#include <benchmark/benchmark.h>

#include "engine/kernel/EventBus.h"
#include "run/events/ScreenArguments.h"
#include "run/events/StatusEvents.h"
#include "shell/UIManager.h"
#include "tests/benchmarks/played/PlayedGame.h"
#include "tools/rehearse/scenes/SceneSteps.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

/// A journey with a full team, nine relics and sixty cards.
Rehearsal& OnTheRoad() {
    static Rehearsal& game = PlayedGame();
    static SceneSteps* const scenes = new SceneSteps(game);
    (void)scenes;
    QString run = QStringLiteral(
        "map day 7 mates Garth Reedwind Pebble Colt Wick Dash relics FerryBell LameHorseshoe "
        "Hourglass AshRing WarDrum CampKettle ThornSeed RavenFeather deck");
    for (int i = 0; i < 12; ++i) run += QStringLiteral(" SwordStroke RaiseShield Feint Torch PikeWall");
    game.Do(run);
    game.Seconds(2);
    return game;
}

void UpdateStatusBar(benchmark::State& state) {
    auto& events = OnTheRoad().Get<EventBus>();
    for (auto _ : state) events.Publish(Project::Events::StatusEventClass{});
}
BENCHMARK(UpdateStatusBar)->Unit(benchmark::kMicrosecond);

/// From the press to the first frame, for a screen that has been open before; drawing aside.
void ShowAgain(benchmark::State& state, Rehearsal& game, const QString& screen, const Arguments& datas) {
    auto& screens = game.Get<UIManager>();
    const auto open = [&] {
        screens.ShowUIWithUIStack(screen, UIManager::NormalUI, nullptr, nullptr, datas);
        game.Frames(1);
    };
    open();
    game.Seconds(1);
    for (auto _ : state) {
        state.PauseTiming();
        screens.HideUI();
        game.Seconds(1);
        state.ResumeTiming();
        open();
    }
    screens.HideUI();
    game.Seconds(1);
}

void ShowDeckOfSixty(benchmark::State& state) {
    ShowAgain(state, OnTheRoad(), QStringLiteral("SkillDetailUI"), {Project::Enums::SkillUIType::Show});
}
BENCHMARK(ShowDeckOfSixty)->Unit(benchmark::kMillisecond);

void ShowTalentTrees(benchmark::State& state) {
    Rehearsal& game = OnTheRoad();
    game.Do(QStringLiteral("scene MainScene"));
    ShowAgain(state, game, QStringLiteral("CultivateUI"), {});
}
BENCHMARK(ShowTalentTrees)->Unit(benchmark::kMillisecond);

}  // namespace
