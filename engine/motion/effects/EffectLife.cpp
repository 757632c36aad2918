#include "engine/motion/effects/EffectLife.h"

namespace Tessaryn {

void FXSelfDestory::Started() {
    timer = Loop().After(delayTime, [this] { Object().Destroy(); });
}

void AnimationReset::Enabled() {
    if (auto* animator = Beside<Animator>()) animator->Play(animator->Name());
}

void HintAnimate::Play() {
    Node& banner = Object();
    banner.SetActive(true);
    fading.Kill();
    fading = tweens->Row();
    for (QQuickItem* part : {hintBG_1, hintBG_2, hintText}) {
        if (!part) continue;
        part->setOpacity(1);
        fading.At(2, tweens->Fade(Node::Of(*part), 0, 0.5));
    }
    fading.OnEnd([this, &banner] {
        banner.SetActive(false);
        faded();
    });
}

}  // namespace Tessaryn
