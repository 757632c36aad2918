#include "engine/canvas/CoordinateUtility.h"

#include <algorithm>

#include "engine/canvas/pictures/Picture.h"

namespace Tessaryn {

void CoordinateUtility::SetScreenWidthAndHeight(QSize pixels) {
    ScreenWidth = std::max(pixels.width(), pixels.height());
    ScreenHeight = std::min(pixels.width(), pixels.height());
}

QPointF CoordinateUtility::GetCenter(Node& parent) {
    QRectF all;
    for (Picture* picture : parent.All<Picture>(false)) all |= Node::Of(*picture).Area();
    return all.isNull() ? parent.Place() : all.center();
}

}  // namespace Tessaryn
