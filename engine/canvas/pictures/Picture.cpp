#include "engine/canvas/pictures/Picture.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_map>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/pictures/SpriteNode.h"

namespace Tessaryn {

Picture::Picture(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
}
Picture::~Picture() = default;

void Picture::SetAddress(const QString& next) {
    if (next == address) return;
    Show(Canvas::Current().Art().Get(next));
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
    if (next == tint) return;
    Change(tint, next);
    Q_EMIT tintChanged();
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

void Picture::SetValue(const QString& name, double value) {
    static const std::unordered_map<QString, double& (*)(Picture&)> values{
        {QStringLiteral("_Saturation"), [](Picture& me) -> double& { return me.saturation; }},
        {QStringLiteral("_Brightness"), [](Picture& me) -> double& { return me.brightness; }},
        {QStringLiteral("_Alpha"), [](Picture& me) -> double& { return me.alpha; }},
        {QStringLiteral("_LeftPos"), [](Picture& me) -> double& { return me.hiddenUntil; }},
        {QStringLiteral("_RightPos"), [](Picture& me) -> double& { return me.wholeFrom; }},
        {QStringLiteral("_LXPos"), [](Picture& me) -> double& { return me.fadeLeft; }},
        {QStringLiteral("_RXPos"), [](Picture& me) -> double& { return me.fadeRight; }},
        {QStringLiteral("_BYPos"), [](Picture& me) -> double& { return me.fadeBottom; }},
        {QStringLiteral("_HYPos"), [](Picture& me) -> double& { return me.fadeTop; }},
    };
    if (const auto found = values.find(name); found != values.end()) Change(found->second(*this), value);
}

void Picture::SetMaterial(const MaterialRef& next) {
    saturation = brightness = alpha = 1;
    hiddenUntil = wholeFrom = fadeLeft = fadeRight = fadeBottom = fadeTop = 0;
    if (next)
        for (const auto& [name, value] : next->values) SetValue(name, value);
    update();
    Q_EMIT lookChanged();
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

// ---------------------------------------------------------------- drawing

namespace {

/// How a sprite is spread along one side of a picture: its borders keep their size, what lies between is stretched.
/// Everything is a share: of the side, and of the sprite.
class Spread {
public:
    Spread(double side, double native, double before, double after) {
        const double room = std::min(1.0, side / std::max(1.0, before + after));
        first = {before * room / side, before / native};
        last = {1 - after * room / side, 1 - after / native};
    }
    double SpotAt(double at) const {
        if (at < first.at) return at * first.spot / first.at;
        if (at > last.at) return 1 - (1 - at) * (1 - last.spot) / (1 - last.at);
        return last.at > first.at ? first.spot + (at - first.at) * (last.spot - first.spot) / (last.at - first.at)
                                  : first.spot;
    }
    /// Where the picture must be cut for it.
    std::array<double, 2> Cuts() const { return {first.at, last.at}; }

private:
    struct Line {
        double at, spot;
    };
    Line first, last;
};

std::vector<double> Sorted(std::initializer_list<double> cuts) {
    std::vector<double> sorted{0, 1};
    for (const double cut : cuts)
        if (cut > 0 && cut < 1) sorted.push_back(cut);
    std::sort(sorted.begin(), sorted.end());
    sorted.erase(std::unique(sorted.begin(), sorted.end()), sorted.end());
    return sorted;
}

/// From 0 at `from` to 1 at `to`; 1 everywhere when there is nothing between them.
double Ramp(double from, double to, double at) {
    return to > from ? std::clamp((at - from) / (to - from), 0.0, 1.0) : 1;
}

/// Where a ray from the middle of the unit square, so many turns clockwise from the top, meets its edge.
QPointF EdgeAt(double turns) {
    const double angle = turns * 2 * M_PI;
    const QPointF way{std::sin(angle), -std::cos(angle)};
    return QPointF(0.5, 0.5) + way * (0.5 / std::max(std::abs(way.x()), std::abs(way.y())));
}

}  // namespace

double Picture::SeenAt(QPointF at) const {
    const double fromSide = std::min(at.x(), 1 - at.x());
    return alpha * Ramp(hiddenUntil, wholeFrom, fromSide) * Ramp(0, fadeLeft, at.x()) * Ramp(0, fadeRight, 1 - at.x()) *
           Ramp(0, fadeTop, at.y()) * Ramp(0, fadeBottom, 1 - at.y());
}

QSGNode* Picture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!sprite || fill <= 0 || alpha <= 0 || width() <= 0 || height() <= 0) {
        delete old;
        return nullptr;
    }
    auto* node = static_cast<SpriteNode*>(old);
    if (!node) node = new SpriteNode;
    node->SetSprite(*window(), sprite);

    const QRectF area = Covered();
    const QMarginsF& border = sprite->border;
    const Spread across(area.width(), sprite->size.width(), border.left(), border.right());
    const Spread down(area.height(), sprite->size.height(), border.top(), border.bottom());
    std::vector<SpriteNode::Corner> corners;
    const auto add = [&](double x, double y) {
        corners.push_back({float(area.x() + x * area.width()), float(area.y() + y * area.height()),
                           float(across.SpotAt(mirrored ? 1 - x : x)), float(down.SpotAt(y)),
                           SpriteNode::Premultiplied(tint, SeenAt({x, y})), float(saturation), float(brightness)});
    };

    if (fill >= 1) {
        const auto [left, right] = across.Cuts();
        const auto [top, bottom] = down.Cuts();
        const auto columns = Sorted({mirrored ? 1 - left : left, mirrored ? 1 - right : right, hiddenUntil, wholeFrom,
                                     1 - hiddenUntil, 1 - wholeFrom, fadeLeft, 1 - fadeRight});
        const auto rows = Sorted({top, bottom, fadeTop, 1 - fadeBottom});
        for (std::size_t row = 1; row < rows.size(); ++row)
            for (std::size_t column = 1; column < columns.size(); ++column) {
                const double x1 = columns[column - 1], x2 = columns[column], y1 = rows[row - 1], y2 = rows[row];
                add(x1, y1), add(x2, y1), add(x1, y2);
                add(x1, y2), add(x2, y1), add(x2, y2);
            }
    } else {
        // A fan around the middle, with a blade at each corner of the square that it passes.
        const double from = fillFrom / 360;
        std::vector<double> stops{from};
        for (double eighth = std::ceil(from * 8); eighth < (from + fill) * 8; ++eighth)
            if (std::lround(eighth) % 2 != 0) stops.push_back(eighth / 8);
        stops.push_back(from + fill);
        for (std::size_t i = 1; i < stops.size(); ++i) {
            const QPointF first = EdgeAt(stops[i - 1]), second = EdgeAt(stops[i]);
            add(0.5, 0.5), add(first.x(), first.y()), add(second.x(), second.y());
        }
    }
    node->SetTriangles(corners);
    return node;
}

}  // namespace Tessaryn
