#include "tools/pictures/Land.h"

#include <algorithm>
#include <cmath>

#include "engine/kernel/Log.h"
#include "tools/pictures/Chance.h"

namespace Tessaryn::Painting {

namespace {

double Lattice(int i, double seed) {
    const double raw = std::sin(i * 127.1 + seed * 311.7) * 43758.5453;
    return raw - std::floor(raw);
}

double SmoothNoise(double x, double seed) {
    const double at = std::floor(x), t = x - at, ease = t * t * (3 - 2 * t);
    return Lattice(int(at), seed) * (1 - ease) + Lattice(int(at) + 1, seed) * ease;
}

/// The upper edge of a range: `crest` is how high it reaches (y down), `swing` how much it sinks in between, `grain`
/// how long its waves are. `peaks` makes them pointed. In `valley: [x, depth, width]` it sinks, as towards the sun.
class Range {
public:
    explicit Range(const Value& range)
        : crest(range["crest"].Number()),
          swing(range["swing"].Number(0)),
          grain(range["grain"].Number(300)),
          seed(range["seed"].Number(1)),
          octaves(int(range["octaves"].Number(4))),
          isPointed(bool(range["peaks"])),
          valley(range["valley"].Numbers()) {}

    double At(double x) const {
        double sum = 0, total = 0;
        for (int octave = 0; octave < octaves; ++octave) {
            const double share = 1 / std::pow(isPointed ? 2.1 : 2.4, octave);
            const double t = x / grain * std::pow(2.13, octave) + seed * (octave + 1);
            sum += share * (isPointed ? std::abs(t - std::floor(t + 0.5)) * 2 : SmoothNoise(t, seed));
            total += share;
        }
        double y = crest + swing * sum / total;
        for (std::size_t i = 0; i + 2 < valley.size(); i += 3)
            y += valley[i + 1] * std::exp(-std::pow((x - valley[i]) / valley[i + 2], 2));
        return y;
    }

private:
    double crest, swing, grain, seed;
    int octaves;
    bool isPointed;
    std::vector<double> valley;
};

QPainterPath RangeOutline(const Value& range) {
    const Range height(range);
    const double width = range["width"].Number(), foot = range["foot"].Number();
    QPolygonF line;
    line << QPointF(0, foot);
    for (double x = 0; x <= width; x += 2) line << QPointF(x, height.At(x));
    line << QPointF(width, foot);
    QPainterPath path;
    path.addPolygon(line);
    path.closeSubpath();
    return path;
}

// All corners run the same way round, so that things may overlap without leaving holes.
void AddPolygon(QPainterPath& path, const QPolygonF& corners) {
    double area = 0;
    for (int i = 0; i < corners.size(); ++i) {
        const QPointF a = corners[i], b = corners[(i + 1) % corners.size()];
        area += a.x() * b.y() - b.x() * a.y();
    }
    path.addPolygon(area < 0 ? QPolygonF(corners.rbegin(), corners.rend()) : corners);
    path.closeSubpath();
}

void AddPine(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    const double half = height * chance.Between(0.16, 0.22);
    const int tiers = 5 + int(height / 60);
    QPolygonF left, right;
    for (int i = 0; i < tiers; ++i) {
        const double share = (i + 1.0) / tiers;
        const double y = foot.y() - height + height * 1.04 * share;
        const double reach = half * (0.15 + 0.85 * share) * chance.Between(0.82, 1.12);
        const double back = reach * chance.Between(0.45, 0.6), up = height * 0.035;
        left << QPointF(foot.x() - reach, y + up * chance()) << QPointF(foot.x() - back, y - up * 0.6);
        right << QPointF(foot.x() + reach, y + up * chance()) << QPointF(foot.x() + back, y - up * 0.6);
    }
    QPolygonF tree;
    tree << QPointF(foot.x(), foot.y() - height);
    for (const QPointF& corner : right) tree << corner;
    std::reverse(left.begin(), left.end());
    for (const QPointF& corner : left) tree << corner;
    AddPolygon(path, tree);
}

void AddOak(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    const double trunk = height * 0.045;
    AddPolygon(path, QPolygonF({{foot.x() - trunk, foot.y() + 6},
                                {foot.x() - trunk * 0.6, foot.y() - height * 0.5},
                                {foot.x() + trunk * 0.6, foot.y() - height * 0.5},
                                {foot.x() + trunk, foot.y() + 6}}));
    for (int i = 0; i < 9; ++i) {
        const double turn = chance.Between(0, 2 * M_PI), away = chance.Between(0.05, 0.24) * height;
        const double reach = chance.Between(0.13, 0.2) * height;
        path.addEllipse(
            QPointF(foot.x() + std::cos(turn) * away * 1.25, foot.y() - height * 0.68 + std::sin(turn) * away * 0.8),
            reach, reach * 0.86);
    }
}

/// A limb that bends upwards and thins out, with smaller ones on it.
void AddLimb(QPainterPath& path, QPointF from, double direction, double length, double thick, int order,
             Chance& chance) {
    constexpr int Steps = 8;
    QPolygonF left, right;
    QPointF at = from;
    double way = direction;
    const double bend = (M_PI / 2 - std::abs(direction)) * 0.5 * (direction < 0 ? -1 : 1);
    for (int i = 0; i <= Steps; ++i) {
        const double along = double(i) / Steps, half = thick * (1 - along * 0.92) / 2;
        const QPointF side(std::cos(way) * half, std::sin(way) * half);
        left << at - side;
        right << at + side;
        if (order > 0 && i > 1 && i < Steps && chance() < 0.6) {
            const double turn = way + (chance() < 0.5 ? -1 : 1) * chance.Between(0.5, 1);
            AddLimb(path, at, turn, length * (1 - along) * chance.Between(0.45, 0.8), half * 1.3, order - 1, chance);
        }
        at += QPointF(std::sin(way), -std::cos(way)) * (length / Steps);
        way += (-bend + chance.Between(-0.5, 0.5)) / Steps;
    }
    AddPolygon(path, left + QPolygonF(right.rbegin(), right.rend()));
}

/// A tall bare stem with roots and broken limbs. Most leave the picture at the top.
void AddStem(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    const double half = height * chance.Between(0.02, 0.034), lean = chance.Between(-0.03, 0.03) * height;
    const double seed = chance.Between(1, 99);
    QPolygonF left, right;
    constexpr int Steps = 48;
    const auto middleAt = [&](double up) {
        return foot.x() + lean * up * up + (SmoothNoise(up * 5, seed) - 0.5) * half * 0.9;
    };
    for (int i = 0; i <= Steps; ++i) {
        const double up = double(i) / Steps, y = foot.y() + 8 - (height + 8) * up;
        const double width = half * (1 - up * 0.45) + std::exp(-up * 22) * half * 1.3;
        left << QPointF(middleAt(up) - width - SmoothNoise(up * 30, seed + 3) * half * 0.14, y);
        right << QPointF(middleAt(up) + width + SmoothNoise(up * 30, seed + 7) * half * 0.14, y);
    }
    left << QPointF(middleAt(1) + half * 0.2, foot.y() - height - half * 2.6);  // where it broke off
    AddPolygon(path, left + QPolygonF(right.rbegin(), right.rend()));
    for (int i = 0; i < 9; ++i) {
        const double up = chance.Between(0.34, 0.98), side = i % 2 ? 1 : -1;
        AddLimb(path, {middleAt(up), foot.y() - height * up}, side * chance.Between(0.8, 1.4),
                half * chance.Between(4, 11), half * chance.Between(0.3, 0.55), 2, chance);
    }
}

void AddReed(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    const double lean = chance.Between(-0.16, 0.16) * height, half = std::max(0.9, height * 0.011);
    const QPointF tip(foot.x() + lean, foot.y() - height);
    AddPolygon(path, QPolygonF({{foot.x() - half, foot.y() + 4}, tip, {foot.x() + half, foot.y() + 4}}));
    if (chance() < 0.6) {
        const QPointF head(foot.x() + lean * 0.72, foot.y() - height * 0.84);
        path.addEllipse(head, height * 0.022, height * 0.075);
    }
}

void AddTuft(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    for (int i = -2; i <= 2; ++i) {
        const double lean = (i * 0.22 + chance.Between(-0.12, 0.12)) * height, tall = height * chance.Between(0.6, 1);
        const double half = height * 0.05, x = foot.x() + i * height * 0.07;
        AddPolygon(path, QPolygonF({{x - half, foot.y() + 2}, {x + lean, foot.y() - tall}, {x + half, foot.y() + 2}}));
    }
}

/// A stalk of barley whose ear nods and holds its awns into the wind.
void AddBarley(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    const double half = std::max(0.7, height * 0.007), lean = chance.Between(0.02, 0.14) * height;
    const QPointF neck(foot.x() + lean, foot.y() - height * 0.76);
    AddPolygon(path, QPolygonF({{foot.x() - half, foot.y() + 4}, neck, {foot.x() + half, foot.y() + 4}}));
    const double way = chance.Between(0.3, 0.8);
    const QPointF along(std::sin(way), -std::cos(way)), side(-along.y(), along.x());
    constexpr int Grains = 6;
    for (int i = 0; i < Grains; ++i) {
        const QPointF at = neck + along * (height * 0.026 * i);
        for (const double turn : {-1.0, 1.0}) {
            const QPointF tip = at + (along + side * turn * 0.16) * (height * chance.Between(0.1, 0.15));
            AddPolygon(path, QPolygonF({at - along * height * 0.02, at + side * turn * height * 0.018, tip}));
        }
    }
}

/// A cane that rises, bows over by its own weight and is full of thorns.
void AddBramble(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    constexpr int Steps = 16;
    const double side = chance() < 0.5 ? -1 : 1, bow = side * chance.Between(1.2, 2.6), thick = height * 0.036;
    double way = side * chance.Between(-0.5, 0.2);
    QPointF at = foot + QPointF(0, height * 0.06);
    QPolygonF left, right;
    for (int i = 0; i <= Steps; ++i) {
        const double along = double(i) / Steps, half = thick * (1 - along * 0.85) / 2;
        const QPointF forward(std::sin(way), -std::cos(way)), across(std::cos(way), std::sin(way));
        left << at - across * half;
        right << at + across * half;
        const double turn = i % 2 ? 1 : -1, thorn = thick * chance.Between(0.9, 1.5) * (1 - along * 0.5);
        if (i > 1 && i < Steps) {
            AddPolygon(path, QPolygonF({at - forward * half * 1.4, at + across * turn * (half + thorn) - forward * half,
                                        at + forward * half * 1.4}));
        }
        at += forward * (height * 1.5 / Steps);
        way += bow * along * 2 / Steps + chance.Between(-0.12, 0.12);
    }
    AddPolygon(path, left + QPolygonF(right.rbegin(), right.rend()));
}

void AddStone(QPainterPath& path, QPointF foot, double height, Chance& chance) {
    QPolygonF stone;
    constexpr int Corners = 9;
    for (int i = 0; i <= Corners; ++i) {
        const double turn = M_PI * i / Corners;
        const double reach = chance.Between(0.8, 1.1);
        stone << QPointF(foot.x() - std::cos(turn) * height * 1.1 * reach, foot.y() - std::sin(turn) * height * reach);
    }
    AddPolygon(path, stone);
}

/// Things that stand side by side on a range: `grow: pine` from `from` to `to`, so `high` (from, to), with so much
/// `gap`.
QPainterPath Growth(const Value& layer) {
    using Adder = void (*)(QPainterPath&, QPointF, double, Chance&);
    static const std::pair<const char*, Adder> kinds[] = {
        {"pine", AddPine}, {"oak", AddOak},       {"stem", AddStem},       {"reed", AddReed},
        {"tuft", AddTuft}, {"barley", AddBarley}, {"bramble", AddBramble}, {"stone", AddStone}};
    const QString kind = layer["grow"].Text();
    const auto found = std::find_if(std::begin(kinds), std::end(kinds),
                                    [&](const auto& entry) { return kind == QLatin1String(entry.first); });
    if (found == std::end(kinds)) throw Fault("nothing grows by the name of " + kind);

    const Range ground(layer["on"]);
    const std::vector<double> high = layer["high"].Numbers(), limits = layer["between"].Numbers();
    const double gap = layer["gap"].Number();
    Chance chance(layer["seed"].Number(1));
    QPainterPath path;
    for (double x = limits.at(0); x <= limits.at(1); x += gap * chance.Between(0.45, 1.55)) {
        if (chance() < layer["sparse"].Number(0)) continue;
        // On a slope things stand as deep as their lower side.
        const double size = chance.Between(high.at(0), high.back()), side = size * 0.12;
        found->second(path, {x, std::max({ground.At(x - side), ground.At(x), ground.At(x + side)})}, size, chance);
    }
    return path;
}

/// A wall from `left` to `right` with battlements on its top.
QPainterPath Wall(const Value& wall) {
    const std::vector<double> place = wall.Numbers();
    const double left = place.at(0), top = place.at(1), right = place.at(2), foot = place.at(3);
    const double tooth = place.size() > 4 ? place[4] : 16;
    const int teeth = 2 * int((right - left) / tooth / 2) + 1;
    const double step = (right - left) / teeth;
    QPolygonF line;
    line << QPointF(left, foot);
    for (int i = 0; i < teeth; ++i) {
        const double y = i % 2 ? top + tooth * 0.7 : top;
        line << QPointF(left + i * step, y) << QPointF(left + (i + 1) * step, y);
    }
    line << QPointF(right, foot);
    QPainterPath path;
    AddPolygon(path, line);
    return path;
}

/// Courses of stones over an area [x, y, width, height], each so large; only here and there one is seen.
QPainterPath Masonry(const Value& layer) {
    const std::vector<double> area = layer["stones"].Numbers(), size = layer["each"].Numbers();
    const double sparse = layer["sparse"].Number(0.5), growth = layer["nearer"].Number(1);
    Chance chance(layer["seed"].Number(1));
    QPainterPath path;
    double wide = size.at(0), high = size.at(1);
    for (double y = area.at(1); y < area.at(1) + area.at(3); y += high, wide *= growth, high *= growth) {
        for (double x = area.at(0) - chance() * wide; x < area.at(0) + area.at(2); x += wide) {
            if (chance() < sparse) continue;
            const double width = wide * chance.Between(0.7, 0.94);
            const double round = std::min(width, high) * 0.2;
            path.addRoundedRect(QRectF(x, y + high * 0.08, width, high * 0.84), round, round);
        }
    }
    return path;
}

}  // namespace

QPainterPath LandOutline(const Value& layer) {
    QPainterPath path;
    if (const Value& range = layer["range"])
        path = RangeOutline(range);
    else if (layer["grow"])
        path = Growth(layer);
    else if (const Value& wall = layer["wall"])
        path = Wall(wall);
    else if (layer["stones"])
        path = Masonry(layer);
    path.setFillRule(Qt::WindingFill);
    return path;
}

}  // namespace Tessaryn::Painting
