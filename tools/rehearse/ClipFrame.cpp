#include "tools/rehearse/ClipFrame.h"

#include <QtQml>

namespace Tessaryn {

const ClipLibrary* ClipFrame::library = nullptr;

void ClipFrame::Register(const ClipLibrary& clips) {
    library = &clips;
    qmlRegisterType<ClipFrame>("Oathvane.Canvas", 1, 0, "ClipFrame");
}

double ClipFrame::Reach() const {
    const ClipRef found = library->Find(clip);
    return found ? found->Reach() : 1;
}

void ClipFrame::componentComplete() {
    QQuickItem::componentComplete();
    const ClipRef found = library->Find(clip);
    ClipView* view = found ? found->MakeView() : nullptr;
    if (!view) return qWarning("there is no clip %s", qPrintable(clip));
    view->setParentItem(this);
    view->setSize(size());
    view->SetMirrored(mirrored);
    view->Show(*found, frame < 0 ? found->FrameCount() + frame : frame);
}

}  // namespace Tessaryn
