#include "engine/motion/BentPicture.h"

#include <QCborArray>
#include <QTransform>
#include <algorithm>
#include <cmath>

namespace Tessaryn {

namespace {

constexpr double Rim = 32;  // how far the glow of a figure's picture reaches beyond its box
constexpr int Columns = 12;
constexpr int Rows = 14;
constexpr std::size_t Hand = 3;

/// A trunk hangs on the ground, everything else on the trunk.
constexpr std::array Above{-1, 0, 1, 1, 1};

double DistanceTo(QPointF from, QPointF to, QPointF point) {
    const QPointF along = to - from;
    const double length = QPointF::dotProduct(along, along);
    const double share = length > 0 ? std::clamp(QPointF::dotProduct(point - from, along) / length, 0.0, 1.0) : 0;
    const QPointF away = point - (from + along * share);
    return std::hypot(away.x(), away.y());
}

}  // namespace

BentPicture::BentPicture(const QCborArray& written) {
    for (std::size_t i = 0; i < bones.size(); ++i) {
        const QCborArray place = written.at(qsizetype(i)).toArray();
        bones[i] = {{place.at(0).toDouble(), place.at(1).toDouble()}, {place.at(2).toDouble(), place.at(3).toDouble()}};
    }
    for (int row = 0; row <= Rows; ++row) {
        for (int column = 0; column <= Columns; ++column) {
            Point point;
            point.rest = {-Rim + (Box + 2 * Rim) * column / Columns, -Rim + (Box + 2 * Rim) * row / Rows};
            double sum = 0;
            for (std::size_t i = 0; i < bones.size(); ++i) {
                point.weights[i] = std::pow(DistanceTo(bones[i].from, bones[i].to, point.rest) + 18, -4);
                sum += point.weights[i];
            }
            for (double& weight : point.weights) weight /= sum;
            mesh.push_back(point);
        }
    }
}

std::array<QTransform, BentPicture::Moved.size()> BentPicture::Held(const Pose& pose) const {
    std::array<QTransform, Moved.size()> held;
    for (std::size_t i = 0; i < held.size(); ++i) {
        const BonePose& bone = pose[Moved[i]];
        const QPointF joint = bones[i].from;
        QTransform own;
        own.translate(joint.x() + bone.x, joint.y() - bone.y);
        own.rotate(bone.turn);
        own.scale(bone.wide, bone.tall);
        own.translate(-joint.x(), -joint.y());
        held[i] = Above[i] < 0 ? own : own * held[std::size_t(Above[i])];
    }
    return held;
}

std::vector<FigureBody::Corner> BentPicture::Triangles(const Pose& pose, const Pose&) const {
    const auto held = Held(pose);
    std::vector<Corner> points;
    points.reserve(mesh.size());
    for (std::size_t i = 0; i < mesh.size(); ++i) {
        QPointF at;
        for (std::size_t bone = 0; bone < held.size(); ++bone)
            at += held[bone].map(mesh[i].rest) * mesh[i].weights[bone];
        points.push_back({at, float(i % (Columns + 1)) / Columns, float(i / (Columns + 1)) / Rows});
    }
    std::vector<Corner> corners;
    corners.reserve(std::size_t(Columns * Rows * 6));
    AddMesh(corners, points, Columns, Rows);
    return corners;
}

std::pair<QPointF, QPointF> BentPicture::Edge(const Pose& pose) const {
    const auto& [from, to] = bones[Hand];
    const QTransform held = Held(pose)[Hand];
    return {held.map((from + to) / 2), held.map(to)};
}

}  // namespace Tessaryn
