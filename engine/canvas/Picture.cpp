/*
 * Draws a sprite as coloured triangles in the Qt Quick scene graph. Setters keep a value, ask for
 * a repaint and tell of the change only when it differs. Qt then calls updatePaintNode, which
 * builds the corners anew from the sprite, the area covered and the look. A full picture is a grid
 * whose border strips keep their size; a partly filled one is a fan around the middle, without
 * borders.
 */
#include "engine/canvas/Picture.h"

#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/SpriteNode.h"

namespace Tessaryn {

Picture::Picture(QQuickItem* parent) : QQuickItem(parent) {
    // Without this flag Qt doesn't call updatePaintNode for the item.
    setFlag(ItemHasContents);
}
Picture::~Picture() = default;

void Picture::SetAddress(const QString& next) {
    if (next == address) return;
    Show(Canvas::Current().Art().Get(next));
    // Comes after Show, which puts the sprite's own address, or an empty one, here. So the address
    // asked for is kept even when there is no sprite for it.
    address = next;
}

void Picture::Show(SpriteRef next) {
    if (next == sprite) return;
    sprite = std::move(next);
    address = sprite ? sprite->address : QString();
    // Taking the sprite away leaves the implicit size as it was.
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
    // Clamped before it is compared, so setting 1.5 on a full picture changes nothing.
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

void Picture::SetValue(const QString& name, double value) {
    if (name == QLatin1String("_Brightness"))
        SetBrightness(value);
    else if (name == QLatin1String("_Saturation"))
        SetSaturation(value);
    else if (name == QLatin1String("_Alpha")) {
        // Only the alpha is replaced; the colour of the tint stays. A name not listed here is
        // ignored.
        QColor next = tint;
        next.setAlphaF(float(std::clamp(value, 0.0, 1.0)));
        SetTint(next);
    }
}

void Picture::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    // The corners are in the item's own coordinates, so a mere move needs no new triangles.
    if (now.size() != before.size()) update();
}

QRectF Picture::Covered() const {
    const QRectF whole = boundingRect();
    if (!keepsShape || !sprite || sprite->size.isEmpty()) return whole;
    // A sprite of 100 x 50 in an item of 100 x 100 covers 100 x 50, from y = 25 to 75.
    const QSizeF size = sprite->size.scaled(whole.size(), Qt::KeepAspectRatio);
    return {whole.center() - QPointF(size.width() / 2, size.height() / 2), size};
}

namespace {

/// A line across a picture: where it lies on the area covered and on the sprite, both from 0 to 1.
struct Cut {
    double at;
    double spot;
};

/// The edges, and inside them the lines behind which a border keeps its size.
std::vector<Cut> Cuts(double shown, double native, double before, double after) {
    std::vector<Cut> cuts{{0, 0}};
    // Borders that don't fit shrink together: 20 and 20 on a width of 30 give 0.75, so each takes
    // 15 and they meet at 0.5.
    const double room = std::min(1.0, shown / std::max(1.0, before + after));
    // With borders of 20, a sprite 60 wide shown 100 wide is cut at 0.2 and 0.8, and on the sprite
    // at 1/3 and 2/3: only the middle stretches. A border of 0 adds no cut, hence no empty strip.
    if (before > 0) cuts.push_back({before * room / shown, before / native});
    if (after > 0) cuts.push_back({1 - after * room / shown, 1 - after / native});
    cuts.push_back({1, 1});
    return cuts;
}

/// Where a ray from the middle of the unit square, so many turns clockwise from the top, meets its edge.
QPointF EdgeAt(double turns) {
    const double angle = turns * 2 * M_PI;
    const QPointF way{std::sin(angle), -std::cos(angle)};
    // Dividing by the longer component reaches the edge of the square instead of a circle: 0 turns
    // give (0.5, 0), 0.125 turns give (1, 0), the upper right corner, since y runs down.
    return QPointF(0.5, 0.5) + way * (0.5 / std::max(std::abs(way.x()), std::abs(way.y())));
}

}  // namespace

QSGNode* Picture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!sprite || fill <= 0 || width() <= 0 || height() <= 0) {
        // Whoever returns null instead of the old node has to delete it. Leaving here on an empty
        // size also keeps Cuts from dividing by zero.
        delete old;
        return nullptr;
    }
    auto* node = static_cast<SpriteNode*>(old);
    if (!node) node = new SpriteNode;
    node->SetSprite(*window(), sprite);

    const QRectF area = Covered();
    const QRgb colour = SpriteNode::Premultiplied(tint);
    /// `at` from 0 to 1 on the covered area, `spot` on the sprite.
    const auto corner = [&](QPointF at, QPointF spot) {
        return SpriteNode::Corner{float(area.x() + at.x() * area.width()),
                                  float(area.y() + at.y() * area.height()),
                                  float(spot.x()),
                                  float(spot.y()),
                                  colour,
                                  float(saturation),
                                  float(brightness)};
    };
    std::vector<SpriteNode::Corner> corners;
    const auto triangle = [&](QPointF a, QPointF b, QPointF c) {
        // In the fan the sprite is read mirrored while the place stays, so the filled part still
        // runs clockwise from `fillFrom`.
        for (const QPointF at : {a, b, c}) corners.push_back(corner(at, {mirrored ? 1 - at.x() : at.x(), at.y()}));
    };

    if (fill >= 1) {
        const auto columns = Cuts(area.width(), sprite->size.width(), sprite->border.left(), sprite->border.right());
        const auto rows = Cuts(area.height(), sprite->size.height(), sprite->border.top(), sprite->border.bottom());
        for (std::size_t row = 1; row < rows.size(); ++row)
            for (std::size_t column = 1; column < columns.size(); ++column) {
                const Cut left = columns[column - 1], right = columns[column];
                const Cut top = rows[row - 1], bottom = rows[row];
                const auto at = [&](Cut x, Cut y) {
                    // In the grid the place is mirrored instead, so that each border goes along
                    // with its side of the sprite: a cut at 0.2 lands at 0.8.
                    return corner({mirrored ? 1 - x.at : x.at, y.at}, {x.spot, y.spot});
                };
                for (const auto& one : {at(left, top), at(right, top), at(left, bottom), at(left, bottom),
                                        at(right, top), at(right, bottom)})
                    corners.push_back(one);
            }
        node->SetTriangles(corners);
        return node;
    }
    // A fan around the middle, with a blade at each corner of the square that it passes.
    const double from = fillFrom / 360;
    // Counted in whole turns. From 0 with a fill of 0.25 the stops are 0, 0.125 and 0.25: two
    // blades that meet at the upper right corner.
    std::vector<double> stops{from};
    // The odd eighths of a turn are the corners of the square; one blade across such a corner
    // would cut it off. The remainder is compared with 0, not 1, because it is -1 for a negative
    // start.
    for (double eighth = std::floor(from * 8) / 8; eighth < from + fill; eighth += 0.125)
        if (eighth > from && std::lround(eighth * 8) % 2 != 0) stops.push_back(eighth);
    stops.push_back(from + fill);
    for (std::size_t i = 1; i < stops.size(); ++i) triangle({0.5, 0.5}, EdgeAt(stops[i - 1]), EdgeAt(stops[i]));
    node->SetTriangles(corners);
    return node;
}

}  // namespace Tessaryn
