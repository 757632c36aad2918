#include "tools/figures/strip/Puppeteer.h"

#include <algorithm>
#include <cmath>

namespace Tessaryn {

namespace {

using Corner = Puppet::Corner;

constexpr int Fine = 2;  // drawn larger, then made small

struct Colour {
    float r = 0, g = 0, b = 0, a = 0;
};

Colour Sample(const QImage& from, double u, double v) {
    const double x = u * from.width() - 0.5, y = v * from.height() - 0.5;
    const int left = int(std::floor(x)), top = int(std::floor(y));
    Colour sum;
    for (const auto& [px, shareX] : {std::pair(left, 1 - (x - left)), {left + 1, x - left}}) {
        for (const auto& [py, shareY] : {std::pair(top, 1 - (y - top)), {top + 1, y - top}}) {
            const auto* line = reinterpret_cast<const QRgb*>(from.constScanLine(std::clamp(py, 0, from.height() - 1)));
            const QRgb pixel = line[std::clamp(px, 0, from.width() - 1)];
            const float share = float(shareX * shareY);
            sum = {sum.r + share * float(qRed(pixel)), sum.g + share * float(qGreen(pixel)),
                   sum.b + share * float(qBlue(pixel)), sum.a + share * float(qAlpha(pixel))};
        }
    }
    return sum;
}

QRgb Over(QRgb under, Colour over, float light, float alpha) {
    const float rest = 1 - over.a * alpha / 255;
    const auto mixed = [&](float value, int old) {
        return int(std::min(255.F, std::min(value * light, over.a) * alpha + float(old) * rest));
    };
    return qRgb(mixed(over.r, qRed(under)), mixed(over.g, qGreen(under)), mixed(over.b, qBlue(under)));
}

/// What the graphics card does with triangles.
void Fill(QImage& to, const QImage& from, const std::vector<Corner>& corners, const QTransform& place, float light,
          float alpha) {
    const auto cross = [](QPointF a, QPointF b) { return a.x() * b.y() - a.y() * b.x(); };
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
        const QPointF a = place.map(corners[i].at), b = place.map(corners[i + 1].at), c = place.map(corners[i + 2].at);
        const double whole = cross(b - a, c - a);
        if (std::abs(whole) < 1e-6) continue;
        const QRect reach = QPolygonF({a, b, c}).boundingRect().toAlignedRect() & to.rect();
        for (int y = reach.top(); y <= reach.bottom(); ++y) {
            auto* line = reinterpret_cast<QRgb*>(to.scanLine(y));
            for (int x = reach.left(); x <= reach.right(); ++x) {
                const QPointF p = QPointF(x + 0.5, y + 0.5) - a;
                const double shareB = cross(p, c - a) / whole, shareC = cross(b - a, p) / whole;
                if (shareB < 0 || shareC < 0 || shareB + shareC > 1) continue;
                const auto mixed = [&](float Corner::*value) {
                    return (1 - shareB - shareC) * corners[i].*value + shareB * corners[i + 1].*value +
                           shareC * corners[i + 2].*value;
                };
                line[x] = Over(line[x], Sample(from, mixed(&Corner::u), mixed(&Corner::v)), light, alpha);
            }
        }
    }
}

/// Light that fades to the right and down.
QImage StreakOfLight() {
    QImage light(64, 32, QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < light.height(); ++y) {
        for (int x = 0; x < light.width(); ++x) {
            const double strength = (1 - x / 63.0) * (1 - 0.75 * y / 31.0) * 0.85;
            light.setPixel(x, y, qPremultiply(qRgba(255, 246, 225, int(255 * strength))));
        }
    }
    return light;
}

}  // namespace

Movement::Movement(const QCborMap& written)
    : frames(int(written.value(QLatin1String("frames")).toInteger())), keys(ReadKeys(written)) {}

Puppeteer::Puppeteer(const Painting::Value& figure, const Painting::Glyphs& glyphs, const Painting::Palette& tones)
    : cutout(figure, glyphs), sheet(cutout.Sheet(tones)), puppet(cutout.Pieces(), figure["size"].Number(1)) {}

void Puppeteer::DrawAtRest(QPainter& painter, QRect where, double scale) const {
    Draw(painter, where, scale, Pose(), Pose(), {});
}

void Puppeteer::Draw(QPainter& painter, QRect where, double scale, const Movement& movement, double frame) const {
    const Pose pose = movement.At(frame);
    std::vector<Corner> streak;
    if (pose.trail > 0.01F) {
        constexpr int Steps = 20;
        std::vector<Corner> inner, outer;
        for (int i = 0; i <= Steps; ++i) {
            const auto [middle, tip] = puppet.Edge(movement.At(frame - i * 0.11));
            const float age = float(i) / Steps;
            inner.push_back({middle + (tip - middle) * double(age), age, 1});
            outer.push_back({tip, age, 0});
        }
        for (std::size_t i = 1; i < inner.size(); ++i)
            streak.insert(streak.end(), {inner[i - 1], outer[i - 1], inner[i], inner[i], outer[i - 1], outer[i]});
    }
    Draw(painter, where, scale, pose, movement.At(frame - 1.4), streak);
}

void Puppeteer::Draw(QPainter& painter, QRect where, double scale, const Pose& pose, const Pose& before,
                     const std::vector<Corner>& streak) const {
    QImage cell(where.size() * Fine, QImage::Format_RGB32);
    QTransform place;
    place.scale(Fine, Fine);
    place.translate(where.width() * 0.47, where.height() - 24);
    place.scale(scale, scale);
    place.translate(-256, -500);

    const std::vector<Corner> body = puppet.Triangles(pose, before);
    const auto [left, right] = std::minmax_element(
        body.begin(), body.end(), [](const Corner& a, const Corner& b) { return a.at.x() < b.at.x(); });
    QPainter ground(&cell);
    QLinearGradient dusk(0, 0, 0, cell.height());
    dusk.setColorAt(0, "#5b4a5f");
    dusk.setColorAt(1, "#8a6a68");
    ground.fillRect(cell.rect(), dusk);
    ground.setRenderHint(QPainter::Antialiasing);
    ground.setTransform(place);
    ground.setPen(Qt::NoPen);
    ground.setBrush(QColor(20, 8, 16, 80));
    ground.drawEllipse(QPointF((left->at.x() + right->at.x()) / 2, 500), 150, 16);
    ground.end();

    static const QImage light = StreakOfLight();
    Fill(cell, light, streak, place, 1, pose.trail);
    const QImage under = cell;
    Fill(cell, sheet, body, place, 1 + 0.9F * pose.flash, 1);
    // It fades as a whole, or one would see through it.
    QPainter veil(&cell);
    veil.setOpacity(1 - pose.alpha);
    veil.drawImage(0, 0, under);
    veil.end();
    painter.drawImage(where, cell.scaled(where.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
}

}  // namespace Tessaryn
