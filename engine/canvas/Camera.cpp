#include "engine/canvas/Camera.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Node.h"

namespace Tessaryn {

namespace {
constexpr double BackdropWidth = 4.8;

World* WorldOf(const QQuickItem& item) {
    for (QQuickItem* at = item.parentItem(); at; at = at->parentItem())
        if (auto* world = qobject_cast<World*>(at)) return world;
    throw Fault(QStringLiteral("%1 lies in no world").arg(item.objectName()));
}
}  // namespace

Camera::Camera(QQuickItem* parent) : QQuickItem(parent) {}

void Camera::SetPosition(QVector3D to) {
    if (position == to) return;
    position = to;
    Q_EMIT moved();
}

double Camera::HalfHeight() const {
    return BackdropWidth / 2 / Canvas::Current().Aspect();
}
double Camera::Magnification() const {
    return Canvas::Current().Width() / BackdropWidth;
}

QPointF Camera::WorldToCanvas(QVector3D worldPoint) const {
    const QSizeF canvas = Canvas::Current().Size();
    const double magnification = Magnification();
    return {canvas.width() / 2 + (worldPoint.x() - position.x()) * magnification,
            canvas.height() / 2 + (worldPoint.y() - position.y()) * magnification};
}

QVector3D Camera::CanvasToWorld(QPointF canvasPoint, float depth) const {
    const QSizeF canvas = Canvas::Current().Size();
    const double magnification = Magnification();
    return {float((canvasPoint.x() - canvas.width() / 2) / magnification + position.x()),
            float((canvasPoint.y() - canvas.height() / 2) / magnification + position.y()), position.z() + depth};
}

QVector3D Camera::CanvasToGround(QPointF canvasPoint) const {
    return CanvasToWorld(canvasPoint, -position.z());
}

// ---------------------------------------------------------------- world

World::World(QQuickItem* parent) : QQuickItem(parent) {
    setTransformOrigin(TopLeft);
    resizes = Canvas::Current().OnResize([this] { Follow(); });
}

void World::SetCamera(Camera* next) {
    if (camera == next) return;
    if (camera) camera->disconnect(this);
    camera = next;
    if (camera) {
        connect(camera, &Camera::moved, this, &World::Follow);
        // A world is seen while its camera is on.
        Node& node = Node::Of(*camera);
        connect(&node, &Node::activeChanged, this, &World::Follow);
        Follow();
    }
    Q_EMIT cameraChanged();
}

void World::Follow() {
    if (!camera) return;
    setVisible(Node::Of(*camera).IsActive());
    const QPointF middle = camera->WorldToCanvas({0, 0, 0});
    setPosition({middle.x(), Canvas::Current().Height() - middle.y()});
    setScale(camera->Magnification() / UnitsPerWorldUnit);
}

QPointF World::PlaceOf(const QQuickItem& item) {
    const QPointF point = item.mapToItem(WorldOf(item), item.transformOriginPoint());
    return {point.x() / UnitsPerWorldUnit, -point.y() / UnitsPerWorldUnit};
}

void World::SetPlace(QQuickItem& item, QPointF worldPoint) {
    const QPointF point{worldPoint.x() * UnitsPerWorldUnit, -worldPoint.y() * UnitsPerWorldUnit};
    const QPointF pivot = item.transformOriginPoint();
    const QPointF now = item.mapToItem(item.parentItem(), pivot);
    const QPointF way = item.parentItem()->mapFromItem(WorldOf(item), point) - now;
    Node& node = Node::Of(item);
    node.SetShift(node.Shift() + QPointF(way.x(), -way.y()));
}

}  // namespace Tessaryn
