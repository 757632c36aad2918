#pragma once
#include <QVector3D>

#include "engine/canvas/Camera.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "engine/motion/effects/FeedbackPlayer.h"

namespace Tessaryn {

/// Changes a number or a colour of its target: "scale", "opacity", "tint". Without `from`, from what it finds.
class ChangeStep : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(QObject* target READ Target WRITE SetTarget)
    Q_PROPERTY(QString property MEMBER property)
    Q_PROPERTY(QVariant from MEMBER from)
    Q_PROPERTY(QVariant to MEMBER to)
    Q_PROPERTY(QEasingCurve easing MEMBER easing)

public:
    using FeedbackStep::FeedbackStep;
    QObject* Target() const { return target; }
    void SetTarget(QObject* next) override;
    void Play() override;
    void Show(double share) override;
    void Reset() override;

private:
    QPointer<QObject> target;
    QString property;
    QVariant from;
    QVariant to;
    QEasingCurve easing{QEasingCurve::OutQuad};
    QVariant begin;
    QVariant original;
};

/// Switches an object on or off.
class SwitchStep : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* target READ Target WRITE SetItem)
    Q_PROPERTY(bool active MEMBER active)

public:
    using FeedbackStep::FeedbackStep;
    QQuickItem* Target() const { return target; }
    void SetItem(QQuickItem* next) { target = next; }
    void SetTarget(QObject* next) override { target = qobject_cast<QQuickItem*>(next); }
    void Play() override;

private:
    QPointer<QQuickItem> target;
    bool active = true;
};

/// Raises a named event: "Next", "Hide", "Close".
class EventStep : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(QString event MEMBER event)

public:
    using FeedbackStep::FeedbackStep;
    void Play() override;

private:
    QString event;
};

/// Puts an object of a screen over a point of the world, moved by `localPos`.
class OathvaneAdapter : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(QVector3D worldPos MEMBER worldPos)
    Q_PROPERTY(QVector3D localPos MEMBER localPos)
    Q_PROPERTY(QQuickItem* transform READ Transform WRITE SetTransform)

public:
    using FeedbackStep::FeedbackStep;
    QQuickItem* Transform() const { return transform; }
    void SetTransform(QQuickItem* next) { transform = next; }
    void SetTarget(QObject* next) override { transform = qobject_cast<QQuickItem*>(next); }
    void SetWorldPos(QVector3D next) { worldPos = next; }
    void Play() override;

private:
    QVector3D worldPos;
    QVector3D localPos;
    QPointer<QQuickItem> transform;
};

/// Puts an object of a screen over a point of the world.
class WorldToUiFeedback : public OathvaneAdapter {
    Q_OBJECT

public:
    using OathvaneAdapter::OathvaneAdapter;
};

/// Looks through another camera.
class ChangeCamera : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Camera* closeCamera READ CloseCamera WRITE SetCloseCamera)
    Q_PROPERTY(Tessaryn::Camera* needOpenCamera READ NeedOpenCamera WRITE SetNeedOpenCamera)

public:
    using FeedbackStep::FeedbackStep;
    Camera* CloseCamera() const { return closeCamera; }
    void SetCloseCamera(Camera* next) { closeCamera = next; }
    Camera* NeedOpenCamera() const { return needOpenCamera; }
    void SetNeedOpenCamera(Camera* next) { needOpenCamera = next; }
    void Play() override;

private:
    QPointer<Camera> closeCamera;
    QPointer<Camera> needOpenCamera;
};

/// Plays a clip on a player in the world or on a screen. The step labelled "animation" is given its player by code.
class SpriteAnimatorExtension : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(bool isHideAfterPlay MEMBER isHideAfterPlay)
    Q_PROPERTY(bool isLoop MEMBER isLoop)
    Q_PROPERTY(Tessaryn::ClipPlayer* targetAnimator READ TargetAnimator WRITE SetTargetAnimator)
    Q_PROPERTY(Tessaryn::ClipPlayer* uiAnimator READ UiAnimator WRITE SetUiAnimator)

public:
    using FeedbackStep::FeedbackStep;
    ClipPlayer* TargetAnimator() const { return targetAnimator; }
    void SetTargetAnimator(ClipPlayer* next) { targetAnimator = next; }
    ClipPlayer* UiAnimator() const { return uiAnimator; }
    void SetUiAnimator(ClipPlayer* next) { uiAnimator = next; }
    void SetTarget(QObject* next) override { targetAnimator = qobject_cast<ClipPlayer*>(next); }
    void SetAnimation(ClipRef clip) { animation = std::move(clip); }
    void Play() override;
    void Stop() override;

private:
    ClipPlayer* Player() const { return targetAnimator ? targetAnimator : uiAnimator; }

    bool isHideAfterPlay = false;
    bool isLoop = false;
    QPointer<ClipPlayer> targetAnimator;
    QPointer<ClipPlayer> uiAnimator;
    ClipRef animation;
};

}  // namespace Tessaryn
