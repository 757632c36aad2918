#include "battle/screens/cards/PointerAdapters.h"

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

void CardEvents::PointerPress() {
    isClick = true;
    isPress = false;
    Wait();
}

void CardEvents::Wait() {
    waiting = Loop().After(interval, [this] {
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
    // The click comes before the release: a long press is no tap.
    if (!std::exchange(isPress, false)) Raise(OnClick);
}

void CardEvents::PointerRelease() {
    isClick = isPress = false;
    LetGo();
}

void CardEvents::PointerExit() {
    LetGo();
    if (std::exchange(isClick, false)) Raise(OnClickAndExit);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
