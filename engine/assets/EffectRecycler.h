#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/motion/effects/Particles.h"

namespace Tessaryn {

/// Ends an effect when the last of its particles has gone: it returns to its pool, or is destroyed when it has none.
class EffectRecycler : public FrameBehaviour {
    Q_OBJECT

public:
    using FrameBehaviour::FrameBehaviour;

    /// Any of them, in spite of its name.
    bool IsAllAlive() const { return isAnyAlive; }
    /// Ends it now.
    void Stop();
    std::function<void()> OnParticleSystemStoppedEvent;

protected:
    void Started() override;
    void EachFrame() override;

private:
    void Finish();

    std::vector<QPointer<Particles>> particleSystems;
    bool isAnyAlive = true;
};

}  // namespace Tessaryn
