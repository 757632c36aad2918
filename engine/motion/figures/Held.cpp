#include "engine/motion/figures/Held.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Tessaryn {

namespace {

constexpr QPointF Ground{256, 500};  // round which the whole figure turns
constexpr double Dent = 8;           // what lies on the ground seems to lie in it a little
constexpr int CurveSteps = 8;
constexpr double Elbow = 26, Knee = 20;  // how softly limbs bend

double Dot(QPointF a, QPointF b) {
    return QPointF::dotProduct(a, b);
}
double Length(QPointF a) {
    return std::hypot(a.x(), a.y());
}
QPointF Unit(QPointF a) {
    return a / std::max(0.01, Length(a));
}
QPointF Across(QPointF along) {
    return {-along.y(), along.x()};
}
/// Degrees from up, forward (clockwise on the screen).
double Direction(QPointF a) {
    return std::atan2(a.x(), -a.y()) * 180 / std::numbers::pi;
}
QPointF Turned(QPointF a, double degrees) {
    const double angle = degrees * std::numbers::pi / 180, c = std::cos(angle), s = std::sin(angle);
    return {a.x() * c - a.y() * s, a.x() * s + a.y() * c};
}
QPointF TurnedRound(QPointF a, QPointF middle, double degrees) {
    return degrees == 0 ? a : middle + Turned(a - middle, degrees);
}
/// The same direction, from -180 to 180.
double Nearest(double degrees) {
    return std::remainder(degrees, 360);
}
/// How far a place beyond the middle of a limb goes with its outer half.
double Beyond(QPointF place, const Piece& limb, double softness) {
    const QPointF along = Unit(Unit(limb.middle - limb.joint) + Unit(limb.tip - limb.middle));
    const double share = std::clamp(Dot(place - limb.middle, along) / (2 * softness) + 0.5, 0.0, 1.0);
    return share * share * (3 - 2 * share);
}
/// Longer (or shorter) along its axis.
QPointF Stretched(QPointF place, const Piece& piece, double tall) {
    const QPointF along = Unit(piece.tip - piece.joint);
    return place + along * (Dot(place - piece.joint, along) * (tall - 1));
}

/// Where the line of a pole begins and ends.
std::array<QPointF, 2> EndsOf(const Piece& pole) {
    const QPointF along = Unit(pole.tip - pole.joint);
    const QRectF& cell = pole.cell;
    double from = -1e9, to = 1e9;
    const auto clip = [&](double at, double step, double least, double most) {
        if (std::abs(step) < 0.01) return;
        const auto [first, last] = std::minmax({(least - at) / step, (most - at) / step});
        from = std::max(from, first);
        to = std::min(to, last);
    };
    clip(pole.joint.x(), along.x(), cell.left(), cell.right());
    clip(pole.joint.y(), along.y(), cell.top(), cell.bottom());
    return {pole.joint + along * from, pole.joint + along * to};
}

}  // namespace

Held::Held(const Puppet& puppet, const Pose& pose, const Held* before)
    : puppet(puppet), base(pose[Bone::Base]), states(puppet.Pieces().size()) {
    for (const int piece : puppet.FromTheRoot()) Place(piece, pose, before);
    Lie();

    // What is in the ground comes out of it, and takes along what hangs on it and who holds it.
    std::vector<bool> isMoved(states.size());
    const auto goesAlong = [&](int other) { return other >= 0 && isMoved[std::size_t(other)]; };
    for (const int index : puppet.FromTheRoot()) {
        const Piece& piece = puppet.Pieces()[std::size_t(index)];
        const bool follows = goesAlong(piece.on) || goesAlong(piece.holds);
        if (follows) {
            states[std::size_t(index)] = {};
            Place(index, pose, before);
        }
        const bool isHeld = piece.bone == int(Bone::Weapon) || piece.bone == int(Bone::Shield);
        const bool isStiff = piece.kind == Piece::Kind::Rigid || piece.kind == Piece::Kind::Hanging;
        const bool isLifted = isHeld && isStiff ? LiftPole(index) : LiftFoot(index);
        if (piece.kind == Piece::Kind::Soft) LayDown(index);
        isMoved[std::size_t(index)] = follows || isLifted;
    }
}

