#include "cards/face/PointerAdapters.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
/// A handler may replace itself while it runs.
void Raise(std::function<void()> action) {
    if (action) action();
}
}  // namespace

void BtnPointerUltity::PointerPress() {
    isClick = isEnter = true;
    Raise(OnChoosed);
}

void BtnPointerUltity::PointerRelease() {
    if (isEnter) isClick = false;
    Raise(OnCanceled);
}

void BtnPointerUltity::PointerEnter() {
    isEnter = true;
    Raise(OnEnter);
}

void BtnPointerUltity::PointerExit() {
    const bool leftPressed = std::exchange(isClick, false);
    isEnter = false;
    if (leftPressed) Raise(OnClickAndExit);
    Raise(OnExit);
}

void DragUnit::EachFrame() {
    if (!IsDraging) return;
    const PointerRouter& pointer = Canvas::Current().Pointer();
    // The card from which it comes may have gone, and then nobody tells that the finger has lifted.
    if (pointer.TouchCount() == 0) return OnReleasedMouse();
    Object().SetPlace(pointer.Place());
}

void DragUnit::OnReleasedMouse() {
    IsDraging = false;
    Raise(OnReleasedPointer);
    if (SRect) SRect->SetHorizontal(true);
    UiCard = SelectCard = nullptr;
    Object().SetPlace({-2000, -2000});
}

void CardEvents::PointerPress() {
    isClick = true;
    isPress = false;
    Wait();
}

void CardEvents::Wait() {
    // A press of just that length is still a tap.
    waiting = Loop().After(interval + FrameLoop::StepSeconds, [this] {
        isPress = true;
        if (!invokeOnce) Wait();
        SetHeld(true);
        Raise(OnPress);
    });
}

void CardEvents::LetGo() {
    waiting.End();
    SetHeld(false);
}

void CardEvents::SetHeld(bool on) {
    if (std::exchange(isHeld, on) != on) Q_EMIT heldChanged();
}

void CardEvents::PointerClick() {
    // The click comes before the release: a long press is no tap. Where it would do nothing, it is a slow click.
    if (!std::exchange(isPress, false) || !OnPress) Raise(OnClick);
}

void CardEvents::PointerRelease() {
    isClick = isPress = false;
    LetGo();
}

void CardEvents::PointerExit() {
    LetGo();
    if (std::exchange(isClick, false)) Raise(OnClickAndExit);
}

void CardEvents::PointerDragEnd() {
    if (dragUnit) dragUnit->OnReleasedMouse();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
