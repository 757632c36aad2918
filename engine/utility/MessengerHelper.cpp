#include "engine/utility/MessengerHelper.h"

#include "engine/canvas/Canvas.h"

namespace Tessaryn {

void MessengerHelper::Make(Canvas& canvas) {
    auto* object = new QQuickItem(&canvas.App());
    object->setObjectName(QStringLiteral("MessengerHelper"));
    (new MessengerHelper(object))->JoinTo(Node::Of(*object));
}

}  // namespace Tessaryn
