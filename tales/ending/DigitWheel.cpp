#include "tales/ending/DigitWheel.h"

#include <cmath>

#include "shell/audio/Sounds.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

namespace {

constexpr int Digits = 10;

/// The digit that stands in the window after so many steps of the wheel.
QString DigitAfter(int steps) {
    return QString::number(((-steps) % Digits + Digits) % Digits);
}

void Turn(Text& lower, Text& upper, double steps) {
    const int whole = int(std::floor(steps));
    const double height = lower.height();
    Text& leaving = whole % 2 ? upper : lower;
    Text& coming = whole % 2 ? lower : upper;
    leaving.setText(DigitAfter(whole));
    coming.setText(DigitAfter(whole + 1));
    leaving.setY(height * (steps - whole));
    coming.setY(height * (steps - whole - 1));
}

}  // namespace

Tween RollDigit(Tweens& tweens, Text& lower, Text& upper, int digit, double seconds) {
    // A 0 takes a full turn.
    const int steps = Digits - digit;
    Turn(lower, upper, 0);
    auto heard = std::make_shared<int>(0);
    auto sound = std::make_shared<AlternatingSound>("DigitRoll", 3);
    return tweens
        .Value(lower, 0, steps, seconds,
               [&lower, &upper, heard, sound](double turned) {
                   Turn(lower, upper, std::max(0.0, turned));
                   if (int(turned) <= *heard) return;
                   *heard = int(turned);
                   sound->Play();
               })
        .Ease(QEasingCurve::OutBack);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
