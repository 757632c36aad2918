#include "engine/motion/Figure.h"

#include <QCborArray>
#include <QCborMap>
#include <QTransform>
#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/SpriteNode.h"

namespace Tessaryn {

namespace {

constexpr double Box = 512;  // the measure in which figures and poses are written
constexpr double Rim = 32;   // how far the glow of a figure's picture reaches beyond its box
constexpr int Columns = 12;  // of the mesh that bends
constexpr int Rows = 14;
constexpr int StreakSteps = 24;

/// A trunk hangs on the ground, everything else on the trunk.
constexpr std::array<int, BoneCount> Above{-1, 0, 1, 1, 1};

float Mixed(float a, float b, float share) {
    return a + (b - a) * share;
}

double DistanceTo(const Figure::Segment& bone, QPointF point) {
    const QPointF along = bone.to - bone.from;
    const double length = QPointF::dotProduct(along, along);
    const double share = length > 0 ? std::clamp(QPointF::dotProduct(point - bone.from, along) / length, 0.0, 1.0) : 0;
    const QPointF away = point - (bone.from + along * share);
    return std::hypot(away.x(), away.y());
}

/// Where each bone takes the points that hang on it.
std::array<QTransform, BoneCount> Held(const Figure& figure, const Pose& pose) {
    std::array<QTransform, BoneCount> held;
    for (std::size_t i = 0; i < BoneCount; ++i) {
        const BonePose& bone = pose.bones[i];
        const QPointF joint = figure.bones[i].from;
        QTransform own;
        own.translate(joint.x() + bone.x, joint.y() - bone.y);
        own.rotate(bone.turn);
        own.scale(bone.wide, bone.tall);
        own.translate(-joint.x(), -joint.y());
        held[i] = Above[i] < 0 ? own : own * held[std::size_t(Above[i])];
    }
    return held;
}

}  // namespace

Pose Pose::Between(const Pose& a, const Pose& b, float share) {
    Pose pose;
    for (std::size_t i = 0; i < BoneCount; ++i) {
        const BonePose &from = a.bones[i], &to = b.bones[i];
        pose.bones[i] = {Mixed(from.turn, to.turn, share), Mixed(from.x, to.x, share), Mixed(from.y, to.y, share),
                         Mixed(from.wide, to.wide, share), Mixed(from.tall, to.tall, share)};
    }
    pose.alpha = Mixed(a.alpha, b.alpha, share);
    pose.flash = Mixed(a.flash, b.flash, share);
    pose.trail = Mixed(a.trail, b.trail, share);
    return pose;
}

PoseClip::PoseClip(QString name, std::shared_ptr<const Figure> figure, double frameRate, int frameCount,
                   std::vector<Key<Pose>> keys)
    : Clip(std::move(name), frameRate, frameCount), figure(std::move(figure)), keys(std::move(keys)) {}

ClipView* PoseClip::MakeView() const {
    return new FigureView(figure);
}

FigureView::FigureView(std::shared_ptr<const Figure> figure) : figure(std::move(figure)) {
    setFlag(ItemHasContents);
    sprite = Canvas::Current().Art().Get(this->figure->sprite);
    Measure();
}

void FigureView::Measure() {
    mesh.clear();
    for (int row = 0; row <= Rows; ++row)
        for (int column = 0; column <= Columns; ++column) {
            Point point;
            point.rest = {-Rim + (Box + 2 * Rim) * column / Columns, -Rim + (Box + 2 * Rim) * row / Rows};
            float sum = 0;
            for (std::size_t i = 0; i < BoneCount; ++i) {
                const double near = 1 / (DistanceTo(figure->bones[i], point.rest) + 18);
                point.weights[i] = float(near * near * near * near);
                sum += point.weights[i];
            }
            for (float& weight : point.weights) weight /= sum;
            mesh.push_back(point);
        }
}

bool FigureView::CanShow(const Clip& clip) const {
    const auto* poses = dynamic_cast<const PoseClip*>(&clip);
    return poses && poses->Who() == figure;
}

QPointF FigureView::HandAt(const Pose& pose) const {
    return Held(*figure, pose)[std::size_t(Bone::Hand)].map(figure->bones[std::size_t(Bone::Hand)].to);
}

void FigureView::Show(const Clip& clip, double frame) {
    const auto& poses = static_cast<const PoseClip&>(clip);
    pose = poses.At(frame);
    path.clear();
    if (pose.trail > 0.01F) {
        if (!streak) streak = Canvas::Current().Art().Get(QStringLiteral("Effect.spriteatlas[streak]"));
        for (int i = 0; i <= StreakSteps; ++i) path.push_back(HandAt(poses.At(std::max(0.0, frame - i * 0.13))));
    }
    shown = true;
    update();
}

void FigureView::Clear() {
    shown = false;
    update();
}

void FigureView::SetMirrored(bool on) {
    mirrored = on;
    update();
}

void FigureView::SetValue(const QString& name, double value) {
    if (name == QLatin1String("_Brightness")) brightness = float(value);
    if (name == QLatin1String("_Saturation")) saturation = float(value);
    if (name == QLatin1String("_Alpha")) alpha = float(value);
    update();
}

void FigureView::geometryChange(const QRectF& now, const QRectF& before) {
    ClipView::geometryChange(now, before);
    if (now.size() != before.size()) update();
}

QSGNode* FigureView::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!shown || !sprite || mesh.empty() || pose.alpha * alpha <= 0) {
        delete old;
        return nullptr;
    }
    auto* body = static_cast<SpriteNode*>(old);
    if (!body) body = new SpriteNode;
    body->SetSprite(*window(), sprite);

    // The box is as wide as it is high and stands in the middle of the lower edge.
    const double scale = height() / Box;
    const auto place = [&](QPointF at) {
        const double x = (at.x() - Box / 2) * scale * (mirrored ? -1 : 1);
        return QPointF(width() / 2 + x, at.y() * scale);
    };

    const auto held = Held(*figure, pose);
    const QRgb tint = SpriteNode::Premultiplied(Qt::white, pose.alpha * alpha);
    const float light = brightness * (1 + 0.9F * pose.flash);
    const float colour = saturation * (1 - 0.45F * pose.flash);
    std::vector<SpriteNode::Corner> points;
    points.reserve(mesh.size());
    for (std::size_t i = 0; i < mesh.size(); ++i) {
        QPointF at;
        for (std::size_t bone = 0; bone < BoneCount; ++bone)
            at += held[bone].map(mesh[i].rest) * double(mesh[i].weights[bone]);
        at = place(at);
        points.push_back({float(at.x()), float(at.y()), float(i % (Columns + 1)) / Columns,
                          float(i / (Columns + 1)) / Rows, tint, colour, light});
    }
    std::vector<SpriteNode::Corner> corners;
    corners.reserve(std::size_t(Columns * Rows * 6));
    for (int row = 0; row < Rows; ++row)
        for (int column = 0; column < Columns; ++column) {
            const auto a = std::size_t(row * (Columns + 1) + column), b = a + Columns + 1;
            for (const std::size_t corner : {a, a + 1, b, b, a + 1, b + 1}) corners.push_back(points[corner]);
        }
    body->SetTriangles(corners);

    auto* behind = static_cast<SpriteNode*>(body->firstChild());
    if (path.empty() || !streak) {
        delete behind;
        return body;
    }
    if (!behind) body->appendChildNode(behind = new SpriteNode);
    behind->SetSprite(*window(), streak);
    // A ribbon along the way of the hand, wide where it is now and thin where it was.
    std::vector<SpriteNode::Corner> ribbon;
    const auto edge = [&](std::size_t i, double side) {
        const QPointF way = path[std::max<std::size_t>(i, 1) - 1] - path[std::max<std::size_t>(i, 1)];
        const double length = std::max(1.0, std::hypot(way.x(), way.y()));
        const double age = double(i) / double(path.size() - 1);
        const QPointF across = QPointF(-way.y(), way.x()) / length * (38 * (1 - age) * side);
        const QPointF at = place(path[i] + across);
        return SpriteNode::Corner{float(at.x()),
                                  float(at.y()),
                                  float(age),
                                  float(0.5 + side / 2),
                                  SpriteNode::Premultiplied(Qt::white, pose.trail * (1 - age)),
                                  1,
                                  brightness};
    };
    for (std::size_t i = 1; i < path.size(); ++i)
        for (const auto& corner :
             {edge(i - 1, -1), edge(i - 1, 1), edge(i, -1), edge(i, -1), edge(i - 1, 1), edge(i, 1)})
            ribbon.push_back(corner);
    behind->SetTriangles(ribbon);
    return body;
}

