#include "engine/motion/figures/Figure.h"

#include <QCborArray>
#include <QCborMap>
#include <QQmlProperty>
#include <algorithm>

#include "engine/canvas/Canvas.h"

namespace Tessaryn {

namespace {

constexpr double AMoment = 1.4;  // frames: how far loose things are behind
constexpr int StreakSteps = 22;
constexpr double StreakStep = 0.11;  // frames

}  // namespace

PoseClip::PoseClip(QString name, std::shared_ptr<const Figure> figure, double frameRate, int frameCount,
                   std::vector<Key<Pose>> keys)
    : Clip(std::move(name), frameRate, frameCount), figure(std::move(figure)), keys(std::move(keys)) {}

ClipView* PoseClip::MakeView() const {
    return new FigureView(figure);
}

double PoseClip::Reach() const {
    double top = Puppet::Box;
    for (const Puppet::Corner& corner : figure->body.Triangles(At(0), At(0))) top = std::min(top, corner.at.y());
    return 1 - top / Puppet::Box;
}

QPointF PoseClip::PlaceOf(const QString& bone, double frame) const {
    const auto named = std::find(BoneNames.begin(), BoneNames.end(), bone);
    const int piece = named == BoneNames.end() ? -1 : figure->body.Find(Bone(named - BoneNames.begin()));
    if (piece < 0) return Clip::PlaceOf(bone, frame);
    const QPointF at = figure->body.Place(piece, At(frame));
    return {at.x() / Puppet::Box - 0.5, 1 - at.y() / Puppet::Box};
}

FigureView::FigureView(std::shared_ptr<const Figure> figure) : sheet(new Sheet(*this)), figure(std::move(figure)) {
    sprite = Canvas::Current().Art().Get(this->figure->sprite);
}

bool FigureView::CanShow(const Clip& clip) const {
    const auto* poses = dynamic_cast<const PoseClip*>(&clip);
    return poses && poses->Who() == figure;
}

void FigureView::Show(const Clip& clip, double frame) {
    const auto& poses = static_cast<const PoseClip&>(clip);
    pose = poses.At(frame);
    before = poses.At(frame - AMoment);
    path.clear();
    if (pose.trail > 0.01F) {
        if (!streak) streak = Canvas::Current().Art().Get(QStringLiteral("Effect.spriteatlas[streak]"));
        for (int i = 0; i <= StreakSteps; ++i) path.push_back(figure->body.Edge(poses.At(frame - i * StreakStep)));
    }
    shown = true;
    Redraw();
}

void FigureView::Clear() {
    shown = false;
    Redraw();
}

void FigureView::SetMirrored(bool on) {
    mirrored = on;
    Redraw();
}

void FigureView::SetValue(const QString& name, double value) {
    if (name == QLatin1String("_Brightness")) brightness = float(value);
    if (name == QLatin1String("_Saturation")) saturation = float(value);
    if (name == QLatin1String("_Alpha")) alpha = float(value);
    Redraw();
}

void FigureView::SetTint(QColor next) {
    tint = next;
    Redraw();
}

void FigureView::geometryChange(const QRectF& now, const QRectF& before) {
    ClipView::geometryChange(now, before);
    if (now.size() == before.size()) return;
    sheet->setPosition({-width(), -height()});
    sheet->setSize(now.size() * 3);
    Redraw();
}

void FigureView::Redraw() {
    const double seen = pose.alpha * alpha;
    if (sheet->opacity() != seen) {
        sheet->setOpacity(seen);
        QQmlProperty::write(sheet, QStringLiteral("layer.enabled"), seen < 1);
    }
    sheet->update();
}

// The figure's box is as wide as it is high and stands in the middle of the lower edge.
QPointF FigureView::Placed(QPointF at) const {
    const double scale = height() / Puppet::Box;
    const double x = (at.x() - Puppet::Box / 2) * scale * (mirrored ? -1 : 1);
    return {width() * 1.5 + x, height() + at.y() * scale};
}

QSGNode* FigureView::Draw(QSGNode* old) {
    if (!shown || !sprite || pose.alpha * alpha <= 0) {
        delete old;
        return nullptr;
    }
    auto* body = static_cast<SpriteNode*>(old);
    if (!body) body = new SpriteNode;
    body->SetSprite(*window(), sprite);
    body->SetTriangles(Body());

    auto* behind = static_cast<SpriteNode*>(body->firstChild());
    if (path.empty() || !streak) {
        delete behind;
        return body;
    }
    if (!behind) body->appendChildNode(behind = new SpriteNode);
    behind->SetSprite(*window(), streak);
    behind->SetTriangles(Streak());
    return body;
}

std::vector<SpriteNode::Corner> FigureView::Body() const {
    const QRgb shade = SpriteNode::Premultiplied(tint);
    const float light = brightness * (1 + 0.9F * pose.flash);
    const float colour = saturation * (1 - 0.45F * pose.flash);
    std::vector<SpriteNode::Corner> corners;
    for (const Puppet::Corner& corner : figure->body.Triangles(pose, before)) {
        const QPointF at = Placed(corner.at);
        corners.push_back({float(at.x()), float(at.y()), corner.u, corner.v, shade, colour, light});
    }
    return corners;
}

// A crescent along the way of the edge, wide where it is now and thin where it was.
std::vector<SpriteNode::Corner> FigureView::Streak() const {
    constexpr float AtTip = 0.3F, Inside = 1;  // brightest near the tip
    const auto corner = [&](std::size_t i, float side) {
        const double age = double(i) / double(path.size() - 1);
        const auto& [inner, tip] = path[i];
        const QPointF at = Placed(side == AtTip ? tip : inner + (tip - inner) * age);
        const QRgb tint = SpriteNode::Premultiplied(Qt::white, pose.trail * (1 - age));
        return SpriteNode::Corner{float(at.x()), float(at.y()), float(age), side, tint, 1, brightness};
    };
    std::vector<SpriteNode::Corner> ribbon;
    for (std::size_t i = 1; i < path.size(); ++i) {
        for (const auto& one : {corner(i - 1, Inside), corner(i - 1, AtTip), corner(i, Inside), corner(i, Inside),
                                corner(i - 1, AtTip), corner(i, AtTip)})
            ribbon.push_back(one);
    }
    return ribbon;
}

std::vector<ClipRef> ReadFigures(const QCborMap& all) {
    std::vector<ClipRef> clips;
    const QCborMap styles = all.value(QLatin1String("styles")).toMap();
    for (const auto& [name, value] : all.value(QLatin1String("figures")).toMap()) {
        const QCborMap written = value.toMap();
        const Puppet body(written.value(QLatin1String("pieces")).toArray(),
                          written.value(QLatin1String("size")).toDouble(1));
        const auto figure = std::make_shared<const Figure>(Figure{
            written.value(QLatin1String("sprite")).toString(), body, written.value(QLatin1String("sheds")).toString()});
        for (const auto& [action, movement] : styles.value(written.value(QLatin1String("style"))).toMap()) {
            const QCborMap moves = movement.toMap();
            clips.push_back(std::make_shared<PoseClip>(name.toString() + QLatin1Char('_') + action.toString(), figure,
                                                       moves.value(QLatin1String("rate")).toDouble(20),
                                                       int(moves.value(QLatin1String("frames")).toInteger()),
                                                       ReadKeys(moves)));
        }
    }
    return clips;
}

}  // namespace Tessaryn
