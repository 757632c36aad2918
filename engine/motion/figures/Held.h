#pragma once
#include <vector>

#include "engine/motion/figures/Puppet.h"

namespace Tessaryn {

/// Where the pieces of a puppet are in one pose.
class Held {
public:
    /// `before` is the same puppet a moment ago: what is loose is still on its way from there.
    Held(const Puppet& puppet, const Pose& pose, const Held* before = nullptr);

    /// Where a place on a piece (as the figure has it at rest) is now.
    QPointF At(int piece, QPointF rest) const { return OnGround(Map(piece, rest)); }
    bool Bends(int piece) const;

private:
    struct State {
        QPointF joint;     ///< where it is now
        double turn = 0;   ///< in all, degrees
        double bend = 0;   ///< in the middle
        double ankle = 0;  ///< keeps a sole on the ground
        double wide = 1, tall = 1;
        std::vector<std::pair<QPointF, double>> curve;  ///< of a soft piece: places and turns from joint to tip
    };

    void Place(int piece, const Pose& pose, const Held* before);
    void PlaceLeg(State& state, const Piece& piece, const BonePose& own) const;
    void PlaceSkirt(State& state, const Piece& piece, const BonePose& own, double carried, const Held* before) const;
    void PlaceCord(State& state, const Piece& piece) const;
    /// How far a loose piece is still behind, in degrees.
    double Late(const State& state, int piece, const Held& before) const;
    /// Turns and bends a limb so that its tip is where it should be; it grows by no more than `most`.
    static void Reach(State& state, const Piece& piece, QPointF tip, double most);
    /// Who has fallen lies on the ground, neither above nor in it.
    void Lie();
    /// What would sink into the ground with an end stays on it: upright it slides through the hand, aslant it turns in
    /// it. Whether it had to.
    bool LiftPole(int pole);
    /// A chain or a cape that reaches the ground lies on it.
    void LayDown(int soft);
    /// A foot that would sink into the ground stays on it, and the knee gives.
    bool LiftFoot(int leg);

    QPointF Map(int piece, QPointF rest) const;
    double TurnAt(int piece, QPointF rest) const;
    /// From the figure's own box to where the whole figure is.
    QPointF OnGround(QPointF place) const;

    const Puppet& puppet;
    BonePose base;
    std::vector<State> states;
};

}  // namespace Tessaryn
