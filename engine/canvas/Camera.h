#pragma once
#include <QPointer>
#include <QQuickItem>
#include <QVector3D>

#include "engine/kernel/Subscription.h"

namespace Tessaryn {

/// An orthographic camera of a scene: a root object named "MainCamera" or "CampCamera". A world follows it.
/// It shows 4.8 world units in width on every screen, up to the height of the backdrops.
class Camera : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QVector3D position READ Position WRITE SetPosition NOTIFY moved)

public:
    static constexpr QVector3D Rest{0, 0, -10};

    explicit Camera(QQuickItem* parent = nullptr);

    QVector3D Position() const { return position; }
    void SetPosition(QVector3D to);
    /// In world units: 1.35 at 16:9, 1.08 at 20:9, 1.8 at 4:3.
    double HalfHeight() const;
    /// Canvas units for a world unit.
    double Magnification() const;

    /// Where a point of the world is seen.
    QPointF WorldToCanvas(QVector3D worldPoint) const;
    /// The point of the world at that depth before the camera; at depth 0 its z is the camera's.
    QVector3D CanvasToWorld(QPointF canvasPoint, float depth = 0) const;
    /// The same on the plane of the figures, z = 0.
    QVector3D CanvasToGround(QPointF canvasPoint) const;

Q_SIGNALS:
    void moved();

private:
    QVector3D position = Rest;
};

/// What a camera looks at. Items inside are laid out as on a canvas of 16:9, around the point that the camera rests
/// on: 400 units are one world unit, and (0, 0) is the middle. From C++ their place is asked and set in world units.
class World : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Camera* camera READ GetCamera WRITE SetCamera NOTIFY cameraChanged)

public:
    static constexpr double UnitsPerWorldUnit = 400;

    explicit World(QQuickItem* parent = nullptr);

    Camera* GetCamera() const { return camera; }
    void SetCamera(Camera* next);

    /// The pivot of an object in a world, y up.
    static QPointF PlaceOf(const QQuickItem& item);
    static void SetPlace(QQuickItem& item, QPointF worldPoint);

Q_SIGNALS:
    void cameraChanged();

private:
    void Follow();

    QPointer<Camera> camera;
    Subscription resizes;
};

}  // namespace Tessaryn
