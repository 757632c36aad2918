#include "tools/pictures/Chart.h"

#include <QPainterPath>
#include <QRadialGradient>
#include <algorithm>
#include <cmath>
#include <functional>

namespace Tessaryn::Painting {

namespace {

const QColor Ink("#3a2228"), Road("#efd3a3"), Water("#56687c"), WaterDeep("#34425b"), Foam("#e8cfa4");

double Away(QPointF a, QPointF b) {
    return std::hypot(a.x() - b.x(), a.y() - b.y());
}

class Chance {
public:
    explicit Chance(quint64 seed) : state(seed) {}
    double operator()() {
        state = state * 16807 % 2147483647;
        return double(state - 1) / 2147483646;
    }

private:
    quint64 state;
};

class Noise {
public:
    explicit Noise(quint64 seed) {
        Chance chance(seed);
        for (double& knot : lattice) knot = chance();
    }
    double operator()(double x, double y) const {
        const int i = int(std::floor(x)), j = int(std::floor(y));
        const auto smooth = [](double t) { return t * t * (3 - 2 * t); };
        const double u = smooth(x - i), v = smooth(y - j);
        const double top = At(i, j) * (1 - u) + At(i + 1, j) * u, foot = At(i, j + 1) * (1 - u) + At(i + 1, j + 1) * u;
        return top * (1 - v) + foot * v;
    }
    double Layered(double x, double y, int octaves) const {
        double sum = 0, weight = 0.5, total = 0;
        for (int i = 0; i < octaves; ++i) {
            sum += (*this)(x, y) * weight;
            total += weight;
            weight /= 2;
            x = x * 2.03 + 17.1;
            y = y * 2.03 + 9.7;
        }
        return sum / total;
    }

private:
    double At(int i, int j) const { return lattice[((j & 255) << 8) | (i & 255)]; }
    std::vector<double> lattice = std::vector<double>(65536);
};

/// A smooth line through the points, in short steps.
QPolygonF Curve(const std::vector<QPointF>& points) {
    QPolygonF line;
    const int last = int(points.size()) - 1;
    for (int i = 0; i < last; ++i) {
        const QPointF a = points[std::max(0, i - 1)], b = points[i], c = points[i + 1],
                      d = points[std::min(last, i + 2)];
        const int steps = std::max(2, int(Away(b, c) / 6));
        for (int k = 0; k < steps; ++k) {
            const double t = double(k) / steps;
            line << 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t +
                           (3 * b - a - 3 * c + d) * t * t * t);
        }
    }
    return line << points.back();
}

double AwayFromLine(const QPolygonF& line, QPointF point) {
    double least = 1e9;
    for (const QPointF& at : line) least = std::min(least, Away(at, point));
    return least;
}

std::vector<QPointF> Points(const Value& list) {
    std::vector<QPointF> points;
    for (const Value& item : list.Items()) {
        const std::vector<double> numbers = item.Numbers();
        points.emplace_back(numbers.at(0), numbers.at(1));
    }
    return points;
}

QColor Faded(QColor colour, double alpha) {
    colour.setAlphaF(float(alpha));
    return colour;
}

class Cartographer {
public:
    Cartographer(QPainter& pen, const Value& chart, QSize size)
        : pen(pen), chart(chart), width(size.width()), height(size.height()) {
        for (const auto& [name, place] : chart["places"].Fields()) places.push_back(place.Numbers());
        for (const Value& river : chart["rivers"].Items())
            rivers.push_back(
                {river["from"].Number(), river["to"].Number(), Wandering(Curve(Points(river["course"])), 9)});
        for (const Value& road : chart["roads"].Items()) roads.push_back(Wandering(Curve(Points(road)), 2));
        coast = Wandering(Curve(Points(chart["coast"])), 16);
        shore = std::max_element(coast.begin(), coast.end(), [](QPointF a, QPointF b) { return a.y() > b.y(); })->y();
    }

    void Paint() {
        PaintPaper();
        for (const Value& field : chart["fields"].Items()) PaintField(field.Numbers());
        PaintLand();
        for (const Value& realm : chart["realms"].Items()) PaintRealm(realm);
        PaintRivers();
        PaintSea();
        PaintRoads();
        PaintBridges();
        PaintGrain();
        PaintLight();
    }

private:
    struct River {
        double from, to;
        QPolygonF line;
    };

    QPolygonF Wandering(QPolygonF line, double amount) const {
        for (int i = 0; i < line.size(); ++i) {
            const double fade = std::min({1.0, i / 8.0, (line.size() - 1 - i) / 8.0}) * 4 * amount;
            const QPointF at = line[i];
            line[i] += QPointF(noise.Layered(at.x() / 38, at.y() / 38, 3) - 0.5,
                               noise.Layered(at.x() / 38 + 60, at.y() / 38, 3) - 0.5) *
                       fade;
        }
        return line;
    }

