#include "engine/motion/Register.h"

#include "engine/canvas/Register.h"
#include "engine/motion/ProgressBar.h"
#include "engine/motion/effects/EffectLife.h"
#include "engine/motion/effects/FeedbackSteps.h"
#include "engine/motion/effects/Particles.h"

namespace Tessaryn {

namespace {
bool RegisterAll() {
    RegisterCanvas();
    RegisterType<AnimationReset>("AnimationReset");
    RegisterType<Animator>("StateAnimator");
    RegisterType<AnimatorState>("AnimatorState");
    RegisterType<ChangeCamera>("ChangeCamera");
    RegisterType<ChangeStep>("ChangeStep");
    RegisterType<ClipPlayer>("ClipPlayer");
    RegisterType<EventStep>("EventStep");
    RegisterType<FXSelfDestory>("FXSelfDestory");
    RegisterType<FeedbackPlayer>("FeedbackPlayer");
    RegisterType<HintAnimate>("HintAnimate");
    RegisterType<OathvaneAdapter>("OathvaneAdapter");
    RegisterType<Particles>("Particles");
    RegisterType<ProgressBar>("ProgressBar");
    RegisterType<SpriteAnimatorExtension>("SpriteAnimatorExtension");
    RegisterType<SwitchStep>("SwitchStep");
    RegisterType<Track>("Track");
    RegisterType<WorldToUiFeedback>("WorldToUiFeedback");
    return true;
}
}  // namespace

void RegisterMotion() {
    [[maybe_unused]] static const bool known = RegisterAll();
}

}  // namespace Tessaryn
