#include "engine/assets/EffectRecycler.h"

#include <algorithm>

#include "engine/assets/AddressableAssetPool.h"

namespace Tessaryn {

void EffectRecycler::Started() {
    for (Particles* system : Object().All<Particles>(false)) particleSystems.emplace_back(system);
}

void EffectRecycler::EachFrame() {
    isAnyAlive = std::any_of(particleSystems.begin(), particleSystems.end(),
                             [](const auto& system) { return system && system->IsAlive(); });
    if (!isAnyAlive) Finish();
}

void EffectRecycler::Stop() {
    for (const auto& system : particleSystems)
        if (system) system->Stop();
    Finish();
}

void EffectRecycler::Finish() {
    if (!AddressableAssetPool::Return(Object())) Object().Destroy();
    if (const auto stopped = OnParticleSystemStoppedEvent) stopped();
}

}  // namespace Tessaryn