    /// The coast runs from left to right.
    double CoastAt(double x) const {
        const auto at =
            std::lower_bound(coast.begin(), coast.end(), x, [](QPointF point, double x) { return point.x() < x; });
        return at == coast.end() ? coast.back().y() : at->y();
    }

    bool IsFree(QPointF at, double room) const {
        if (at.y() > CoastAt(at.x()) - 22) return false;
        for (const auto& place : places)
            if (std::hypot(place[0] - at.x(), (place[1] - at.y()) * 1.12) < place[2] + room) return false;
        for (const Value& field : chart["fields"].Items()) {
            const std::vector<double> f = field.Numbers();
            if (std::abs(f[0] - at.x()) < f[2] / 2 + 14 && std::abs(f[1] - at.y() + 12) < f[3] / 2 + 22) return false;
        }
        for (const River& river : rivers)
            if (AwayFromLine(river.line, at) < 14 + room) return false;
        for (const QPolygonF& road : roads)
            if (AwayFromLine(road, at) < 12 + room) return false;
        return true;
    }

    void Stroke(const QPolygonF& line, QColor colour, double thickness, Qt::PenCapStyle cap = Qt::RoundCap) {
        pen.setBrush(Qt::NoBrush);
        pen.setPen(QPen(colour, thickness, Qt::SolidLine, cap, Qt::RoundJoin));
        pen.drawPolyline(line);
    }
    void Fill(const QPolygonF& shape, const QBrush& brush) {
        pen.setPen(Qt::NoPen);
        pen.setBrush(brush);
        pen.drawPolygon(shape, Qt::WindingFill);
    }
    static QLinearGradient Downwards(double top, double foot, std::initializer_list<std::pair<double, QColor>> stops) {
        QLinearGradient gradient(0, top, 0, foot);
        for (const auto& [at, colour] : stops) gradient.setColorAt(at, colour);
        return gradient;
    }

    void PaintPaper() {
        QRadialGradient glow(width / 2.0, height / 2.0, width * 0.75);
        glow.setColorAt(0, "#e6c79b");
        glow.setColorAt(0.5, "#cda377");
        glow.setColorAt(1, "#a67a59");
        pen.fillRect(QRectF(0, 0, width, height), glow);
    }

    void PaintField(const std::vector<double>& field) {
        const double wide = field[2], high = field[3];
        pen.save();
        pen.translate(field[0], field[1]);
        pen.rotate(field[4] * 180 / M_PI);
        pen.fillRect(QRectF(-wide / 2, -high / 2, wide, high), Faded("#c9a04e", 0.35));
        for (double y = -high / 2 + 5; y < high / 2; y += 7)
            Stroke(QPolygonF({{-wide / 2, y}, {wide / 2, y}}), Faded(Ink, 0.35), 1.3);
        pen.setPen(QPen(Faded(Ink, 0.5), 1.3));
        pen.drawRect(QRectF(-wide / 2, -high / 2, wide, high));
        pen.restore();
    }

    using Drawing = std::function<void(QPointF)>;

    /// Over an ellipse [x, y, half width, half height], from back to front; places, roads and rivers stay clear.
    void Scatter(const std::vector<double>& area, double spacing, double room, const Drawing& draw) {
        const double cx = area[0], cy = area[1], rx = area[2], ry = area[3];
        std::vector<QPointF> spots;
        for (double y = -ry; y <= ry; y += spacing * 0.62)
            for (double x = -rx; x <= rx; x += spacing) {
                const QPointF at(cx + x + (chance() - 0.5) * spacing * 0.9, cy + y + (chance() - 0.5) * spacing * 0.5);
                const double edge =
                    std::hypot((at.x() - cx) / rx, (at.y() - cy) / ry) + (noise(at.x() / 45, at.y() / 45) - 0.5) * 0.7;
                if (edge < 0.92 && IsFree(at, room)) spots.push_back(at);
            }
        std::sort(spots.begin(), spots.end(), [](QPointF a, QPointF b) { return a.y() < b.y(); });
        for (const QPointF& at : spots) draw(at);
    }

