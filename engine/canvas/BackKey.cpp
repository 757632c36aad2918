#include "engine/canvas/BackKey.h"

#include <QKeyEvent>
#include <QQuickWindow>

#include "engine/canvas/widgets/Buttons.h"

namespace Tessaryn {

void BackKey::Enabled() {
    Canvas::Current().Window().installEventFilter(this);  // before those that are there
}

void BackKey::Disabled() {
    Canvas::Current().Window().removeEventFilter(this);
}

bool BackKey::eventFilter(QObject*, QEvent* event) {
    if (event->type() != QEvent::KeyPress) return false;
    const auto& key = static_cast<const QKeyEvent&>(*event);
    if (key.key() != Qt::Key_Escape && key.key() != Qt::Key_Back) return false;
    return key.isAutoRepeat() || !Beside<Button>() || Press();
}

bool BackKey::Press() const {
    const Canvas& canvas = Canvas::Current();
    PointerRouter& finger = canvas.Pointer();
    if (!Beside<Button>()->IsInteractable() || finger.TouchCount() > 0) return false;
    const QRectF area = Here().Area() & QRectF({0, 0}, canvas.Size());
    // What lies behind a panel and closes it can only be reached at its edges.
    for (const double part : {0.5, 0.01, 0.99}) {
        const QPointF place = area.topLeft() + part * QPointF(area.width(), area.height());
        if (finger.ListenerAt(place) != &Here()) continue;
        finger.Press(place);
        finger.Release();
        return true;
    }
    return false;
}

}  // namespace Tessaryn
