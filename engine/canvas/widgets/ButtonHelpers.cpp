#include "engine/canvas/widgets/ButtonHelpers.h"

#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"

namespace Tessaryn {

void ButtonPress::Wait() {
    // The next tick counts from the moment this one was due.
    timer = Loop().After(0.1, [this] {
        Wait();
        Q_EMIT buttonPressEvent();
        repeats();
    });
}

void BtnEffect::Started() {
    icon = Here().Find("Icon");
}

void BtnEffect::PointerPress() {
    if (!icon || lowered) return;
    lowered = true;
    icon->SetShift(icon->Shift() - iconLower);
    if (auto* picture = icon->As<Picture>()) picture->SetTint(QColor::fromHsvF(0, 0, float(iconLightness)));
}

void BtnEffect::PointerRelease() {
    if (!icon || !lowered) return;
    lowered = false;
    icon->SetShift(icon->Shift() + iconLower);
    if (auto* picture = icon->As<Picture>()) picture->SetTint(Qt::white);
}

void MMEventMono::Started() {
    if (auto* button = Beside<Button>()) click = button->OnClick([this] { Canvas::Current().Events().Raise(message); });
}

void MonoDataExtension::SetButtonClick(std::function<void(MonoDataExtension&)> callback) {
    if (auto* button = Object().As<Button>())
        button->SetClick([this, callback = std::move(callback)] { callback(*this); });
}

}  // namespace Tessaryn
