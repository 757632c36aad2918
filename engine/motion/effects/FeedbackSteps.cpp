#include "engine/motion/effects/FeedbackSteps.h"

#include "engine/motion/Blend.h"

namespace Tessaryn {

void ChangeStep::SetTarget(QObject* next) {
    if (target == next) return;
    target = next;
    original = {};
}

void ChangeStep::Play() {
    FeedbackStep::Play();
    if (!target) return;
    const QVariant now = target->property(property.toLatin1());
    if (!original.isValid()) original = now;
    begin = from.isValid() ? from : now;
}

void ChangeStep::Show(double share) {
    if (!target) return;
    if (!begin.isValid()) Play();
    const double eased = share <= 0 || share >= 1 ? share : easing.valueForProgress(share);
    target->setProperty(property.toLatin1(), Blend(begin, to, eased));
}

void ChangeStep::Reset() {
    if (target && original.isValid()) target->setProperty(property.toLatin1(), original);
    begin = {};
}

void SwitchStep::Play() {
    FeedbackStep::Play();
    if (target) Node::Of(*target).SetActive(active);
}

void EventStep::Play() {
    FeedbackStep::Play();
    Canvas::Current().Events().Raise(event);
}

void OathvaneAdapter::Play() {
    FeedbackStep::Play();
    Camera* camera = Canvas::Current().MainCamera();
    if (!transform || !camera) return;
    Node& node = Node::Of(*transform);
    node.SetPlace(camera->WorldToCanvas(worldPos));
    node.SetShift(node.Shift() + QPointF(localPos.x(), localPos.y()));
}

void ChangeCamera::Play() {
    FeedbackStep::Play();
    if (closeCamera) Node::Of(*closeCamera).SetActive(false);
    if (needOpenCamera) Node::Of(*needOpenCamera).SetActive(true);
}

void SpriteAnimatorExtension::Play() {
    FeedbackStep::Play();
    ClipPlayer* player = Player();
    if (!animation || !player) return;
    player->Object().SetActive(true);
    player->Play(animation, isLoop ? ClipPlayer::Repeating : ClipPlayer::Once);
    if (isLoop) return Stop();  // it plays on, and nobody waits for its end
    player->AtEnd(animation, [me = QPointer(this)] {
        if (me) me->Stop();
    });
}

void SpriteAnimatorExtension::Stop() {
    FeedbackStep::Stop();
    ClipPlayer* player = Player();
    if (!player) return;
    if (isHideAfterPlay) player->Object().SetActive(false);
    player->ClearEnds();
}

}  // namespace Tessaryn
