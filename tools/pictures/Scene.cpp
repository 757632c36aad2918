#include "tools/pictures/Scene.h"

#include <QRadialGradient>
#include <cmath>
#include <numbers>

#include "engine/kernel/Log.h"
#include "tools/pictures/Clouds.h"
#include "tools/pictures/Effects.h"
#include "tools/pictures/Stage.h"

namespace Tessaryn::Painting {

namespace {

/// Where something is drawn, with a margin.
QRect Drawn(const QImage& sheet, int margin) {
    QRect drawn;
    for (int y = 0; y < sheet.height(); ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(sheet.constScanLine(y));
        int first = 0, last = sheet.width() - 1;
        while (first <= last && !line[first]) ++first;
        if (first > last) continue;
        while (!line[last]) --last;
        drawn |= QRect(QPoint(first, y), QPoint(last, y));
    }
    return drawn.isEmpty() ? drawn : drawn.adjusted(-margin, -margin, margin, margin) & sheet.rect();
}

/// What has no colour of its own gets that of the body. Bodies are blurred and faded as a whole.
Value Coloured(const Value& layer, const Value& tone) {
    if (!layer.IsMap()) return layer;
    Value whole(std::vector<Value::Field>{});
    for (const auto& [name, value] : layer.Fields()) {
        if (name == u"group") {
            std::vector<Value> inner;
            for (const Value& item : value.Items()) inner.push_back(Coloured(item, tone));
            whole.Set(name, Value(std::move(inner)));
        } else if (name != u"blur" && name != u"opacity") {
            whole.Set(name, value);
        }
    }
    if (!layer["group"] && !layer["fill"] && !layer["line"]) whole.Set("fill", tone);
    return whole;
}

}  // namespace

void DrawScene(QPainter& painter, const Value& scene, QRectF area, const Palette& tones, const LayerDrawer& draw) {
    Stage(painter, scene, area, tones, draw).Play();
}

Stage::Stage(QPainter& painter, const Value& scene, QRectF area, const Palette& tones, const LayerDrawer& draw)
    : painter(painter),
      scene(scene),
      area(area),
      tones(tones),
      draw(draw),
      place(painter.transform()),
      unit(std::sqrt(std::abs(place.determinant()))),
      pen(scene["pen"].Number(1)) {
    for (const char* kind : {"lights", "rims"}) {
        for (const Value& lamp : scene[kind].Items()) {
            const auto& parts = lamp.Items();
            if (parts.size() != 4) throw Fault("a light of a scene is [x, y, reach, colour]: " + lamp.Written());
            lamps.push_back({{parts[0].Number(), parts[1].Number()},
                             float(parts[2].Number()),
                             Colour(parts[3]),
                             QLatin1String(kind) == u"rims"});
        }
    }
    if (lamps.empty()) throw Fault("a scene needs lights");
    ink = Colour(scene["ink"]);
    haze = Colour(scene["haze"]);
}

void Stage::Play() {
    // Without a sky it shows people and things that will stand on other pictures.
    const Value& sky = scene["sky"];
    if (sky) {
        painter.fillRect(area, tones.Fill(sky, area));
        Shine(scene["shine"].Number(0.75), QPainter::CompositionMode_SourceOver);
    }
    for (const Value& part : scene["parts"].Items()) Add(part);
    if (!sky) return;
    // The light eats into what stands before it, and the corners lie in the dark.
    Shine(scene["bloom"].Number(0.16), QPainter::CompositionMode_Screen);
    Vignette(scene["corners"].Number(0.5));
}

void Stage::Add(const Value& part) {
    static constexpr std::pair<const char*, void (Stage::*)(const Value&)> kinds[]{
        {"apart", &Stage::AddApart}, {"depth", &Stage::Body},  {"mist", &Stage::Mist},     {"smoke", &Stage::Smoke},
        {"rays", &Stage::Rays},      {"rain", &Stage::Rain},   {"embers", &Stage::Embers}, {"sweep", &Stage::Sweep},
        {"dash", &Stage::Dash},      {"burst", &Stage::Burst}, {"sparks", &Stage::Sparks}};
    for (const auto& [word, add] : kinds) {
        if (part[word]) return (this->*add)(part);
    }
    if (scene["depth"] && !part["bare"]) return Body(part);
    painter.save();
    painter.setTransform(stand * place);
    draw(painter, part);
    painter.restore();
}

void Stage::AddApart(const Value& part) {
    const QTransform before = stand;
    const std::vector<double> at = part["at"].Numbers(), scale = part["scale"].Numbers(),
                              pivot = part["pivot"].Numbers();
    const QPointF middle = pivot.size() == 2 ? QPointF(pivot[0], pivot[1]) : QPointF();
    QTransform own;
    if (at.size() == 2) own.translate(at[0], at[1]);
    own.translate(middle.x(), middle.y());
    own.rotate(part["turn"].Number(0));
    if (part["mirror"]) own.scale(-1, 1);
    own.translate(-middle.x(), -middle.y());
    if (!scale.empty()) own.scale(scale[0], scale.back());
    stand = own * before;
    for (const Value& layer : part["group"].Items()) Add(layer);
    stand = before;
}

QImage Stage::Sheet() const {
    QImage sheet(painter.device()->width(), painter.device()->height(), QImage::Format_ARGB32_Premultiplied);
    sheet.fill(Qt::transparent);
    return sheet;
}

void Stage::Lay(const QImage& sheet, const Value& part, QPoint at) {
    painter.save();
    painter.resetTransform();
    painter.setOpacity(part["opacity"].Number(1));
    const double blur = part["blur"].Number(0);
    painter.drawImage(at, blur > 0 ? Blurred(sheet, blur * unit) : sheet);
    painter.restore();
}

template <class Look>
QImage Stage::Painted(Look look) const {
    QImage sheet = Sheet();
    const QTransform back = place.inverted();
    for (int y = 0; y < sheet.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(sheet.scanLine(y));
        for (int x = 0; x < sheet.width(); ++x) {
            const QPointF at = back.map(QPointF(x + 0.5, y + 0.5));
            line[x] = look(float(at.x()), float(at.y()));
        }
    }
    return sheet;
}

// --- light and air

void Stage::Shine(double strength, QPainter::CompositionMode mode) {
    if (strength <= 0) return;
    const Lamp& lamp = lamps.front();
    painter.save();
    painter.setCompositionMode(mode);
    painter.translate(lamp.place);
    painter.scale(lamp.reach, lamp.reach);
    QRadialGradient glow(0, 0, 1);
    for (const auto& [at, share] :
         {std::pair(0.0, 1.0), {0.15, 0.82}, {0.35, 0.5}, {0.6, 0.2}, {0.8, 0.06}, {1.0, 0.0}})
        glow.setColorAt(at, lamp.tone.Colour(strength * share));
    painter.setPen(Qt::NoPen);
    painter.setBrush(glow);
    painter.drawEllipse(QPointF(), 1, 1);
    painter.restore();
}

void Stage::Vignette(double strength) {
    const QPointF middle = area.center();
    Lay(Painted([&](float x, float y) {
        const float dx = (x - float(middle.x())) / float(area.width() / 2),
                    dy = (y - float(middle.y())) / float(area.height() / 2);
        return Tone(0.05f, 0.03f, 0.06f).Pixel(float(strength) * Smooth(0.75f, 1.6f, std::hypot(dx, dy)));
    }));
}

// mist: [middle, height]
void Stage::Mist(const Value& part) {
    const std::vector<double> band = part["mist"].Numbers();
    const float strength = float(part["strength"].Number(0.6)), grain = float(part["grain"].Number(70));
    const Tone tone = Colour(part["tone"], haze);
    const int seed = int(part["seed"].Number(1));
    Lay(Painted([&](float x, float y) {
            const float away = (y - float(band.at(0))) / float(band.at(1));
            const float clouds = Clouds(x / grain, y / grain * 3.5f, seed);
            return tone.Pixel(strength * std::exp(-away * away) * Smooth(0.15f, 0.75f, clouds));
        }),
        part);
}

// smoke: [x, y, reach, height]; it drifts by `lean` for each unit upwards
void Stage::Smoke(const Value& part) {
    const std::vector<double> p = part["smoke"].Numbers();
    const Lamp& lamp = lamps.front();
    const float strength = float(part["strength"].Number(0.8)), grain = float(part["grain"].Number(34));
    const float lean = float(part["lean"].Number(0)), thin = 0.62f - float(part["thick"].Number(0.5)) * 0.35f;
    const Tone tone = Colour(part["tone"], haze), lit = Colour(part["lit"], Mixed(tone, lamp.tone, 0.6f));
    const int seed = int(part["seed"].Number(1));
    const auto density = [&](float x, float y) {
        const float warp = Clouds(x / grain * 0.7f, y / grain * 0.7f, seed + 50) * 2.2f;
        return Clouds(x / grain + warp, y / grain - warp * 0.6f, seed);
    };
    Lay(Painted([&](float x, float y) -> QRgb {
            const float dy = (y - float(p.at(1))) / float(p.back());
            const float dx = (x - float(p.at(0)) + lean * (y - float(p.at(1)))) / float(p.at(2));
            const float edge = 1 - std::hypot(dx, dy);
            if (edge <= 0) return 0;
            const float here = density(x, y);
            const float alpha = Smooth(thin - edge * 0.3f, thin - edge * 0.3f + 0.28f, here);
            // Lit where it swells towards the lamp.
            const float wayX = float(lamp.place.x()) - x, wayY = float(lamp.place.y()) - y;
            const float far = std::max(1.f, std::hypot(wayX, wayY));
            const float next = density(x + wayX / far * 4, y + wayY / far * 4);
            const float light = std::clamp(0.35f + (here - next) * 2.2f, 0.f, 1.f) *
                                std::clamp(1.3f - far / lamp.reach * 0.6f, 0.2f, 1.f);
            return Mixed(tone, lit, light).Pixel(strength * alpha * Smooth(0, 0.45f, edge));
        }),
        part);
}

// rays: strength, from the first light
void Stage::Rays(const Value& part) {
    const Lamp& lamp = lamps.front();
    const float strength = float(part["rays"].Number()), many = float(part["many"].Number(9));
    const float reach = float(part["reach"].Number(lamp.reach * 1.5));
    const int seed = int(part["seed"].Number(1));
    const Tone tone = Colour(part["tone"], lamp.tone);
    painter.save();
    painter.setCompositionMode(QPainter::CompositionMode_Screen);
    Lay(Painted([&](float x, float y) {
            const float dx = x - float(lamp.place.x()), dy = y - float(lamp.place.y());
            const float turn = (std::atan2(dy, dx) / (2 * std::numbers::pi_v<float>)+0.5f) * many;
            const float beam = Smooth(0.48f, 0.85f, Noise(turn, 0, seed) * 0.7f + Noise(turn * 2.7f, 5, seed) * 0.3f);
            return tone.Pixel(strength * beam * std::max(0.f, 1 - std::hypot(dx, dy) / reach));
        }),
        part);
    painter.restore();
}

// --- bodies

void Stage::Body(const Value& part) {
    QImage flat = Sheet();
    {
        QPainter inner(&flat);
        inner.setRenderHints(painter.renderHints());
        inner.setTransform(stand * place);
        draw(inner, Coloured(part, part["tone"] ? part["tone"] : Value(Mixed(ink, haze, 0.6f).Colour().name())));
    }
    const double margin = part["round"].Number(20) + part["blur"].Number(0) * 3 + 8;
    const QRect frame = Drawn(flat, int(std::ceil(margin * unit)) * 2);
    if (frame.isEmpty()) return;
    flat = flat.copy(frame);
    const Raster raster{frame.width(), frame.height()};
    const Plane shape = raster.ShapeOf(flat);

    // Narrow gaps, which are the lines inside a silhouette, and a border round it are drawn with ink.
    const std::vector<double> box = part["box"].Numbers();
    const double side = part["size"].Number(box.size() > 2 ? box[2] : 0);
    const double seam = part["seam"].Number(side * 0.022) * unit;
    const double soft = part["round"].Number(std::clamp(side * 0.045, 1.0, 20.0)) * unit;
    const float depth = float(part["depth"].Number(scene["depth"].Number(0)));
    const double contour = part["contour"].Number(depth < 0.5 ? 1.5 * pen * (1 - depth) : 0) * unit;
    const Plane whole = seam > 0.5 ? raster.Closed(shape, seam) : shape;
    const Plane inked = contour > 0.3 ? raster.Grown(whole, contour) : whole;
    // Light falls on the whole, or with `detail` on every piece between the gaps.
    const float detail = float(part["detail"].Number(0));
    Plane mass = whole;
    for (std::size_t i = 0; i < mass.size(); ++i) mass[i] = std::lerp(whole[i], shape[i], detail);
    const Plane form = raster.Blurred(mass, soft), edge = raster.Blurred(mass, 0.8 * pen * unit);

    const Tone dark = Mixed(Colour(part["ink"], ink), haze, depth);
    const Tone shadow = Mixed(dark, {0.02f, 0.01f, 0.03f}, 0.3f * (1 - depth));
    // Shadows take the colour of the air.
    const float most = std::max({haze.r, haze.g, haze.b, 0.01f}) / 0.6f;
    const Tone shade = Mixed({0.44f, 0.36f, 0.46f}, {haze.r / most, haze.g / most, haze.b / most}, 0.5f);
    const float body = float(part["body"].Number(0.55)), rim = float(unit * pen) * (1 - depth * 0.5f);
    // What lies flat is lit; with more `shade` only what turns towards a lamp.
    const float border = std::lerp(-0.14f, 0.14f, float(part["shade"].Number(scene["shade"].Number(0.3))));
    const float roundness = float(soft / unit);
    const float grain = 1.5f + roundness * 1.2f, roughness = 0.12f * std::min(1.f, roundness / 6);
    const QTransform back = place.inverted();

    QImage sheet(frame.size(), QImage::Format_ARGB32_Premultiplied);
    sheet.fill(Qt::transparent);
    for (int y = 1; y + 1 < raster.height; ++y) {
        const auto* colours = reinterpret_cast<const QRgb*>(flat.constScanLine(y));
        auto* line = reinterpret_cast<QRgb*>(sheet.scanLine(y));
        for (int x = 1; x + 1 < raster.width; ++x) {
            const std::size_t i = raster.At(x, y), down = raster.At(0, 1);
            const float alpha = std::max(inked[i], whole[i]);
            if (alpha <= 0.003f) continue;
            const float fx = float(soft) * (form[i - 1] - form[i + 1]);
            const float fy = float(soft) * (form[i - down] - form[i + down]);
            const float ex = edge[i - 1] - edge[i + 1], ey = edge[i - down] - edge[i + down];
            const QPointF at = back.map(QPointF(frame.x() + x + 0.5, frame.y() + y + 0.5));
            // The border between light and shadow is drawn with a dry brush.
            const float brush = (Clouds(float(at.x()) / grain, float(at.y()) / grain / 1.7f, 7) - 0.5f) * roughness;
            const Tone local = Mixed(QColor(qUnpremultiply(colours[x])), haze, depth * 0.8f);
            const Tone shaded(local.r * shade.r, local.g * shade.g, local.b * shade.b);
            Tone tone = Mixed(dark, shaded, std::clamp(body * (1.1f - fy), 0.f, 1.f));
            for (const Lamp& lamp : lamps) {
                const float dx = float(lamp.place.x() - at.x()), dy = float(lamp.place.y() - at.y());
                const float far = std::max(1.f, std::hypot(dx, dy)), near = far / lamp.reach;
                const float power = 1 / (1 + near * near * 0.45f);
                const float facing = (fx * dx + fy * dy) / far + brush;
                const float rimmed = (ex * dx + ey * dy) / far * rim;
                if (!lamp.onlyRims)
                    tone = Mixed(tone, Mixed(local, lamp.tone, 0.1f),
                                 std::min(0.9f, power * 1.04f) * Smooth(border - 0.02f, border + 0.03f, facing));
                tone = Mixed(tone, Mixed(Mixed(lamp.tone, {1, 1, 1}, 0.2f), haze, depth * 0.5f),
                             std::min(1.f, power * 1.25f) * Smooth(0.30f, 0.46f, rimmed));
            }
            line[x] = Mixed(shadow, tone, shape[i] / alpha).Pixel(alpha);
        }
    }
    Lay(sheet, part, frame.topLeft());
}

}  // namespace Tessaryn::Painting
