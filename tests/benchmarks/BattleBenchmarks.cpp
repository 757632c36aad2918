#include <benchmark/benchmark.h>

#include "battle/headless/AutoPlayer.h"
#include "battle/headless/BattleRunner.h"
#include "tables/Content.h"
#include "tests/battle/BattleRows.h"
#include "tests/benchmarks/StartQt.h"
#include "tools/simulate/Simulation.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game::Battlefield;
using namespace Tessaryn::Oathvane::Project::Database;

namespace {

/// A fight as on the third or fourth day: two mates, three enemies who poison, shield and strike, a deck of ten.
void PrepareFight() {
    BeginRun();
    BG_Buff& poison = NewBuff(
        "Poison",
        {.type = BuffType::DeBuff, .spendsAt = TimePoints::RoundStart, .roundStart = {{.amount = 1, .on = On::Self}}});
    BG_Buff& rage = NewBuff(
        "Rage", {.spendsAt = TimePoints::RoundEnd, .onAttack = {{.does = Does::DamageCorrection, .amount = 1}}});
    BG_Skill& strike = NewSkill("Strike", {{.amount = 6}});
    BG_Skill& flurry =
        NewSkill("Flurry", {{.amount = 2, .hits = 3}, {.does = Does::Debuff, .amount = 2, .buffs = {&poison}}});
    BG_Skill& guard =
        NewSkill("Guard", {{.does = Does::Shield, .amount = 6, .on = On::Self}}, {.type = SkillType::Skill});
    BG_Skill& sweep =
        NewSkill("Sweep", {{.amount = 4, .on = On::EnemyAll}, {.does = Does::DrawCard, .amount = 1, .on = On::Self}});
    BG_Skill& shot = NewSkill("Shot", {{.amount = 3, .most = 5}});
    BG_Skill& bite = NewSkill("Bite", {{.amount = 5, .most = 7}});
    BG_Skill& howl = NewSkill("Howl", {{.does = Does::Buff, .amount = 1, .on = On::OurAll, .buffs = {&rage}}});
    BG_Skill& spit = NewSkill("Spit", {{.amount = 2}, {.does = Does::Debuff, .amount = 2, .buffs = {&poison}}});
    SetHero(70, {&strike, &strike, &strike, &strike, &guard, &guard, &guard, &flurry, &sweep, &sweep});
    AddMate(NewRole("Ada", 30, {&shot}), 2);
    AddMate(NewRole("Bo", 40, {&shot, &guard}), 3);
    SetEnemies(
        {&NewRole("Wolf", 35, {&bite, &howl}), &NewRole("Viper", 28, {&spit, &bite}), &NewRole("Cub", 20, {&bite})});
}

void WholeBattle(benchmark::State& state) {
    PrepareFight();
    BattleRunner battle;
    AutoPlayer player(AutoPlayer::Style::Greedy);
    int rounds = 0;
    for (auto _ : state) {
        battle.Start();
        if (!player.Finish(battle)) state.SkipWithError("a battle without end");
        rounds += battle.Get<Services::PlayerTurn>().GetRoundCount();
    }
    state.counters["battles/s"] =
        benchmark::Counter(static_cast<double>(state.iterations()), benchmark::Counter::kIsRate);
    state.counters["rounds"] = benchmark::Counter(rounds, benchmark::Counter::kAvgIterations);
}
BENCHMARK(WholeBattle);

/// With the game's own content: the first ones of `build/simulate`, each with the run that leads to it. That program is
/// a little quicker still, since it has an allocator of its own.
void WholeBattleOfTheGame(benchmark::State& state) {
    using namespace Oathvane::Game;
    StartQt();
    GameDatabase().Clear();  // of what other measurements made up
    ReadContent(AssetList::DataFolder());
    const auto groups =
        BG_EnemyGroup::FindEntities([](const BG_EnemyGroup& group) { return !group.f_Enemy().isEmpty(); });
    const auto heroes =
        BG_Role::FindEntities([](const BG_Role& role) { return role.f_NpcType() == NpcTypes::MainRole; });
    const LogCatcher quiet([](const QString&, bool) {});
    Simulation simulation{AssetList(AssetList::DataFolder()), heroes, GameDifficulty::Easy, "Oathvane"};
    int number = 0;
    for (auto _ : state)
        if (!simulation.Play(number++, groups)) state.SkipWithError("a battle without end");
    state.counters["battles/s"] =
        benchmark::Counter(static_cast<double>(state.iterations()), benchmark::Counter::kIsRate);
}
BENCHMARK(WholeBattleOfTheGame)->MinTime(3);

}  // namespace
