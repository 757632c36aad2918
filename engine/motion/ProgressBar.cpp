#include "engine/motion/ProgressBar.h"

#include <QEasingCurve>
#include <algorithm>
#include <cmath>

namespace Tessaryn {

namespace {
constexpr double TrailWaits = 0.35;  // seconds after the bar has begun to fall
constexpr double TrailSpeed = 0.9;   // of the whole bar, a second
}  // namespace

QString ProgressBar::Text() const {
    return QString::number(std::lround(fraction * multiplier)) + suffix;
}

void ProgressBar::SetMultiplier(double next) {
    multiplier = next;
    Q_EMIT moved();
}

void ProgressBar::SetSuffix(const QString& next) {
    suffix = next;
    Q_EMIT moved();
}

void ProgressBar::Set(double next) {
    fraction = trail = from = to = std::max(next, 0.0);
    moving = false;
    motion.End();
    Q_EMIT moved();
}

void ProgressBar::MoveTo(double next) {
    next = std::max(next, 0.0);
    if (next == to) return;
    from = fraction;
    to = next;
    moving = true;
    begun = Loop().Frame();
    motion = Loop().EveryMotion([this] { Step(); });
    if (to < from) decreaseStarts();
}

void ProgressBar::Step() {
    const double passed = double(Loop().Frame() - begun) * FrameLoop::StepSeconds;
    const double share = seconds > 0 ? std::min(1.0, passed / seconds) : 1;
    fraction = share >= 1 ? to : from + (to - from) * QEasingCurve(QEasingCurve::OutQuad).valueForProgress(share);
    if (passed > TrailWaits) trail -= TrailSpeed * FrameLoop::StepSeconds;
    trail = std::max(trail, fraction);
    const bool arrives = moving && share >= 1 && passed > 0;
    if (arrives) moving = false;
    if (!moving && trail == fraction) motion.End();
    Q_EMIT moved();
    if (arrives) (to < from ? decreaseStops : increaseStops)();
}

}  // namespace Tessaryn
