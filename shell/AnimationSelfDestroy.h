#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/entities/EntityDatabase.h"
#include "engine/motion/Animator.h"

namespace Tessaryn {

/// On the object of an entity: removes the entity when the state named like its animator has played through. An object
/// that stands for no entity is left alone.
class AnimationSelfDestroy : public FrameBehaviour {
    Q_OBJECT

public:
    using FrameBehaviour::FrameBehaviour;
    void Inject(EntityDatabase& given) { database = &given; }

protected:
    void Started() override;
    void EachFrame() override;

private:
    EntityDatabase* database = nullptr;
    std::shared_ptr<Group> shown;
    Animator* animator = nullptr;
};

}  // namespace Tessaryn