namespace {

float Number(const QCborMap& map, const char* key, float otherwise) {
    const QCborValue value = map.value(QLatin1String(key));
    return value.isUndefined() ? otherwise : float(value.toDouble());
}

Pose ReadPose(const QCborMap& written) {
    static const std::array<const char*, BoneCount> names{"base", "body", "head", "hand", "off"};
    Pose pose;
    for (std::size_t i = 0; i < BoneCount; ++i) {
        const QCborMap bone = written.value(QLatin1String(names[i])).toMap();
        pose.bones[i] = {Number(bone, "turn", 0), Number(bone, "x", 0), Number(bone, "y", 0), Number(bone, "wide", 1),
                         Number(bone, "tall", 1)};
    }
    pose.alpha = Number(written, "alpha", 1);
    pose.flash = Number(written, "flash", 0);
    pose.trail = Number(written, "trail", 0);
    return pose;
}

}  // namespace

std::vector<ClipRef> ReadFigures(const QCborMap& all) {
    std::vector<ClipRef> clips;
    const QCborMap styles = all.value(QLatin1String("styles")).toMap();
    for (const auto& [name, value] : all.value(QLatin1String("figures")).toMap()) {
        const QCborMap written = value.toMap();
        auto figure = std::make_shared<Figure>();
        figure->sprite = written.value(QLatin1String("sprite")).toString();
        const QCborArray bones = written.value(QLatin1String("bones")).toArray();
        for (std::size_t i = 0; i < BoneCount; ++i) {
            const QCborArray place = bones.at(qsizetype(i)).toArray();
            figure->bones[i] = {{place.at(0).toDouble(), place.at(1).toDouble()},
                                {place.at(2).toDouble(), place.at(3).toDouble()}};
        }
        for (const auto& [action, movement] : styles.value(written.value(QLatin1String("style"))).toMap()) {
            const QCborMap moves = movement.toMap();
            std::vector<Key<Pose>> keys;
            for (const QCborValue& key : moves.value(QLatin1String("keys")).toArray()) {
                const QCborMap told = key.toMap();
                keys.push_back({int(told.value(QLatin1String("frame")).toInteger()),
                                EaseNamed(told.value(QLatin1String("ease")).toString(), Ease::Soft),
                                ReadPose(told)});
            }
            clips.push_back(std::make_shared<PoseClip>(name.toString() + QLatin1Char('_') + action.toString(), figure,
                                                       moves.value(QLatin1String("rate")).toDouble(20),
                                                       int(moves.value(QLatin1String("frames")).toInteger()),
                                                       std::move(keys)));
        }
    }
    return clips;
}

}  // namespace Tessaryn
