#pragma once
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// A digit that rolls in like the wheel of a counter, downwards from 0 over 9, swings a little too far and settles. Two
/// texts take turns: while one leaves the window, the other comes in from above.
///
/// The window is as high as a text, and cuts off what is outside it.
Tween RollDigit(Tweens& tweens, Text& lower, Text& upper, int digit, double seconds);

}  // namespace Tessaryn::Oathvane::Game::Project::UI
