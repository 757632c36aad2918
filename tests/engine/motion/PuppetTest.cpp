#include <gtest/gtest.h>

#include <QCborArray>
#include <QCborMap>

#include "engine/kernel/Log.h"
#include "engine/motion/figures/Figure.h"
#include "engine/motion/figures/Held.h"

using namespace Tessaryn;

namespace {

using Kind = Piece::Kind;

/// A square piece of 40 round its bone, which is a line from joint to tip.
QCborMap Written(Kind kind, Bone bone, int on, QPointF joint, QPointF tip, int holds = -1, double loose = 0) {
    const QPointF middle = (joint + tip) / 2;
    const QRectF cell = QRectF(joint, tip).normalized().adjusted(-20, -20, 20, 20);
    const auto point = [](QPointF at) { return QCborArray{at.x(), at.y()}; };
    return {{"kind", int(kind)},
            {"bone", int(bone)},
            {"on", on},
            {"holds", holds},
            {"joint", point(joint)},
            {"middle", point(middle)},
            {"tip", point(tip)},
            {"loose", loose},
            {"cell", QCborArray{cell.x(), cell.y(), cell.width(), cell.height()}},
            {"picture", QCborArray{0, 0, 1, 1}}};
}

// Back to front; the plume is loose, the second hand stays on the pike.
enum : int { Second, Leg, Trunk, Plume, Head, Pike, Arm };
const QPointF foot(260, 480), grip(330, 260);
const QCborArray soldier{Written(Kind::Leg, Bone::Off, Trunk, {270, 190}, grip, Pike),
                         Written(Kind::Leg, Bone::Near, Trunk, {250, 320}, foot),
                         Written(Kind::Limb, Bone::Body, -1, {250, 320}, {250, 180}),
                         Written(Kind::Soft, Bone::Tail, Head, {240, 100}, {180, 160}, -1, 0.5),
                         Written(Kind::Rigid, Bone::Head, Trunk, {250, 170}, {250, 80}),
                         Written(Kind::Rigid, Bone::Weapon, Arm, {330, 240}, {330, 20}),
                         Written(Kind::Limb, Bone::Hand, Trunk, {240, 190}, {330, 240})};

BonePose& Of(Pose& pose, Bone bone) {
    return pose.bones[std::size_t(bone)];
}

double Away(QPointF a, QPointF b) {
    return std::hypot(a.x() - b.x(), a.y() - b.y());
}

}  // namespace

TEST(Puppet, KeepsFeetOnTheGroundAndHandsOnWhatTheyHold) {
    const Puppet puppet(soldier);
    Pose lunge;
    Of(lunge, Bone::Body) = {.turn = 14, .x = 30, .y = -25, .bend = 8};
    Of(lunge, Bone::Hand).turn = 40;
    const Held held(puppet, lunge);
    EXPECT_GT(Away(held.At(Trunk, {250, 180}), {250, 180}), 30);
    EXPECT_LT(Away(held.At(Leg, foot), foot), 1);
    EXPECT_LT(Away(held.At(Second, grip), held.At(Pike, grip)), 1);
}

TEST(Puppet, PointsWhereItAimsWhateverCarriesIt) {
    const Puppet puppet(soldier);
    for (const float lean : {-20.F, 0.F, 35.F}) {
        Pose pose;
        Of(pose, Bone::Body).turn = lean;
        Of(pose, Bone::Weapon) = {.aim = 90, .aimed = 1};
        const Held held(puppet, pose);
        const QPointF way = held.At(Pike, {330, 20}) - held.At(Pike, {330, 240});
        EXPECT_NEAR(way.x(), 220, 1) << lean;
        EXPECT_NEAR(way.y(), 0, 1) << lean;
    }
}

TEST(Puppet, LetsLooseThingsComeLate) {
    const Puppet puppet(soldier);
    Pose bow;
    Of(bow, Bone::Head).turn = 40;
    const QPointF tip(180, 160);
    const Held atRest(puppet, Pose()), settled(puppet, bow), onTheWay(puppet, bow, &atRest);
    EXPECT_GT(Away(settled.At(Plume, tip), atRest.At(Plume, tip)), 40);
    EXPECT_LT(Away(onTheWay.At(Plume, tip), atRest.At(Plume, tip)),
              Away(settled.At(Plume, tip), atRest.At(Plume, tip)));
}

