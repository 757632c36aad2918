#pragma once
#include "engine/assets/Scene.h"
#include "engine/canvas/Camera.h"
#include "engine/canvas/Canvas.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn {

/// Where screens lie, and the world that is seen behind them: canvas and cameras of the running scene.
class SceneMounts {
public:
    static inline const QString UIRoot = QStringLiteral("UICanvas");
    static inline const QString MainCameraName = QStringLiteral("MainCamera");
    static inline const QString CampCameraName = QStringLiteral("CampCamera");
    static constexpr QVector3D CameraOriginPos = Camera::Rest;

    SceneMounts(Canvas& canvas, Tweens& tweens) : canvas(canvas), tweens(tweens) {}

    /// Screens are put on this scene's canvas from now on, and its cameras show the world.
    void UseScene(Scene& scene);
    /// The scene on whose canvas a new screen belongs; none while one is gone and the next not there.
    Scene* MountScene() const;

    QPointer<Node> TopUIMount;     ///< where new screens are put: "UICanvas" of the running scene
    QPointer<Node> TopUICanvas;    ///< the canvas of that scene, for what flies above its screens
    QPointer<Node> ProjectCanvas;  ///< the app's own canvas, above every scene
    /// The layer below all screens of the running scene, made when it is first needed.
    QQuickItem& DefaultUIMount();
    /// The container, or that layer without one.
    QQuickItem& DefaultMountOf(Node* container) { return container ? container->Item() : DefaultUIMount(); }

    // ---- places of the world as places on the canvas, and back

    QPointF WorldToUIPosition(QVector3D worldPoint) const { return Main().WorldToCanvas(worldPoint); }
    /// On the plane of the figures, z = 0.
    QVector3D UIToWorldPosition(QPointF uiPoint) const { return Main().CanvasToGround(uiPoint); }
    QPointF UIToScreenPos(QPointF uiPoint) const { return WorldToUIPosition(UIToWorldPosition(uiPoint)); }
    /// The same through the camera of the camp.
    QPointF CampWorldToUIPosition(QVector3D worldPoint) const { return Camp().WorldToCanvas(worldPoint); }
    QVector3D CampUIToWorldPosition(QPointF uiPoint) const { return Camp().CanvasToGround(uiPoint); }
    /// The jolt of a hit: 0.3 s, then the main camera is at its place of rest.
    void ShakeCamera() { tweens.Shake(Main()); }

private:
    Camera& Main() const;
    Camera& Camp() const;

    Canvas& canvas;
    Tweens& tweens;
    Scene* mountScene = nullptr;
    QPointer<QQuickItem> defaultLayer;
};

}  // namespace Tessaryn
