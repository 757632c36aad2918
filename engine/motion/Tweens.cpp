#include "engine/motion/Tweens.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Blend.h"
#include "engine/motion/Motion.h"

namespace Tessaryn {

using Detail::Motion;
using Detail::TimeLine;
using Detail::ValueChange;

// ---------------------------------------------------------------- handles

Tween& Tween::Ease(QEasingCurve::Type easing) {
    if (motion) motion->easing = easing;
    return *this;
}
Tween& Tween::After(double seconds) {
    if (motion) motion->delay = seconds;
    return *this;
}
Tween& Tween::Repeat(int times, bool andBack) {
    if (!motion) return *this;
    motion->times = times;
    motion->andBack = andBack;
    return *this;
}
Tween& Tween::OnEnd(std::function<void()> handler) {
    if (motion) motion->ends.push_back(std::move(handler));
    return *this;
}
bool Tween::IsRunning() const {
    return motion && !motion->IsOver();
}
void Tween::SetPaused(bool on) {
    if (motion) motion->paused = on;
}
void Tween::Kill() {
    if (motion) motion->Kill();
}
void Tween::KillAtEnd() {
    if (motion) motion->JumpToEnd(false);
}
void Tween::Complete() {
    if (motion) motion->JumpToEnd(true);
}

namespace {
TimeLine& LineOf(const std::shared_ptr<Motion>& motion) {
    if (!motion) throw Fault(QStringLiteral("a sequence comes from Tweens::Row"));
    return static_cast<TimeLine&>(*motion);
}
}  // namespace

Sequence& Sequence::Then(const Tween& step) {
    return At(LineOf(motion).end, step);
}
Sequence& Sequence::With(const Tween& step) {
    return At(LineOf(motion).lastStart, step);
}
Sequence& Sequence::At(double seconds, const Tween& step) {
    if (step.motion) LineOf(motion).Add(seconds, step.motion);
    return *this;
}
Sequence& Sequence::ThenWait(double seconds) {
    LineOf(motion).end += seconds;
    return *this;
}
Sequence& Sequence::ThenCall(std::function<void()> action) {
    return CallAt(LineOf(motion).end, std::move(action));
}
Sequence& Sequence::CallAt(double seconds, std::function<void()> action) {
    LineOf(motion).Add(seconds, std::move(action));
    return *this;
}

// ---------------------------------------------------------------- running

Tweens::Tweens(FrameLoop& loop) : loop(loop) {
    steps = loop.EveryMotion([this] { Step(); });
}

Tweens::~Tweens() {
    KillAll();
}

Tween Tweens::Start(std::shared_ptr<Motion> motion) {
    motion->born = loop.Frame();
    running.push_back(motion);
    return Tween(std::move(motion));
}

void Tweens::Step() {
    const auto now = running;
    for (const auto& motion : now) {
        if (motion->owned || motion->paused || motion->born == loop.Frame()) continue;
        motion->time += FrameLoop::StepSeconds;
        Guarded("tween", [&] { motion->GoTo(motion->time); });
    }
    std::erase_if(running, [](const auto& motion) { return motion->owned || motion->IsOver(); });
}

void Tweens::KillAll() {
    for (const auto& motion : std::exchange(running, {})) motion->Kill();
}

void Tweens::KillOf(const QObject& what) {
    const auto now = running;
    for (const auto& motion : now)
        if (const auto* change = dynamic_cast<const ValueChange*>(motion.get()); change && change->Object() == &what)
            motion->Kill();
}

Sequence Tweens::Row() {
    const auto line = std::make_shared<TimeLine>();
    Start(line);
    return Sequence(line);
}

// ---------------------------------------------------------------- what can change

namespace {
double Between(double from, double to, double share) {
    return from + (to - from) * share;
}
QPointF Between(QPointF from, QPointF to, double share) {
    return from + (to - from) * share;
}
QColor Between(const QColor& from, const QColor& to, double share) {
    return Blend(from, to, share).value<QColor>();
}
}  // namespace

template <class Amount, class Read, class Write>
Tween Tweens::Change(QObject& what, Amount to, double seconds, Read read, Write write) {
    const auto change = std::make_shared<ValueChange>(what, seconds);
    const auto from = std::make_shared<Amount>(to);
    change->begin = [from, read] { *from = read(); };
    // The last value is written as it was given, not as a sum of parts.
    change->show = [from, to, write](double share) { write(share == 1 ? to : Between(*from, to, share)); };
    return Start(change);
}

Tween Tweens::Move(Node& what, QPointF canvasPlace, double seconds) {
    return Change(
        what, canvasPlace, seconds, [&] { return what.Place(); }, [&](QPointF at) { what.SetPlace(at); });
}
Tween Tweens::MoveLocal(Node& what, QPointF localPlace, double seconds) {
    return Change(
        what, localPlace, seconds, [&] { return what.LocalPlace(); }, [&](QPointF at) { what.SetLocalPlace(at); });
}
Tween Tweens::Shift(Node& what, QPointF shift, double seconds) {
    return Change(
        what, shift, seconds, [&] { return what.Shift(); }, [&](QPointF by) { what.SetShift(by); });
}
Tween Tweens::MoveInWorld(Node& what, QPointF worldPlace, double seconds) {
    return Change(
        what, worldPlace, seconds, [&] { return World::PlaceOf(what.Item()); },
        [&](QPointF at) { World::SetPlace(what.Item(), at); });
}
Tween Tweens::Scale(Node& what, double scale, double seconds) {
    return Change(
        what, scale, seconds, [&] { return what.Scale(); }, [&](double to) { what.SetScale(to); });
}
Tween Tweens::Turn(Node& what, double degrees, double seconds) {
    return Change(
        what, degrees, seconds, [&] { return what.Turn(); }, [&](double to) { what.SetTurn(to); });
}
Tween Tweens::Fade(Node& what, double opacity, double seconds) {
    return Change(
        what, opacity, seconds, [&] { return what.Item().opacity(); },
        [&](double to) { what.Item().setOpacity(std::clamp(to, 0.0, 1.0)); });
}
Tween Tweens::Number(QObject& what, const char* property, double to, double seconds) {
    return Change(
        what, to, seconds, [&what, property] { return what.property(property).toDouble(); },
        [&what, property](double now) { what.setProperty(property, now); });
}
Tween Tweens::Colour(QObject& what, const char* property, const QColor& to, double seconds) {
    return Change(
        what, to, seconds, [&what, property] { return what.property(property).value<QColor>(); },
        [&what, property](const QColor& now) { what.setProperty(property, now); });
}
Tween Tweens::Value(QObject& owner, double from, double to, double seconds, std::function<void(double)> write) {
    return Change(
        owner, to, seconds, [from] { return from; }, std::move(write));
}

// ---------------------------------------------------------------- shakes

namespace {

/// Where something is that swings from one turning point to the next, when so much of the time has passed.
QPointF SwingAt(const std::vector<QPointF>& turns, double share) {
    const double along = share * double(turns.size());
    const auto swing = std::min(std::size_t(along), turns.size() - 1);
    const double left = 1 - std::min(1.0, along - double(swing));
    return Between(swing == 0 ? QPointF() : turns[swing - 1], turns[swing], 1 - left * left);
}

double MeasureAround(const QQuickItem& item) {
    for (const QQuickItem* at = item.parentItem(); at; at = at->parentItem())
        if (qobject_cast<const World*>(at)) return World::UnitsPerWorldUnit;
    return 1;
}

int SwingsIn(double seconds, int vibrations) {
    return std::max(2, int(vibrations * seconds + 0.5));
}

}  // namespace

std::vector<QPointF> Tweens::Turns(QPointF strength, double seconds, int vibrations, double randomness, bool fadesOut) {
    const int count = SwingsIn(seconds, vibrations);
    double angle = std::atan2(strength.y(), strength.x());
    if (randomness > 0) angle += random.Unit() * 2 * M_PI;
    std::vector<QPointF> turns;
    for (int i = 0; i < count - 1; ++i) {
        const double far = std::hypot(strength.x(), strength.y()) * (fadesOut ? 1 - double(i) / count : 1);
        turns.emplace_back(std::cos(angle) * far, std::sin(angle) * far);
        angle += M_PI + (2 * random.Unit() - 1) * randomness * M_PI / 180;
    }
    turns.emplace_back();
    return turns;
}

Tween Tweens::Swing(Node& what, std::vector<QPointF> turns, double seconds) {
    const auto change = std::make_shared<ValueChange>(what, seconds);
    const auto now = std::make_shared<QPointF>();
    const double measure = MeasureAround(what.Item());
    const auto go = [&what, now, measure](QPointF next) { what.Tremble((next - std::exchange(*now, next)) * measure); };
    change->show = [go, turns = std::move(turns)](double share) { go(SwingAt(turns, share)); };
    change->leave = [go] { go({}); };
    return Start(change).Ease(QEasingCurve::Linear);
}

Tween Tweens::Shake(Node& what, QPointF strength, double seconds, int vibrations, double randomness, bool fadesOut) {
    return Swing(what, Turns(strength, seconds, vibrations, randomness, fadesOut), seconds);
}

Tween Tweens::Punch(Node& what, QPointF push, double seconds, int vibrations, double elasticity) {
    const int count = SwingsIn(seconds, vibrations);
    std::vector<QPointF> turns;
    for (int i = 0; i < count - 1; ++i)
        turns.push_back(push * (1 - double(i) / count) * (i % 2 == 0 ? 1 : -elasticity));
    turns.emplace_back();
    return Swing(what, std::move(turns), seconds);
}

Tween Tweens::Shake(Camera& camera) {
    const auto turns = Turns({0.1, 0}, 0.3, 10, 90, true);
    const QVector3D from = camera.Position();
    const auto change = std::make_shared<ValueChange>(camera, 0.3);
    change->show = [&camera, from, turns](double share) {
        const QPointF by = SwingAt(turns, share);
        camera.SetPosition(from + QVector3D(float(by.x()), float(by.y()), 0));
    };
    change->leave = [&camera] { camera.SetPosition(Camera::Rest); };
    return Start(change).Ease(QEasingCurve::Linear);
}

}  // namespace Tessaryn