bool Held::Bends(int index) const {
    const Piece::Kind kind = puppet.Pieces()[std::size_t(index)].kind;
    const State& state = states[std::size_t(index)];
    return kind == Piece::Kind::Leg || state.bend != 0 || !state.curve.empty();
}

void Held::Place(int index, const Pose& pose, const Held* before) {
    static const BonePose still;
    const Piece& piece = puppet.Pieces()[std::size_t(index)];
    const BonePose& own = piece.bone < 0 ? still : pose.bones[std::size_t(piece.bone)];
    State& state = states[std::size_t(index)];
    state.joint = piece.on < 0 ? piece.joint : Map(piece.on, piece.joint);
    const double carried = piece.on < 0 ? 0 : TurnAt(piece.on, piece.joint);

    if (piece.kind == Piece::Kind::Leg) return PlaceLeg(state, piece, own);
    if (piece.kind == Piece::Kind::Skirt) return PlaceSkirt(state, piece, own, carried, before);
    if (piece.kind == Piece::Kind::Cord) return PlaceCord(state, piece);

    state.wide = own.wide;
    state.tall = own.tall;
    state.bend = own.bend;
    const double aimed = own.aim - Direction(piece.tip - piece.joint) - base.turn;
    state.turn = std::lerp(carried + own.turn, aimed, double(own.aimed));

    // An arm stays in its shoulder, and moves its hand.
    const QPointF shift(own.x, -own.y);
    const bool isArm = piece.kind == Piece::Kind::Limb && piece.on >= 0;
    if (!isArm)
        state.joint += shift;
    else if (!shift.isNull())
        Reach(state, piece, Map(index, piece.tip) + shift, 1);

    const bool isLate = before && piece.loose > 0;
    if (piece.kind == Piece::Kind::Hanging) {
        state.turn = own.turn - base.turn;
        if (isLate) state.turn += Late(state, index, *before);
    }
    if (piece.kind != Piece::Kind::Soft) return;
    if (isLate) state.bend += Late(state, index, *before);
    const QPointF step = (piece.tip - piece.joint) / CurveSteps;
    QPointF at = state.joint;
    for (int i = 0; i <= CurveSteps; ++i) {
        const double turn = state.turn + state.bend * 1.5 * i / CurveSteps;
        state.curve.emplace_back(at, turn);
        at += Turned(step, turn);
    }
}

void Held::PlaceLeg(State& state, const Piece& piece, const BonePose& own) const {
    const QPointF shift(own.x, -own.y);
    if (piece.holds >= 0) return Reach(state, piece, Map(piece.holds, piece.tip) + shift, 1.25);

    QPointF foot = piece.tip;
    if (own.aimed > 0) {  // nobody stands on it
        const double length = Length(piece.middle - piece.joint) + Length(piece.tip - piece.middle);
        foot += (state.joint + Turned({0, -length * 0.98}, own.aim) - foot) * double(own.aimed);
    } else if (own.turn > 0) {  // on its toes
        foot.ry() -= 26 * std::sin(own.turn * std::numbers::pi / 180);
    }
    Reach(state, piece, foot + shift, 1.25);
    state.ankle = own.turn - state.turn - state.bend;
}

void Held::PlaceSkirt(State& state, const Piece& piece, const BonePose& own, double carried, const Held* before) const {
    QPointF hem = piece.tip + QPointF(own.x, -own.y);
    if (before) hem.rx() += std::clamp(double(before->base.x - base.x) * piece.loose, -60.0, 60.0);
    const QPointF way = hem - state.joint;
    state.wide = std::clamp(std::pow(Length(way) / Length(piece.tip - piece.joint), -0.4), 0.9, 1.6);
    for (int i = 0; i <= CurveSteps; ++i) {
        const double down = double(i) / CurveSteps;
        state.curve.emplace_back(state.joint + way * down, carried * (1 - down) * (1 - down));
    }
}

