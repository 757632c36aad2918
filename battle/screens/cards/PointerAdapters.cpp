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
    held = Loop().After(interval, [this] {
        isPress = true;
        if (!invokeOnce) Wait();
        Raise(OnPress);
    });
}

void CardEvents::PointerClick() {
    // The click comes before the release: a long press is no tap.
    if (!std::exchange(isPress, false)) Raise(OnClick);
}

void CardEvents::PointerRelease() {
    isClick = isPress = false;
    held.End();
}

void CardEvents::PointerExit() {
    held.End();
    if (std::exchange(isClick, false)) Raise(OnClickAndExit);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
