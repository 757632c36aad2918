#include "shell/AnimationSelfDestroy.h"

#include "shell/ScreenComponents.h"

namespace Tessaryn {

void AnimationSelfDestroy::Started() {
    animator = Object().As<Animator>();
    shown = database->Watch(GroupRule::Of<ViewComponent>());
}

void AnimationSelfDestroy::EachFrame() {
    if (!animator || animator->Current() != animator->Name() || animator->NormalisedTime() < 1) return;
    for (Entity* entity : shown->Members()) {
        if (entity->Get<ViewComponent>().View != &Object()) continue;
        entity->Collection().Remove(*entity);
        return;
    }
}

}  // namespace Tessaryn
