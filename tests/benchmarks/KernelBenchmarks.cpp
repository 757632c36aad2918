#include <benchmark/benchmark.h>

#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"

using namespace Tessaryn;

namespace {

struct Blow {
    int loss;
};

void EventToTenSubscribers(benchmark::State& state) {
    EventBus bus;
    Subscriptions subscriptions;
    int hitPoints = 0;
    for (int i = 0; i < 10; ++i) subscriptions += bus.Subscribe<Blow>([&](Blow& blow) { hitPoints -= blow.loss; });
    for (auto _ : state) bus.Publish(Blow{3});
    benchmark::DoNotOptimize(hitPoints);
}
BENCHMARK(EventToTenSubscribers);

template <int Kind>
struct Effect {};

/// Watches one kind of component, as the systems of a battle do.
template <int Kind>
class EffectSystem : public ISetupSystem {
public:
    GroupRule GetGroup() const override { return GroupRule::Of<Effect<Kind>>(); }
    void Setup(Entity&) override { ++seen; }
    int seen = 0;
};

template <int... Kinds>
void AddAndRemove(benchmark::State& state, std::integer_sequence<int, Kinds...>) {
    EntityDatabase database;
    SystemExecutor executor(database);
    std::tuple<EffectSystem<Kinds>...> systems;
    (executor.AddSystem(std::get<Kinds>(systems)), ...);
    Entity& role = database.CreateCollection(3).Create();
    for (auto _ : state) {
        role.Add<Effect<30>>();
        role.Remove<Effect<30>>();
    }
    if (std::get<30>(systems).seen == 0) state.SkipWithError("nobody was told");
}

/// And takes it off again.
void AddAComponentThatOneOfSixtySystemsWants(benchmark::State& state) {
    AddAndRemove(state, std::make_integer_sequence<int, 60>());
}
BENCHMARK(AddAComponentThatOneOfSixtySystemsWants);

}  // namespace