void Held::PlaceCord(State& state, const Piece& piece) const {
    const QPointF way = Map(piece.holds, piece.tip) - state.joint, rest = piece.tip - piece.joint;
    state.turn = Direction(way) - Direction(rest);
    state.tall = Length(way) / Length(rest);
}

double Held::Late(const State& state, int index, const Held& before) const {
    const Piece& piece = puppet.Pieces()[std::size_t(index)];
    const QPointF joint = OnGround(state.joint);
    const QPointF now = OnGround(state.joint + Turned(piece.tip - piece.joint, state.turn)) - joint;
    const QPointF then = before.At(index, piece.tip) - joint;
    return std::clamp(Nearest(Direction(now * (1 - piece.loose) + then * piece.loose) - Direction(now)), -50.0, 50.0);
}

void Held::Reach(State& state, const Piece& piece, QPointF tip, double most) {
    const QPointF upper = piece.middle - piece.joint, lower = piece.tip - piece.middle, way = tip - state.joint;
    double a = Length(upper), b = Length(lower);
    const double stretch = std::clamp(Length(way) / (a + b) * 1.0005, 1.0, most);
    a *= stretch;
    b *= stretch;
    const double far = std::clamp(Length(way), std::abs(a - b) + 1, a + b);
    const auto angle = [](double a, double b, double opposite) {
        const double cosine = (a * a + b * b - opposite * opposite) / (2 * a * b);
        return std::acos(std::clamp(cosine, -1.0, 1.0)) * 180 / std::numbers::pi;
    };
    const double bentAtRest = Nearest(Direction(lower) - Direction(upper));
    const double side = bentAtRest < -3 ? -1 : 1;  // knees bend forward unless they are drawn otherwise
    state.turn = Nearest(Direction(way) - side * angle(a, far, b) - Direction(upper));
    state.bend = side * (180 - angle(a, b, far)) - bentAtRest;
    state.tall = stretch;
}

void Held::Lie() {
    const auto& pieces = puppet.Pieces();
    const int trunk = puppet.Find(Bone::Body);
    const double share = std::clamp((std::abs(double(base.turn)) - 30) / 45, 0.0, 1.0);
    if (trunk < 0 || share == 0) return;
    constexpr double Contour = 10;  // round what is drawn
    const QRectF cell = pieces[std::size_t(trunk)].cell.adjusted(Contour, Contour, -Contour, -Contour);
    double lowest = -1e9;
    for (const QPointF corner : {cell.topLeft(), cell.topRight(), cell.bottomLeft(), cell.bottomRight()})
        lowest = std::max(lowest, At(trunk, corner).y() + base.y * puppet.Size());
    base.y += float((lowest - Ground.y()) / puppet.Size() * share);
}

bool Held::LiftPole(int index) {
    const Piece& piece = puppet.Pieces()[std::size_t(index)];
    State& state = states[std::size_t(index)];
    const auto ends = EndsOf(piece);
    const auto sunk = [&](QPointF end) { return At(index, end).y() - Ground.y() - Dent; };
    for (int i = 0; i < 3; ++i) {  // one end may go down when the other goes up
        const QPointF end = sunk(ends[0]) > sunk(ends[1]) ? ends[0] : ends[1];
        if (sunk(end) <= 0.5) return i > 0;
        const QPointF up = Turned(Unit(piece.tip - piece.joint), state.turn);
        const double steep = -Turned(up, base.turn).y(), share = std::clamp((steep - 0.6) / 0.2, 0.0, 1.0);
        if (share > 0) state.joint += up * (sunk(end) * share / puppet.Size() / steep);
        const QPointF hand = OnGround(state.joint), way = At(index, end) - hand;
        const double length = Length(way), low = std::clamp(Ground.y() + Dent - hand.y(), -length, length);
        if (way.y() <= low) continue;
        const QPointF lifted(std::copysign(std::sqrt(length * length - low * low), way.x()), low);
        state.turn += Nearest(Direction(lifted) - Direction(way));
    }
    return true;
}