    void PaintLand() {
        Scatter({width / 2.0, height / 2.0, width * 0.75, height * 0.75}, 92, -4,
                [&](QPointF at) { DrawTuft(at, 10 + chance() * 5); });
        for (const Value& area : chart["hills"].Items())
            Scatter(area.Numbers(), 70, 4, [&](QPointF at) { DrawHill(at, 52 + chance() * 24); });
        for (const Value& area : chart["mountains"].Items())
            Scatter(area.Numbers(), 72, 6, [&](QPointF at) { DrawMountain(at, 62 + chance() * 44); });
        // Small groves and hills wherever nobody has thought of anything else.
        for (int i = 0; i < chart["wild"].Number(0); ++i) {
            const std::vector<double> area{chance() * width, 380 + chance() * (height - 380), 40 + chance() * 56,
                                           26 + chance() * 34};
            const double kind = chance();
            if (kind < 0.3)
                Scatter(area, 62, 4, [&](QPointF at) { DrawHill(at, 46 + chance() * 24); });
            else if (kind < 0.7)
                Scatter(area, 22, 2, [&](QPointF at) { DrawPine(at, 30 + chance() * 12); });
            else
                Scatter(area, 22, 2, [&](QPointF at) { DrawOak(at, 28 + chance() * 8); });
        }
        for (const Value& area : chart["pines"].Items())
            Scatter(area.Numbers(), 21, 2, [&](QPointF at) { DrawPine(at, 32 + chance() * 12); });
        for (const Value& area : chart["oaks"].Items())
            Scatter(area.Numbers(), 21, 2, [&](QPointF at) { DrawOak(at, 30 + chance() * 8); });
    }

    void DrawTuft(QPointF at, double size) {
        pen.setBrush(Qt::NoBrush);
        pen.setPen(QPen(Faded(Ink, 0.45), 1.6, Qt::SolidLine, Qt::RoundCap));
        QPainterPath blades;
        for (const double lean : {-0.5, 0.0, 0.5}) {
            blades.moveTo(at + QPointF(lean * size * 0.5, 0));
            blades.quadTo(at + QPointF(lean * size * 0.6, -size * 0.5),
                          at + QPointF(lean * size, -size * (0.9 - std::abs(lean) * 0.5)));
        }
        pen.drawPath(blades);
    }

    void DrawHill(QPointF at, double size) {
        QPainterPath back;
        back.moveTo(at - QPointF(size * 0.7, 0));
        back.cubicTo(at + QPointF(-size * 0.4, -size * 0.62), at + QPointF(size * 0.3, -size * 0.62),
                     at + QPointF(size * 0.7, 0));
        pen.setPen(Qt::NoPen);
        pen.setBrush(Downwards(at.y() - size * 0.5, at.y(), {{0, "#e6c697"}, {1, Faded("#cfa67b", 0)}}));
        pen.drawPath(back);
        pen.setBrush(Qt::NoBrush);
        pen.setPen(QPen(Faded(Ink, 0.7), 2.2, Qt::SolidLine, Qt::RoundCap));
        pen.drawPath(back);
        for (int i = 0; i < 4; ++i) {
            Stroke(QPolygonF({at + QPointF(size * (0.2 + i * 0.1), -size * (0.38 - i * 0.07)),
                              at + QPointF(size * (0.12 + i * 0.1), -size * (0.18 - i * 0.04))}),
                   Faded(Ink, 0.35), 1.5);
        }
    }

    QPolygonF Slope(QPointF from, QPointF to, int steps, double rough) {
        QPolygonF line;
        for (int i = 0; i <= steps; ++i) {
            const double t = double(i) / steps, bump = i == 0 || i == steps ? 0 : (chance() - 0.5) * rough;
            line << QPointF(from.x() + (to.x() - from.x()) * t + bump,
                            from.y() + (to.y() - from.y()) * std::pow(t, 0.86) + bump * 0.7);
        }
        return line;
    }

    void DrawMountain(QPointF at, double size) {
        const double half = size * (0.62 + chance() * 0.12), high = size * (0.9 + chance() * 0.25);
        const QPointF peak(at.x() + (chance() - 0.5) * size * 0.2, at.y() - high);
        const QPolygonF left = Slope(at - QPointF(half, 0), peak, 7, size * 0.07),
                        right = Slope(peak, at + QPointF(half, 0), 7, size * 0.07);
        const QPolygonF ridge = Slope(peak, at + QPointF(half * 0.12, 2), 6, size * 0.2);
        Fill(left + right,
             Downwards(at.y() - high, at.y(), {{0, "#f0d6ad"}, {0.75, "#cfa67b"}, {1, Faded("#cfa67b", 0)}}));
        Fill(QPolygonF(ridge.rbegin(), ridge.rend()) + right,
             Downwards(at.y() - high, at.y(),
                       {{0, Faded("#6a4a55", 0.88)}, {0.7, Faded("#704f58", 0.63)}, {1, Faded("#704f58", 0)}}));
        Stroke(left + right, Faded(Ink, 0.9), 2.6);
        Stroke(ridge.first(6), Faded(Ink, 0.6), 1.5);
        for (int i = 1; i < 7; ++i) {
            const double length = size * (0.34 - i * 0.03);
            Stroke(QPolygonF({right[i] + QPointF(-3, 4), right[i] + QPointF(-length * 0.62, length)}), Faded(Ink, 0.42),
                   1.5);
        }
    }

