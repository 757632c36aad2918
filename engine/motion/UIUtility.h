#pragma once
#include "engine/canvas/PhysicUtility.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/motion/Tweens.h"

/// Places and sizes of widgets. A widget's world point is a canvas point, y up; its own space counts from its pivot.
namespace Tessaryn::UIUtility {

using PhysicUtility::CalculateCubicBezierPoint;

/// Its pivot stays where it is.
void SetRectTransformSize(Node& widget, QSizeF newSize);

/// A point near two corners of the rectangle between start and end, towards which a curve can bend.
QPointF GetMidPositon(QVector3D start, QVector3D end);

/// Its middle, wherever its pivot is.
QPointF GetWidgetWorldPoint(const Node& widget);
QPointF GetWorldPointInWidget(const Node& widget, QPointF worldPoint);

/// Scrolls until the target is in the middle, as far as the area reaches. It stays as it is when all of its content
/// fits.
void CenterOnItem(Tweens& tweens, ScrollArea& area, const Node& target, double seconds,
                  std::function<void()> callback = nullptr);

}  // namespace Tessaryn::UIUtility