TEST(Puppet, LiesOnTheGroundWhenItHasFallen) {
    const Puppet puppet(soldier);
    Pose fallen;
    Of(fallen, Bone::Base).turn = -88;
    const Held held(puppet, fallen);
    EXPECT_NEAR(std::max(held.At(Trunk, {234, 180}).y(), held.At(Trunk, {266, 180}).y()), 500, 8);
    EXPECT_LT(held.At(Leg, foot).y(), 490);
}

TEST(Puppet, StandsAPoleOnTheGroundWhenItsBearerCrouches) {
    QCborArray pikeman = soldier;
    QCborMap pike = pikeman[Pike].toMap();
    pike[QLatin1String("cell")] = QCborArray{310, 0, 40, 496};
    pikeman[Pike] = pike;
    const Puppet puppet(pikeman);
    Pose crouching;
    Of(crouching, Bone::Body).y = -60;
    const Held held(puppet, crouching);
    EXPECT_NEAR(held.At(Pike, {330, 496}).y(), 500, 10);
    EXPECT_LT(Away(held.At(Second, grip), held.At(Pike, grip)), 1);
}

TEST(Puppet, RaisesAnArmBehindTheHead) {
    const Puppet puppet(soldier);
    const auto layerOf = [&](const Pose& pose, int piece) {
        // Each piece begins with the corner of its cell.
        const QPointF corner = Held(puppet, pose).At(piece, puppet.Pieces()[std::size_t(piece)].cell.topLeft());
        const auto corners = puppet.Triangles(pose, pose);
        return std::find_if(corners.begin(), corners.end(), [&](const auto& c) { return Away(c.at, corner) < 0.01; }) -
               corners.begin();
    };
    Pose pose;
    EXPECT_GT(layerOf(pose, Arm), layerOf(pose, Head));
    Of(pose, Bone::Hand).behind = 1;
    for (const int piece : {Arm, Pike}) {
        EXPECT_LT(layerOf(pose, piece), layerOf(pose, Head));
        EXPECT_GT(layerOf(pose, piece), layerOf(pose, Trunk));
    }
}

TEST(Puppet, TellsHowHighItReachesWhenItBegins) {
    Pose lowered;
    Of(lowered, Bone::Weapon) = {.aim = 90, .aimed = 1};
    const auto reach = [](double size, const Pose& pose) {
        const auto figure = std::make_shared<const Figure>(Figure{"", Puppet(soldier, size)});
        return PoseClip("Soldier_Idle", figure, 20, 1, {{0, Ease::Soft, pose}}).Reach();
    };
    EXPECT_NEAR(reach(1, {}), 1, 0.01) << "to the tip of the pike";
    EXPECT_NEAR(reach(1.2, {}), 1.2, 0.01);
    EXPECT_NEAR(reach(1, lowered), 0.88, 0.01) << "to the crown of the head";
}

TEST(Puppet, TellsWhereItsWeaponIs) {
    Pose lowered;
    Of(lowered, Bone::Weapon) = {.aim = 90, .aimed = 1};
    const auto figure = std::make_shared<const Figure>(Figure{"", Puppet(soldier)});
    const PoseClip strike("Soldier_SAttack", figure, 20, 8, {{0, Ease::Even, {}}, {8, Ease::Even, lowered}});
    const auto point = [&](const char* bone, double frame) { return strike.PlaceOf(bone, frame) * Puppet::Box; };
    EXPECT_LT(Away(point("weapon", 0), {330 - 256, 512 - 20}), 1) << "over the head, in front of the middle";
    EXPECT_LT(Away(point("weapon", 8), {330 + 220 - 256, 512 - 240}), 1);
    EXPECT_EQ(point("string", 0), QPointF(0, 256)) << "it has none";
}

TEST(Puppet, RefusesPiecesThatHangOnEachOther) {
    EXPECT_THROW(Puppet({Written(Kind::Rigid, Bone::Head, 1, {0, 0}, {0, 9}),
                         Written(Kind::Rigid, Bone::Jaw, 0, {0, 0}, {0, 9})}),
                 Fault);
}
