#include "engine/motion/UIUtility.h"

namespace Tessaryn::UIUtility {

void SetRectTransformSize(Node& widget, QSizeF newSize) {
    const QPointF pivot = widget.Place();
    widget.Item().setSize(newSize);
    widget.SetPlace(pivot);
}

QPointF GetMidPositon(QVector3D start, QVector3D end) {
    constexpr double Share = 0.15;
    return {end.x() + Share * (start.x() - end.x()), start.y() + Share * (end.y() - start.y())};
}

QPointF GetWidgetWorldPoint(const Node& widget) {
    return widget.Area().center();
}

QPointF GetWorldPointInWidget(const Node& widget, QPointF worldPoint) {
    const QPointF way = widget.PointInside(worldPoint) - widget.Item().transformOriginPoint();
    return {way.x(), -way.y()};
}

void CenterOnItem(Tweens& tweens, ScrollArea& area, const Node& target, double seconds,
                  std::function<void()> callback) {
    const Node& view = Node::Of(area);
    const auto inView = [&view](const Node& widget) {
        return GetWorldPointInWidget(view, GetWidgetWorldPoint(widget));
    };
    const QPointF way = inView(view) - inView(target);
    double share = area.Share();
    // Its share grows to the right and downwards.
    if (area.CanScroll()) share += (area.IsHorizontal() ? -way.x() : way.y()) / area.Overhang();
    Tween scroll = tweens.Number(area, "share", std::clamp(share, 0.0, 1.0), seconds);
    if (callback) scroll.OnEnd(std::move(callback));
}

}  // namespace Tessaryn::UIUtility