void Held::LayDown(int index) {
    for (auto& [at, turn] : states[std::size_t(index)].curve) {
        const double sunk = OnGround(at).y() - Ground.y() - Dent;
        if (sunk > 0) at += Turned({0, -sunk / puppet.Size()}, -base.turn);
    }
}

bool Held::LiftFoot(int index) {
    constexpr double Sole = 16;  // below the ankle
    const Piece& piece = puppet.Pieces()[std::size_t(index)];
    if (piece.kind != Piece::Kind::Leg || piece.holds >= 0) return false;
    State& state = states[std::size_t(index)];
    for (int i = 0; i < 3; ++i) {  // knees that are much bent take some trying
        const double sunk = At(index, piece.tip).y() + Sole - Ground.y();
        if (sunk <= 0.5) return i > 0;
        const double turn = state.turn + state.bend + state.ankle;
        Reach(state, piece, Map(index, piece.tip) + Turned({0, -sunk / puppet.Size()}, -base.turn), 1.25);
        state.ankle = turn - state.turn - state.bend;
    }
    return true;
}

double Held::TurnAt(int index, QPointF rest) const {
    const Piece& piece = puppet.Pieces()[std::size_t(index)];
    const State& state = states[std::size_t(index)];
    if (piece.kind != Piece::Kind::Limb) return state.turn;
    return state.turn + state.bend * Beyond(rest, piece, Elbow);
}

QPointF Held::Map(int index, QPointF rest) const {
    const Piece& piece = puppet.Pieces()[std::size_t(index)];
    const State& state = states[std::size_t(index)];

    if (!state.curve.empty()) {
        const QPointF axis = piece.tip - piece.joint, along = Unit(axis), from = rest - piece.joint;
        const double length = Length(axis), far = Dot(from, along), aside = Dot(from, Across(along));
        const double step = std::clamp(far / length * CurveSteps, 0.0, double(CurveSteps));
        const auto i = std::min(std::size_t(step), std::size_t(CurveSteps - 1));
        const auto& [a, turnA] = state.curve[i];
        const auto& [b, turnB] = state.curve[i + 1];
        const double share = step - double(i);
        const QPointF beside = along * (far - std::clamp(far, 0.0, length)) + Across(along) * (aside * state.wide);
        return a + (b - a) * share + Turned(beside, std::lerp(turnA, turnB, share));
    }
    if (piece.kind == Piece::Kind::Leg) {
        const QPointF along = Unit(piece.tip - piece.joint);
        const double sole = std::clamp((Dot(rest - piece.tip, along) + 34) / 26, 0.0, 1.0);
        const double past = Beyond(rest, piece, Knee);
        rest = TurnedRound(rest, piece.tip, state.ankle * sole);
        rest = TurnedRound(rest, piece.middle, state.bend * past);
    } else if (piece.kind == Piece::Kind::Limb) {
        rest = TurnedRound(rest, piece.middle, state.bend * Beyond(rest, piece, Elbow));
    }
    if (piece.kind == Piece::Kind::Leg || piece.kind == Piece::Kind::Cord)
        return state.joint + Turned(Stretched(rest, piece, state.tall) - piece.joint, state.turn);
    const QPointF from = rest - piece.joint;
    return state.joint + Turned({from.x() * state.wide, from.y() * state.tall}, state.turn);
}

QPointF Held::OnGround(QPointF place) const {
    const QPointF from = (place - Ground) * puppet.Size();
    return Ground + QPointF(base.x, -base.y) * puppet.Size() +
           Turned({from.x() * base.wide, from.y() * base.tall}, base.turn);
}

}  // namespace Tessaryn
