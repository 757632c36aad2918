#include "campaign/camp/formation/PointerUltity.h"

namespace Tessaryn::Oathvane::Game::World::Components {

namespace {
/// A handler may replace itself while it runs.
void Raise(std::function<void()> action) {
    if (action) action();
}
}  // namespace

void PointerUltity::PointerPress() {
    isClick = isEnter = true;
    Raise(OnChoosed);
}

void PointerUltity::PointerRelease() {
    if (!isEnter) return;
    isClick = false;
    Raise(OnCanceled);
}

void PointerUltity::PointerEnter() {
    isEnter = true;
    Raise(OnEnter);
}

void PointerUltity::PointerExit() {
    const bool leftPressed = std::exchange(isClick, false);
    isEnter = false;
    if (leftPressed) Raise(OnClickAndExit);
    Raise(OnExit);
}

void PointerUltity::PointerDragEnd() {
    if (dragUnit) dragUnit->OnReleasedMouse();
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
