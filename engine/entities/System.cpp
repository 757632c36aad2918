#include "engine/entities/System.h"

#include <algorithm>

namespace Tessaryn {

void SystemExecutor::AddSystem(ISystem& system) {
    auto entry = std::make_unique<Running>();
    entry->system = &system;
    Running& mine = *entry;
    running.push_back(std::move(entry));
    const int order = ++started;

    if (auto* grouped = dynamic_cast<IGroupSystem*>(&system)) {
        mine.group = database.Watch(grouped->GetGroup(), order);
        if (auto* setup = dynamic_cast<ISetupSystem*>(&system))
            mine.subscriptions += mine.group->Joined.Add([setup](Entity& entity) { setup->Setup(entity); });
        if (auto* teardown = dynamic_cast<ITeardownSystem*>(&system))
            mine.subscriptions += mine.group->Leaving.Add([teardown](Entity& entity) { teardown->Teardown(entity); });
    }
    const auto group = mine.group;
    const auto held = group ? group->Members() : std::vector<Entity*>{};
    if (auto* manual = dynamic_cast<IManualSystem*>(&system)) manual->StartSystem();
    if (auto* setup = dynamic_cast<ISetupSystem*>(&system))
        for (Entity* entity : held)
            if (group->Contains(*entity)) setup->Setup(*entity);
}

void SystemExecutor::AddSystems(std::vector<ISystem*> systems) {
    std::stable_sort(systems.begin(), systems.end(),
                     [](ISystem* a, ISystem* b) { return a->Priority() > b->Priority(); });
    for (ISystem* system : systems) AddSystem(*system);
}

void SystemExecutor::RemoveSystem(ISystem& system) {
    const auto place =
        std::find_if(running.begin(), running.end(), [&](const auto& one) { return one->system == &system; });
    if (place == running.end()) return;
    const auto entry = std::move(*place);
    running.erase(place);
    if (auto* manual = dynamic_cast<IManualSystem*>(&system)) manual->StopSystem();
    entry->subscriptions.End();
}

std::vector<ISystem*> SystemExecutor::Systems() const {
    std::vector<ISystem*> all;
    for (const auto& one : running) all.push_back(one->system);
    return all;
}

}  // namespace Tessaryn