    void DrawPine(QPointF at, double size) {
        QLinearGradient tone(at.x() - size * 0.4, 0, at.x() + size * 0.4, 0);
        tone.setColorAt(0, "#7f8259");
        tone.setColorAt(0.55, "#59604a");
        tone.setColorAt(1, "#3a3f3c");
        pen.setPen(QPen(Ink, 1.5));
        pen.setBrush(tone);
        QPolygonF tree;
        for (const auto& [x, y] : {std::pair(0.0, 1.0),
                                   {0.26, 0.55},
                                   {0.16, 0.55},
                                   {0.38, 0.12},
                                   {-0.38, 0.12},
                                   {-0.16, 0.55},
                                   {-0.26, 0.55}})
            tree << at + QPointF(x, -y) * size;
        pen.drawPolygon(tree);
        pen.fillRect(QRectF(at.x() - 1.5, at.y() - size * 0.12, 3, size * 0.14), Ink);
    }

    void DrawOak(QPointF at, double size) {
        const double reach = size * 0.3;
        QLinearGradient tone(at.x() - reach, at.y() - size, at.x() + reach, at.y() - size * 0.2);
        tone.setColorAt(0, "#9a9060");
        tone.setColorAt(1, "#4a4a42");
        pen.fillRect(QRectF(at.x() - 1.5, at.y() - size * 0.3, 3, size * 0.3), Ink);
        pen.setPen(QPen(Ink, 1.5));
        pen.setBrush(tone);
        pen.drawEllipse(QRectF(at.x() - reach * 1.15, at.y() - size * 0.92, reach * 2.3, reach * 2.2));
    }

    /// Washed over the finished land: strongest along its border, thinner inland, as coloured by hand.
    void PaintRealm(const Value& realm) {
        const QPolygonF border = Wandering(Curve(Points(realm["border"])), 9);
        const double edge = realm["edge"].Number(), strength = realm["strength"].Number(1);
        QPainterPath inside;
        inside.addPolygon(border + QPolygonF({{edge, height + 60.0}, {edge, -60.0}}));
        pen.save();
        pen.setClipPath(inside);
        const auto wash = [&](QPainter::CompositionMode mode, const QColor& tone, double inland, double band) {
            pen.setCompositionMode(mode);
            pen.fillRect(QRectF(0, 0, width, height), Faded(tone, inland));
            for (int wide = 260; wide > 10; wide -= 25) Stroke(border, Faded(tone, band), wide);
        };
        wash(QPainter::CompositionMode_SourceOver, QColor(realm["tone"].Text()), strength * 0.16, 0.022);
        wash(QPainter::CompositionMode_Multiply, QColor(realm["shade"].Text()), strength * 0.34, 0.05);
        pen.restore();
        for (int i = 0; i + 4 < border.size(); i += 6)
            Stroke(border.mid(i, 4), QColor(realm["line"].Text()), 4, Qt::FlatCap);
    }

    void PaintRivers() {
        for (const auto& [colour, extra, alpha] :
             {std::tuple(Ink, 5.0, 1.0), {Water, 0.0, 1.0}, {QColor("#93a5b0"), -9.0, 0.8}}) {
            for (const River& river : rivers) {
                const int count = int(river.line.size());
                for (int i = 0; i + 1 < count && river.line[i].y() < CoastAt(river.line[i].x()) + 6; ++i) {
                    const double thickness = river.from + (river.to - river.from) * i / count + extra;
                    Stroke(river.line.mid(i, 2), Faded(colour, alpha), std::max(0.6, thickness));
                }
            }
        }
    }

