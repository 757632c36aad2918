#include "campaign/map/MapDrag.h"

#include <cmath>

#include "campaign/map/MapBubble.h"

namespace Tessaryn::Oathvane::Game::World::Components {

using Events::MapMargin;

namespace {

constexpr double StepAsideSeconds = 0.2;
constexpr double PlaceReach = 240;  // a place with its figure, from its middle to the right
constexpr double Hair = 1e-9;       // what rounding may add

}  // namespace

void MapDrag::InitData(const std::vector<City>& citys, EventBus& events, Project::Services::TeachingService& teaching) {
    mapCitys = &citys;
    eventSystem = &events;
    teachingService = &teaching;
}

void MapDrag::Created() {
    mainCamera = Canvas::Current().MainCamera();
    if (!mainCamera) throw Fault(QStringLiteral("a map needs a camera"));
    // What a taller view shows more lies in the north: there a pin would stand below the bar of the crowns.
    const double more = (Canvas::Current().Height() - Canvas::ReferenceHeight) / 2 / mainCamera->Magnification();
    view = {mainCamera->Position().x(), std::min(mainCamera->Position().y() + more, Limit().y())};
    mainCamera->SetPosition({float(view.x()), float(view.y()), mainCamera->Position().z()});
    connect(mainCamera, &Camera::moved, this, &MapDrag::PlaceCitys);
    resizes = Canvas::Current().OnResize([this] { Resize(); });
}

void MapDrag::Enabled() {
    frames = Loop().EveryFrame([this] { EachFrame(); });
}

void MapDrag::Disabled() {
    frames = {};
    isPressIn = false;
}

void MapDrag::PressIn() {
    isPressIn = true;
    lastClickPosition = Canvas::Current().Pointer().Place();
}

void MapDrag::EachFrame() {
    if (!isPressIn || !teachingService) return;
    const QPointF place = Canvas::Current().Pointer().Place();
    const QPointF way = std::exchange(lastClickPosition, place) - place;
    if (InStroy || teachingService->IsInTeaching() || Bubbles().isMoving) return;
    MoveCamera(way);
}

/// How far the middle of the view may go from that of the chart. Where the view is larger, not at all.
QPointF MapDrag::Limit() const {
    const double magnification = mainCamera->Magnification();
    const Canvas& canvas = Canvas::Current();
    return {std::max(0.0, bottomRightPosition.x() - canvas.Width() / 2 / magnification),
            std::max(0.0, TopLeftPosition.y() - canvas.Height() / 2 / magnification)};
}

QPointF MapDrag::GetDealtaPos(QPointF delta) {
    if (delta.x() > 0) leftEffect = false;
    if (delta.x() < 0) rightEffect = false;
    if (delta.y() > 0) bottomEffect = false;
    if (delta.y() < 0) topEffect = false;

    const double magnification = mainCamera->Magnification();
    const QPointF limit = Limit();
    const auto cut = [&](double& way, double from, double most, MapMargin high, bool& highEffect, MapMargin low,
                         bool& lowEffect) {
        const double to = from + way / magnification;
        const double held = std::clamp(to, -most, most);
        if (std::abs(to - held) <= Hair) return;
        bool& effect = to > held ? highEffect : lowEffect;
        // A view that is larger than the chart has no edge to come to.
        if (!effect && most > 0) reached.push_back(to > held ? high : low);
        effect = true;
        way = (held - from) * magnification;
    };
    cut(delta.ry(), view.y(), limit.y(), MapMargin::Top, topEffect, MapMargin::Bottom, bottomEffect);
    cut(delta.rx(), view.x(), limit.x(), MapMargin::Right, rightEffect, MapMargin::Left, leftEffect);
    return delta;
}

void MapDrag::MoveCamera(QPointF delta) {
    flight.Kill();
    view += GetDealtaPos(delta) * DragSpeed / mainCamera->Magnification();
    mainCamera->SetPosition({float(view.x()), float(view.y()), mainCamera->Position().z()});
    Arrive();
}

void MapDrag::Moveto(QPointF point, bool isBubble) {
    const Canvas& canvas = Canvas::Current();
    // Seen from where a flight that is under way would end.
    const QPointF ahead = view - QPointF(mainCamera->Position().x(), mainCamera->Position().y());
    const QPointF way = point - QPointF(canvas.Width(), canvas.Height()) / 2 - ahead * mainCamera->Magnification();
    const double seconds = std::hypot(way.x(), way.y()) / (isBubble ? BubbleSpeed : StorySpeed);
    Fly(GetDealtaPos(way), seconds, isBubble ? QEasingCurve::OutQuad : QEasingCurve::InOutQuad);
}

void MapDrag::Fly(QPointF way, double seconds, QEasingCurve::Type easing) {
    flight.Kill();
    view += way / mainCamera->Magnification();
    const QVector3D from = mainCamera->Position();
    const QVector3D to{float(view.x()), float(view.y()), from.z()};
    flight = tweens
                 ->Value(*this, 0, 1, seconds,
                         [this, from, to](double share) { mainCamera->SetPosition(from + (to - from) * float(share)); })
                 .Ease(easing)
                 .OnEnd([this] {
                     Bubbles().isMoving = false;
                     Arrive();
                 });
}

void MapDrag::Arrive() {
    for (const MapMargin edge : std::exchange(reached, {})) eventSystem->Publish(Events::MapMarginArrive{edge});
    if (const auto completed = std::exchange(OnCompleted, nullptr)) completed();
}

void MapDrag::StepAside(const Node& place, double freeWidth) {
    const double covered = place.Place().x() + PlaceReach - freeWidth;
    if (covered <= 0) return;
    aside = {covered, 0};
    Fly(aside, StepAsideSeconds, QEasingCurve::OutCubic);
}

void MapDrag::StepBack() {
    if (aside.isNull()) return;
    Fly(-std::exchange(aside, {}), StepAsideSeconds, QEasingCurve::OutCubic);
}

void MapDrag::Resize() {
    flight.Complete();
    const QPointF limit = Limit();
    view = {std::clamp(view.x(), -limit.x(), limit.x()), std::clamp(view.y(), -limit.y(), limit.y())};
    aside = {};
    mainCamera->SetPosition({float(view.x()), float(view.y()), mainCamera->Position().z()});
    PlaceCitys();
}

void MapDrag::PlaceCitys() {
    if (!mapCitys) return;
    const double height = Canvas::Current().Height();
    for (const City& city : *mapCitys) {
        if (!city.Object) continue;
        // Its looks depend on where it lies, so the item itself is moved.
        QQuickItem& item = city.Object->Item();
        const QPointF at = mainCamera->WorldToCanvas({float(city.World.x()), float(city.World.y()), 0});
        item.setPosition({at.x() - item.width() / 2, height - at.y() - item.height() / 2});
    }
}

MapBubble& MapDrag::Bubbles() const {
    return Object().Parent()->Get<MapBubble>(QStringLiteral("Bubble"));
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
