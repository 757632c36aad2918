#include "engine/motion/Register.h"

#include "engine/canvas/Register.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"

namespace Tessaryn {

namespace {
bool RegisterAll() {
    RegisterCanvas();
    RegisterType<Animator>("StateAnimator");
    RegisterType<AnimatorState>("AnimatorState");
    RegisterType<ClipPlayer>("ClipPlayer");
    RegisterType<Track>("Track");
    return true;
}
}  // namespace

void RegisterMotion() {
    [[maybe_unused]] static const bool known = RegisterAll();
}

}  // namespace Tessaryn
