#include "engine/motion/figures/Puppet.h"

#include <QCborArray>
#include <QCborMap>
#include <algorithm>
#include <cmath>

#include "engine/kernel/Log.h"
#include "engine/motion/figures/Held.h"

namespace Tessaryn {

namespace {

constexpr double Square = 22;  // the side of the squares of what bends

Piece ReadPiece(const QCborMap& written) {
    const auto value = [&](const char* name) { return written.value(QLatin1String(name)); };
    const auto point = [&](const char* name) {
        const QCborArray place = value(name).toArray();
        return QPointF(place.at(0).toDouble(), place.at(1).toDouble());
    };
    const auto rect = [&](const char* name) {
        const QCborArray sides = value(name).toArray();
        return QRectF(sides.at(0).toDouble(), sides.at(1).toDouble(), sides.at(2).toDouble(), sides.at(3).toDouble());
    };
    const auto index = [&](const char* name) { return int(value(name).toInteger(-1)); };
    return {Piece::Kind(index("kind")),
            index("bone"),
            index("on"),
            index("holds"),
            point("joint"),
            point("middle"),
            point("tip"),
            value("loose").toDouble(),
            rect("cell"),
            rect("picture")};
}

}  // namespace

Puppet::Puppet(const QCborArray& written, double size) : size(size) {
    for (const QCborValue& piece : written) pieces.push_back(ReadPiece(piece.toMap()));

    std::vector<bool> isPlaced(pieces.size());
    const auto waitsFor = [&](int other) { return other >= 0 && !isPlaced.at(std::size_t(other)); };
    while (fromTheRoot.size() < pieces.size()) {
        const std::size_t before = fromTheRoot.size();
        for (std::size_t i = 0; i < pieces.size(); ++i) {
            if (isPlaced[i] || waitsFor(pieces[i].on) || waitsFor(pieces[i].holds)) continue;
            isPlaced[i] = true;
            fromTheRoot.push_back(int(i));
        }
        if (fromTheRoot.size() == before) throw Fault("pieces of a figure hang on each other in a circle");
    }
}

int Puppet::Find(Bone bone) const {
    const auto found = std::find_if(pieces.begin(), pieces.end(), [&](const Piece& p) { return p.bone == int(bone); });
    return found == pieces.end() ? -1 : int(found - pieces.begin());
}

bool Puppet::HangsOn(int piece, int other) const {
    while (piece >= 0 && piece != other) piece = pieces[std::size_t(piece)].on;
    return piece >= 0;
}

std::vector<int> Puppet::Layers(const Pose& pose) const {
    const auto isRaised = [&](int piece) {
        for (; piece >= 0; piece = pieces[std::size_t(piece)].on) {
            const int bone = pieces[std::size_t(piece)].bone;
            if (bone >= 0 && pose.bones[std::size_t(bone)].behind >= 0.5F) return true;
        }
        return false;
    };
    const int head = Find(Bone::Head);
    std::vector<int> layers, raised, above;
    for (int i = 0; i < int(pieces.size()); ++i) {
        const bool isAbove = !above.empty() || HangsOn(i, head);
        (isRaised(i) ? raised : isAbove ? above : layers).push_back(i);
    }
    layers.insert(layers.end(), raised.begin(), raised.end());
    layers.insert(layers.end(), above.begin(), above.end());
    return layers;
}

std::vector<Puppet::Corner> Puppet::Triangles(const Pose& pose, const Pose& before) const {
    const Held earlier(*this, before), held(*this, pose, &earlier);
    std::vector<Corner> corners, points;
    for (const int i : Layers(pose)) {
        const Piece& piece = pieces[std::size_t(i)];
        const bool bends = held.Bends(i);
        const int columns = bends ? int(std::ceil(piece.cell.width() / Square)) : 1;
        const int rows = bends ? int(std::ceil(piece.cell.height() / Square)) : 1;
        points.clear();
        for (int row = 0; row <= rows; ++row) {
            for (int column = 0; column <= columns; ++column) {
                const double x = double(column) / columns, y = double(row) / rows;
                const QPointF rest(piece.cell.x() + piece.cell.width() * x, piece.cell.y() + piece.cell.height() * y);
                points.push_back({held.At(i, rest), float(piece.picture.x() + piece.picture.width() * x),
                                  float(piece.picture.y() + piece.picture.height() * y)});
            }
        }
        for (int row = 0; row < rows; ++row) {
            for (int column = 0; column < columns; ++column) {
                const auto a = std::size_t(row * (columns + 1) + column), b = a + std::size_t(columns) + 1;
                for (const std::size_t corner : {a, a + 1, b, b, a + 1, b + 1}) corners.push_back(points[corner]);
            }
        }
    }
    return corners;
}

std::pair<QPointF, QPointF> Puppet::Edge(const Pose& pose) const {
    int index = 0;
    for (const Bone bone : {Bone::Head, Bone::Hand, Bone::Weapon}) {
        if (const int found = Find(bone); found >= 0) index = found;
    }
    const Piece& piece = pieces[std::size_t(index)];
    const Held held(*this, pose);
    return {held.At(index, (piece.joint + piece.tip) / 2), held.At(index, piece.tip)};
}

QPointF Puppet::Place(int index, const Pose& pose) const {
    const Piece& piece = pieces[std::size_t(index)];
    const Held held(*this, pose);
    return held.At(index, piece.bone == int(Bone::Body) ? (piece.joint + piece.tip) / 2 : piece.tip);
}

}  // namespace Tessaryn
