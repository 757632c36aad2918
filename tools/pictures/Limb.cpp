#include "tools/pictures/Limb.h"

#include <QPolygonF>
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/kernel/Log.h"

namespace Tessaryn::Painting {

namespace {

constexpr int Corners = 40;  // of the circle round a joint

/// The skin that lies tightly round all points.
QPolygonF Hull(QPolygonF points) {
    std::sort(points.begin(), points.end(),
              [](QPointF a, QPointF b) { return std::pair(a.x(), a.y()) < std::pair(b.x(), b.y()); });
    QPolygonF hull;
    const auto turnsBack = [&](QPointF next) {
        const QPointF a = hull[hull.size() - 2], b = hull.back();
        return (b.x() - a.x()) * (next.y() - a.y()) - (b.y() - a.y()) * (next.x() - a.x()) <= 0;
    };
    const auto add = [&](QPointF point, qsizetype least) {
        while (hull.size() >= least && turnsBack(point)) hull.pop_back();
        hull << point;
    };
    for (const QPointF point : points) add(point, 2);
    const qsizetype back = hull.size() + 1;
    for (auto point = points.rbegin() + 1; point != points.rend(); ++point) add(*point, back);
    return hull;
}

}  // namespace

QPainterPath Limb(const std::vector<double>& joints) {
    if (joints.size() < 6 || joints.size() % 3 != 0) throw Fault("a limb is [x, y, width, x, y, width, …]");
    QPainterPath limb;
    limb.setFillRule(Qt::WindingFill);
    for (std::size_t i = 0; i + 5 < joints.size(); i += 3) {
        QPolygonF points;
        for (const std::size_t at : {i, i + 3}) {
            for (int corner = 0; corner < Corners; ++corner) {
                const double turn = 2 * std::numbers::pi * corner / Corners, reach = joints[at + 2] / 2;
                points << QPointF(joints[at] + reach * std::cos(turn), joints[at + 1] + reach * std::sin(turn));
            }
        }
        limb.addPolygon(Hull(std::move(points)));
        limb.closeSubpath();
    }
    return limb;
}

}  // namespace Tessaryn::Painting
