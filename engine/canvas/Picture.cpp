#include "engine/canvas/Picture.h"

#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/SpriteNode.h"

namespace Tessaryn {

Picture::Picture(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
}
Picture::~Picture() = default;

void Picture::SetAddress(const QString& next) {
    if (next == address) return;
    Show(Canvas::Current().Pictures().Get(next));
    address = next;
}

void Picture::Show(SpriteRef next) {
    if (next == sprite) return;
    sprite = std::move(next);
    address = sprite ? sprite->address : QString();
    if (sprite) setImplicitSize(sprite->size.width(), sprite->size.height());
    update();
    Q_EMIT spriteChanged();
}

void Picture::TakeNativeSize() {
    if (sprite) setSize(sprite->size);
}

template <class Value>
void Picture::Change(Value& value, const Value& next) {
    if (value == next) return;
    value = next;
    update();
    Q_EMIT lookChanged();
}

void Picture::SetTint(QColor next) {
    Change(tint, next);
}
void Picture::SetMirrored(bool next) {
    Change(mirrored, next);
}
void Picture::SetKeepsShape(bool next) {
    Change(keepsShape, next);
}
void Picture::SetFill(double next) {
    Change(fill, std::clamp(next, 0.0, 1.0));
}
void Picture::SetFillFrom(double next) {
    Change(fillFrom, next);
}
void Picture::SetSaturation(double next) {
    Change(saturation, next);
}
void Picture::SetBrightness(double next) {
    Change(brightness, next);
}

void Picture::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size()) update();
}

QRectF Picture::Covered() const {
    const QRectF whole = boundingRect();
    if (!keepsShape || !sprite || sprite->size.isEmpty()) return whole;
    const QSizeF size = sprite->size.scaled(whole.size(), Qt::KeepAspectRatio);
    return {whole.center() - QPointF(size.width() / 2, size.height() / 2), size};
}

namespace {

/// Where a ray from the middle of the unit square, so many turns clockwise from the top, meets its edge.
QPointF EdgeAt(double turns) {
    const double angle = turns * 2 * M_PI;
    const QPointF way{std::sin(angle), -std::cos(angle)};
    return QPointF(0.5, 0.5) + way * (0.5 / std::max(std::abs(way.x()), std::abs(way.y())));
}

}  // namespace

QSGNode* Picture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!sprite || fill <= 0 || width() <= 0 || height() <= 0) {
        delete old;
        return nullptr;
    }
    auto* node = static_cast<SpriteNode*>(old);
    if (!node) node = new SpriteNode;
    node->SetSprite(*window(), sprite);

    const QRectF area = Covered();
    const QRgb colour = SpriteNode::Premultiplied(tint);
    const auto corner = [&](QPointF spot) {
        return SpriteNode::Corner{float(area.x() + spot.x() * area.width()),
                                  float(area.y() + spot.y() * area.height()),
                                  float(mirrored ? 1 - spot.x() : spot.x()),
                                  float(spot.y()),
                                  colour,
                                  float(saturation),
                                  float(brightness)};
    };
    if (fill >= 1) {
        const auto upperLeft = corner({0, 0}), upperRight = corner({1, 0}), lowerLeft = corner({0, 1}),
                   lowerRight = corner({1, 1});
        node->SetTriangles({upperLeft, upperRight, lowerLeft, lowerLeft, upperRight, lowerRight});
        return node;
    }
    // A fan around the middle, with a blade at each corner of the square that it passes.
    const double from = fillFrom / 360;
    std::vector<double> stops{from};
    for (double eighth = std::floor(from * 8) / 8; eighth < from + fill; eighth += 0.125)
        if (eighth > from && std::lround(eighth * 8) % 2 != 0) stops.push_back(eighth);
    stops.push_back(from + fill);
    std::vector<SpriteNode::Corner> fan;
    for (std::size_t i = 1; i < stops.size(); ++i) {
        fan.push_back(corner({0.5, 0.5}));
        fan.push_back(corner(EdgeAt(stops[i - 1])));
        fan.push_back(corner(EdgeAt(stops[i])));
    }
    node->SetTriangles(fan);
    return node;
}

}  // namespace Tessaryn