    void PaintSea() {
        QPainterPath sea;
        sea.addPolygon(coast + QPolygonF({{width + 80.0, height + 80.0}, {-80.0, height + 80.0}}));
        pen.save();
        pen.setClipPath(sea);
        pen.fillRect(QRectF(0, shore, width, height), Downwards(shore, height, {{0, Water}, {1, WaterDeep}}));
        for (const auto& [wide, alpha] : {std::pair(120.0, 0.10), {84.0, 0.14}, {54.0, 0.2}, {30.0, 0.28}}) {
            Stroke(coast, Faded(Foam, alpha), wide);
            Stroke(coast, Faded(Water, 0.55), wide - 5);
        }
        pen.restore();
        Stroke(coast, Faded(Ink, 0.9), 3.5);
        for (int i = 0; i < 220; ++i) {
            const QPointF at(chance() * width, shore + 30 + chance() * (height - shore));
            const double alpha = 0.16 + chance() * 0.16;
            if (at.y() < CoastAt(at.x()) + 70) continue;
            QPainterPath wave(at);
            wave.quadTo(at + QPointF(7, -8), at + QPointF(14, 0));
            wave.quadTo(at + QPointF(21, -8), at + QPointF(28, 0));
            pen.setBrush(Qt::NoBrush);
            pen.setPen(QPen(Faded(Foam, alpha), 2, Qt::SolidLine, Qt::RoundCap));
            pen.drawPath(wave);
        }
    }

    void PaintRoads() {
        for (const QPolygonF& road : roads) Stroke(road, Faded(Ink, 0.55), 11);
        for (const QPolygonF& road : roads) Stroke(road, Road, 6.5);
    }

    /// Wherever a road crosses a river.
    void PaintBridges() {
        for (const QPolygonF& road : roads)
            for (const River& river : rivers) {
                int at = 0;
                double least = 4;
                for (int i = 2; i + 2 < road.size(); ++i) {
                    if (const double away = AwayFromLine(river.line, road[i]); away < least) {
                        least = away;
                        at = i;
                    }
                }
                if (at == 0) continue;
                const QPointF way = road[at + 2] - road[at - 2];
                pen.save();
                pen.translate(road[at]);
                pen.rotate(std::atan2(way.y(), way.x()) * 180 / M_PI);
                pen.fillRect(QRectF(-19, -8, 38, 16), Road);
                for (const double side : {-9.0, 9.0}) Stroke(QPolygonF({{-19, side}, {19, side}}), Ink, 4.5);
                pen.restore();
            }
    }

    /// Stains and grain over the finished drawing, so that ink and colour sit in the paper.
    void PaintGrain() {
        QImage grain(width / 2, height / 2, QImage::Format_RGB32);
        Chance speck(99);
        for (int y = 0; y < grain.height(); ++y) {
            auto* line = reinterpret_cast<QRgb*>(grain.scanLine(y));
            for (int x = 0; x < grain.width(); ++x) {
                const double stain = noise.Layered(x / 130.0, y / 130.0, 4), fibre = noise(x / 3.0 + 40, y / 1.4);
                const int tone =
                    std::clamp(int(128 + (stain - 0.5) * 170 + (fibre - 0.5) * 34 + (speck() - 0.5) * 18), 0, 255);
                line[x] = qRgb(tone, tone, tone);
            }
        }
        pen.setCompositionMode(QPainter::CompositionMode_SoftLight);
        pen.drawImage(QRectF(0, 0, width, height), grain);
        pen.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }

    /// Dusk lies on the whole chart; lanterns keep the places warm.
    void PaintLight() {
        QImage light(width / 4, height / 4, QImage::Format_ARGB32_Premultiplied);
        QPainter lamp(&light);
        lamp.scale(0.25, 0.25);
        lamp.fillRect(QRectF(0, 0, width, height), Downwards(0, height, {{0, "#787095"}, {1, "#988498"}}));
        for (const auto& place : places) {
            const double reach = place[2] * 2.4;
            QRadialGradient pool(0, 0, reach);
            pool.setColorAt(0, "#fff0d8");
            pool.setColorAt(0.35, QColor(255, 224, 184, 192));
            pool.setColorAt(1, QColor(255, 208, 160, 0));
            lamp.save();
            lamp.translate(place[0], place[1] - 40);
            lamp.scale(1, 0.8);
            lamp.setPen(Qt::NoPen);
            lamp.setBrush(pool);
            lamp.drawEllipse(QPointF(), reach, reach);
            lamp.restore();
        }
        lamp.end();
        pen.setCompositionMode(QPainter::CompositionMode_Multiply);
        pen.drawImage(QRectF(0, 0, width, height), light);
        pen.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }

    QPainter& pen;
    const Value& chart;
    int width, height;
    Noise noise{77};
    Chance chance{4242};
    std::vector<std::vector<double>> places;
    std::vector<River> rivers;
    std::vector<QPolygonF> roads;
    QPolygonF coast;
    double shore = 0;  // its northernmost point
};

}  // namespace

void DrawChart(QPainter& painter, const Value& chart, QSize size) {
    painter.save();
    Cartographer(painter, chart, size).Paint();
    painter.restore();
}

}  // namespace Tessaryn::Painting
