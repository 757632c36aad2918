#include <QPainterPath>
#include <QRadialGradient>
#include <cmath>
#include <numbers>

#include "tools/pictures/Chance.h"
#include "tools/pictures/Effects.h"
#include "tools/pictures/Stage.h"

// What falls and flies through a scene, and the marks of movement.

namespace Tessaryn::Painting {

void Stage::Streak(QPointF from, QPointF to, double width, Tone tone, double alpha) {
    const QPointF way = to - from;
    const double length = std::max(0.01, std::hypot(way.x(), way.y()));
    const QPointF side = QPointF(-way.y(), way.x()) / length * width / 2;
    QPainterPath path(from);
    path.quadTo(from + way * 0.7 + side, to);
    path.quadTo(from + way * 0.7 - side, from);
    QLinearGradient fade(from, to);
    fade.setColorAt(0, tone.Colour(0));
    fade.setColorAt(0.75, tone.Colour(alpha));
    fade.setColorAt(1, tone.Colour(alpha));
    painter.fillPath(path, fade);
}

// rain: how many; `slant` sideways for each unit down
void Stage::Rain(const Value& part) {
    Chance chance(part["seed"].Number(1));
    const double slant = part["slant"].Number(-0.25), length = part["long"].Number(26);
    const Tone tone = Colour(part["tone"], Mixed(haze, {1, 1, 1}, 0.5f));
    for (int i = int(part["rain"].Number()); i > 0; --i) {
        const double near = chance(), size = length * (0.5 + near);
        const QPointF head(area.left() + chance.Between(-0.1, 1.1) * area.width(),
                           area.top() + chance() * area.height());
        Streak(head - QPointF(slant, 1) * size, head, 0.8 + near * 1.1, tone, 0.18 + near * 0.5);
    }
}

// embers: [x, y, width, height]
void Stage::Embers(const Value& part) {
    const std::vector<double> p = part["embers"].Numbers();
    Chance chance(part["seed"].Number(1));
    const double size = part["each"].Number(1.6);
    const Tone tone = Colour(part["tone"], lamps.front().tone);
    painter.save();
    painter.setPen(Qt::NoPen);
    for (int i = int(part["count"].Number(24)); i > 0; --i) {
        const QPointF at(p.at(0) + chance() * p.at(2), p.at(1) + chance() * p.at(3));
        const double reach = size * chance.Between(0.45, 1.5);
        QRadialGradient glow(at, reach * 4);
        glow.setColorAt(0, tone.Colour(0.55));
        glow.setColorAt(1, tone.Colour(0));
        painter.setBrush(glow);
        painter.drawEllipse(at, reach * 4, reach * 4);
        painter.setBrush(Mixed(tone, {1, 1, 0.9f}, 0.45f).Colour());
        painter.save();
        painter.translate(at);
        painter.rotate(chance.Between(-50, 50));
        painter.drawEllipse(QPointF(), reach * 0.7, reach * chance.Between(0.8, 1.7));
        painter.restore();
    }
    painter.restore();
}

// sparks: [x, y, reach], flying off between two directions (degrees, 0 to the right, 90 down)
void Stage::Sparks(const Value& part) {
    const std::vector<double> p = part["sparks"].Numbers();
    std::vector<double> between = part["between"].Numbers();
    if (between.size() != 2) between = {0, 360};
    Chance chance(part["seed"].Number(1));
    const Tone tone = Colour(part["tone"], lamps.front().tone);
    for (int i = int(part["count"].Number(26)); i > 0; --i) {
        const double turn = chance.Between(between[0], between[1]) * std::numbers::pi / 180,
                     far = p.at(2) * chance.Between(0.25, 1);
        const QPointF way(std::cos(turn), std::sin(turn)), middle(p.at(0), p.at(1));
        const double length = far * chance.Between(0.2, 0.5);
        Streak(middle + way * (far - length), middle + way * far, part["width"].Number(2.6) * chance.Between(0.5, 1.2),
               Mixed(tone, {1, 1, 0.9f}, 0.35f), 0.95);
    }
}

// burst: [x, y, inner reach, outer reach]: where a blow lands
void Stage::Burst(const Value& part) {
    const std::vector<double> p = part["burst"].Numbers();
    Chance chance(part["seed"].Number(1));
    const int many = int(part["many"].Number(11));
    const Tone tone = Colour(part["tone"], lamps.front().tone);
    const QPointF middle(p.at(0), p.at(1));
    QPolygonF star;
    for (int i = 0; i < many * 2; ++i) {
        const double turn = std::numbers::pi * (i + chance.Between(-0.25, 0.25)) / many;
        const double far = i % 2 ? p.at(2) * chance.Between(0.8, 1.1) : p.at(3) * chance.Between(0.45, 1);
        star << middle + QPointF(std::cos(turn), std::sin(turn)) * far;
    }
    QPainterPath path;
    path.addPolygon(star);
    path.closeSubpath();
    painter.save();
    QRadialGradient glow(middle, p.at(3) * 1.15);
    glow.setColorAt(0, tone.Colour(0.85));
    glow.setColorAt(0.4, tone.Colour(0.4));
    glow.setColorAt(1, tone.Colour(0));
    painter.setPen(Qt::NoPen);
    painter.setBrush(glow);
    painter.drawEllipse(middle, p.at(3) * 1.15, p.at(3) * 1.15);
    QRadialGradient heart(middle, p.at(3));
    heart.setColorAt(0, Qt::white);
    heart.setColorAt(0.45, Mixed(tone, {1, 1, 1}, 0.6f).Colour());
    heart.setColorAt(1, tone.Colour(0.9));
    painter.fillPath(path, heart);
    painter.restore();
}

// dash: [x, y, x, y, width]: something went from here to there; `bend` sideways
void Stage::Dash(const Value& part) {
    const std::vector<double> p = part["dash"].Numbers();
    const QPointF from(p.at(0), p.at(1)), to(p.at(2), p.at(3)), way = to - from;
    const double length = std::hypot(way.x(), way.y()), bend = part["bend"].Number(0);
    const QPointF side = QPointF(-way.y(), way.x()) / length;
    QPainterPath path(from);
    path.quadTo(from + way * 0.6 + side * (bend + p.at(4) / 2), to);
    path.quadTo(from + way * 0.6 + side * (bend - p.at(4) / 2), from);
    const Tone tone = Colour(part["tone"], lamps.front().tone);
    QLinearGradient fade(from, to);
    const double alpha = part["strength"].Number(0.95);
    fade.setColorAt(0, tone.Colour(0));
    fade.setColorAt(0.7, tone.Colour(alpha * 0.8));
    fade.setColorAt(1, Mixed(tone, {1, 1, 1}, 0.5f).Colour(alpha));
    painter.fillPath(path, fade);
}

// sweep: [x, y, reach, height, from, to, width]: the way of a blade round a middle, in degrees as above
void Stage::Sweep(const Value& part) {
    const std::vector<double> p = part["sweep"].Numbers();
    const double tilt = part["tilt"].Number(0), alpha = part["strength"].Number(0.95);
    const double from = p.at(4) * std::numbers::pi / 180, to = p.at(5) * std::numbers::pi / 180, width = p.at(6);
    const Tone tone = Colour(part["tone"], lamps.front().tone), bright = Mixed(tone, {1, 1, 1}, 0.6f);
    // Thin slices, brighter towards the blade; the outer edge is the brightest.
    QImage sheet = Sheet();
    QPainter inner(&sheet);
    inner.setRenderHints(painter.renderHints());
    inner.setTransform(place);
    inner.translate(p.at(0), p.at(1));
    inner.rotate(tilt);
    inner.setCompositionMode(QPainter::CompositionMode_Source);
    constexpr int Slices = 90;
    const auto at = [&](double share, double in) {
        const double turn = std::lerp(from, to, share),
                     thick = width * std::pow(std::sin(std::numbers::pi * std::pow(share, 1.6) * 0.97 + 0.02), 0.8);
        return QPointF(std::cos(turn) * (p.at(2) - thick * in),
                       std::sin(turn) * (p.at(3) - thick * in * p.at(3) / p.at(2)));
    };
    for (const auto& [near, far, strength, colour] :
         {std::tuple(0.0, 1.0, 0.45, tone), {0.0, 0.6, 0.8, tone}, {0.0, 0.34, 1.0, bright}}) {
        for (int i = 0; i < Slices; ++i) {
            const double a = double(i) / Slices, b = std::min(1.0, (i + 1.6) / Slices);
            QPainterPath slice;
            slice.addPolygon(QPolygonF({at(a, near), at(b, near), at(b, far), at(a, far)}));
            inner.fillPath(slice, colour.Colour(alpha * strength * std::pow(b, 0.9)));
        }
    }
    inner.end();
    Lay(Halo(sheet, tone.Colour(0.5), 3 * unit, 0), part);
    Lay(Blurred(sheet, 0.45 * unit), part);
}

}  // namespace Tessaryn::Painting
