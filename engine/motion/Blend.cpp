#include "engine/motion/Blend.h"

#include <QColor>
#include <QPointF>
#include <algorithm>

namespace Tessaryn {

QVariant Blend(const QVariant& from, const QVariant& to, double share) {
    if (share == 0) return from;
    if (share == 1) return to;
    const auto number = [share](double a, double b) { return a + (b - a) * share; };
    if (to.typeId() == QMetaType::QPointF) {
        const QPointF a = from.toPointF(), b = to.toPointF();
        return QPointF(number(a.x(), b.x()), number(a.y(), b.y()));
    }
    if (to.typeId() == QMetaType::QColor || to.typeId() == QMetaType::QString) {
        const QColor a = from.value<QColor>(), b = to.value<QColor>();
        const auto part = [&](float a, float b) { return std::clamp(float(number(a, b)), 0.0F, 1.0F); };
        return QColor::fromRgbF(part(a.redF(), b.redF()), part(a.greenF(), b.greenF()), part(a.blueF(), b.blueF()),
                                part(a.alphaF(), b.alphaF()));
    }
    return number(from.toDouble(), to.toDouble());
}

}  // namespace Tessaryn
