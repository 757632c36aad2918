#include "engine/canvas/Canvas.h"

#include <QQuickItem>
#include <QQuickWindow>
#include <algorithm>

#include "engine/canvas/Behaviour.h"
#include "engine/canvas/Camera.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/Register.h"
#include "engine/canvas/pictures/Sprites.h"

namespace Tessaryn {

namespace {
Canvas* current = nullptr;
}

Canvas::Canvas(FrameLoop& loop, QQuickWindow& window)
    : loop(loop), window(window), sprites(std::make_unique<Sprites>()) {
    if (current) throw Fault(QStringLiteral("there is a canvas already"));
    RegisterCanvas();
    current = this;
    surface = new QQuickItem(window.contentItem());
    surface->setTransformOrigin(QQuickItem::TopLeft);
    scenes = new QQuickItem(surface);
    app = new QQuickItem(surface);
    // First of all per-frame handlers: an object's first step begins with its start.
    starts = loop.EveryFrame([this] { StartNew(); });
    pointer = std::make_unique<PointerRouter>(*this);
    connect(&window, &QWindow::widthChanged, this, &Canvas::Fit);
    connect(&window, &QWindow::heightChanged, this, &Canvas::Fit);
    connect(&window, &QWindow::screenChanged, this, &Canvas::Fit);
    Fit();
}

Canvas::~Canvas() {
    pointer.reset();
    delete surface.data();
    current = nullptr;
}

Canvas& Canvas::Current() {
    if (!current) throw Fault(QStringLiteral("there is no canvas"));
    return *current;
}

QSizeF Canvas::Size() const {
    return surface->size();
}

void Canvas::Fit() {
    const QSizeF pixels = window.size();
    if (pixels.isEmpty()) return;
    scale = std::min(pixels.width() / ReferenceWidth, pixels.height() / ReferenceHeight);
    surface->setScale(scale);
    surface->setSize((pixels / scale).boundedTo({MostWidth, MostHeight}));
    const QSizeF night = pixels - surface->size() * scale;
    surface->setPosition({night.width() / 2, night.height() / 2});
    // Landscapes reach beyond their screen, and must not be seen there.
    surface->setClip(night.width() > 1 || night.height() > 1);
    for (QQuickItem* place : {scenes, app}) {
        place->setSize(surface->size());
        for (QQuickItem* scene : place->childItems()) scene->setSize(surface->size());
    }
    sprites->SetDensity(scale * window.effectiveDevicePixelRatio() > 1.15 ? 2 : 1);
    resized();
}

QPointF Canvas::FromWindow(QPointF windowPoint) const {
    const QPointF point = (windowPoint - surface->position()) / scale;
    return {point.x(), Height() - point.y()};
}

QPointF Canvas::ToWindow(QPointF canvasPoint) const {
    return QPointF(canvasPoint.x(), Height() - canvasPoint.y()) * scale + surface->position();
}

QImage Canvas::TakePicture() const {
    return takePicture ? takePicture() : window.grabWindow();
}

QRectF Canvas::SafeArea() const {
    const QRectF safe = QRectF(QPointF(), QSizeF(window.size())).marginsRemoved(safeMargins);
    return QRectF(FromWindow(safe.bottomLeft()), FromWindow(safe.topRight())) & QRectF(QPointF(), Size());
}

void Canvas::SetSafeMargins(double left, double top, double right, double bottom) {
    safeMargins = {left, top, right, bottom};
}

void Canvas::AddTo(QQuickItem& place, QQuickItem& scene) {
    scene.setParentItem(&place);
    scene.setSize(surface->size());
}

void Canvas::AddScene(QQuickItem& scene) {
    AddTo(*scenes, scene);
}
void Canvas::AddAppScene(QQuickItem& scene) {
    AddTo(*app, scene);
}

Node* Canvas::Find(const QString& path) const {
    for (QQuickItem* place : {scenes, app}) {
        const auto live = place->childItems();
        for (auto scene = live.rbegin(); scene != live.rend(); ++scene) {
            Node& node = Node::Of(**scene);
            if (node.IsEnding()) continue;
            if (Node* found = node.FindAnywhere(path)) return found;
        }
    }
    return nullptr;
}

void Canvas::SetCameras(Camera* main, Camera* camp) {
    mainCamera = main;
    campCamera = camp;
}
Camera* Canvas::MainCamera() const {
    return static_cast<Camera*>(mainCamera.data());
}
Camera* Canvas::CampCamera() const {
    return static_cast<Camera*>(campCamera.data());
}

void Canvas::StartNew() {
    // What is switched on by a start waits for the next step.
    for (const auto& behaviour : std::exchange(waitingForStart, {}))
        if (behaviour) static_cast<Behaviour*>(behaviour.data())->Start();
}

}  // namespace Tessaryn
