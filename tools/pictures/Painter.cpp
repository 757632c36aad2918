#include "tools/pictures/Painter.h"

#include <QRadialGradient>
#include <cmath>

#include "engine/kernel/Log.h"
#include "tools/pictures/Chart.h"
#include "tools/pictures/Cutout.h"
#include "tools/pictures/Effects.h"
#include "tools/pictures/Land.h"
#include "tools/pictures/Limb.h"
#include "tools/pictures/Scene.h"
#include "tools/pictures/SvgPath.h"

namespace Tessaryn::Painting {

namespace {

QImage EmptySheet(QSize pixels) {
    QImage sheet(pixels, QImage::Format_ARGB32_Premultiplied);
    sheet.fill(Qt::transparent);
    return sheet;
}

QPainter::CompositionMode ModeOf(const QString& name) {
    if (name == u"multiply") return QPainter::CompositionMode_Multiply;
    if (name == u"screen") return QPainter::CompositionMode_Screen;
    if (name == u"overlay") return QPainter::CompositionMode_Overlay;
    if (name == u"softlight") return QPainter::CompositionMode_SoftLight;
    if (name == u"plus") return QPainter::CompositionMode_Plus;
    if (name == u"inside") return QPainter::CompositionMode_SourceAtop;  // only where something is
    if (name == u"behind") return QPainter::CompositionMode_DestinationOver;
    if (name == u"cut") return QPainter::CompositionMode_DestinationOut;  // takes away
    if (name == u"keep") return QPainter::CompositionMode_DestinationIn;  // takes away all else
    throw Fault("no mode \"" + name + "\"");
}

double ScaleOf(const QTransform& transform) {
    return std::sqrt(std::abs(transform.determinant()));
}

void DrawPixels(QPainter& painter, const QImage& image) {
    painter.drawImage(QRectF(QPointF(), QSizeF(image.size()) / Cutout::Density), image);
}

// A halo, as [colour, reach, hardness, x, y]. The reach is what screens call the radius of a glow.
struct Softness {
    QColor colour;
    double reach = 0, hardness = 0, dx = 0, dy = 0;
    double Deviation() const { return (reach + 1) / 3.333; }
};

Softness ReadSoftness(const Palette& palette, const Value& value) {
    if (!value.IsList()) throw Fault("a halo is [colour, reach, hardness, x, y]: " + value.Written());
    const auto& parts = value.Items();
    const auto number = [&](std::size_t i) { return i < parts.size() ? parts[i].Number() : 0; };
    return {palette.Colour(parts[0].Text()), number(1), number(2), number(3), number(4)};
}

}  // namespace

QImage Painter::Draw(const Value& look, double density) const {
    const std::vector<double> size = look["size"].Numbers();
    const QRectF area(0, 0, size[0], size.size() > 1 ? size[1] : size[0]);
    QImage picture = EmptySheet({int(std::ceil(area.width() * density)), int(std::ceil(area.height() * density))});
    QPainter painter(&picture);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.scale(density, density);
    DrawLayers(painter, look["layers"], area);
    return picture;
}

void Painter::DrawLayers(QPainter& painter, const Value& layers, QRectF area) const {
    for (const Value& layer : layers.Items()) {
        // A row of the same thing, centred where the layer stands.
        const int count = int(layer["repeat"].Number(1));
        const std::vector<double> step = count > 1 ? layer["step"].Numbers() : std::vector<double>{0, 0};
        for (int i = 0; i < count; ++i) {
            painter.save();
            painter.translate((i - (count - 1) / 2.0) * step.at(0), (i - (count - 1) / 2.0) * step.at(1));
            DrawLayer(painter, layer, area);
            painter.restore();
        }
    }
}

void Painter::DrawLayer(QPainter& painter, const Value& layer, QRectF area) const {
    if (const Value& condition = layer["if"]; condition && (condition.Text().isEmpty() || condition.Text() == u"no"))
        return;

    painter.save();
    if (const std::vector<double> at = layer["at"].Numbers(); at.size() == 2) painter.translate(at[0], at[1]);
    if (const double turn = layer["turn"].Number(0); turn != 0 || layer["mirror"]) {
        const std::vector<double> pivot = layer["pivot"].Numbers();
        const QPointF middle =
            pivot.size() == 2 ? QPointF(pivot[0], pivot[1]) : Outline(layer, area).boundingRect().center();
        painter.translate(middle);
        painter.rotate(turn);
        if (layer["mirror"]) painter.scale(-1, 1);
        painter.translate(-middle);
    }
    if (const Value& scale = layer["scale"]) {
        const std::vector<double> factors = scale.Numbers();
        painter.scale(factors[0], factors.back());
    }

    const bool hasEffects =
        layer["blur"] || layer["glow"] || layer["shadow"] || layer["opacity"] || layer["mode"] || layer["clip"];
    if (!hasEffects) {
        DrawPlain(painter, layer, area);
        painter.restore();
        return;
    }

    const QTransform transform = painter.transform();
    const double scale = ScaleOf(transform);
    QImage sheet = EmptySheet({painter.device()->width(), painter.device()->height()});
    {
        QPainter inner(&sheet);
        inner.setRenderHints(painter.renderHints());
        inner.setTransform(transform);
        DrawPlain(inner, layer, area);
        if (const Value& clip = layer["clip"]) {
            inner.setCompositionMode(QPainter::CompositionMode_DestinationIn);
            QImage mask = EmptySheet(sheet.size());
            QPainter cutter(&mask);
            cutter.setRenderHints(painter.renderHints());
            cutter.setTransform(transform);
            cutter.fillPath(Outline(clip, area), Qt::black);
            cutter.end();
            inner.resetTransform();
            inner.drawImage(0, 0, mask);
        }
    }
    if (const Value& blur = layer["blur"]) sheet = Blurred(sheet, blur.Number() * scale);

    painter.resetTransform();
    if (const Value& opacity = layer["opacity"]) painter.setOpacity(opacity.Number());
    if (const Value& mode = layer["mode"]) painter.setCompositionMode(ModeOf(mode.Text()));
    for (const char* kind : {"shadow", "glow"}) {
        if (!layer[kind]) continue;
        const Softness soft = ReadSoftness(book.Tones(), layer[kind]);
        const QImage halo = Halo(sheet, soft.colour, soft.Deviation() * scale, soft.hardness);
        painter.drawImage(QPointF(soft.dx, soft.dy) * scale, halo);
    }
    if (!layer["only halo"]) painter.drawImage(0, 0, sheet);
    painter.restore();
}

void Painter::DrawPlain(QPainter& painter, const Value& layer, QRectF area) const {
    if (const Value& group = layer["group"]) {
        const std::vector<double> own = layer["area"].Numbers();
        return DrawLayers(painter, group, own.empty() ? area : QRectF(0, 0, own[0], own.back()));
    }
    if (layer["light"]) return DrawLight(painter, layer);
    if (const Value& chart = layer["chart"]) return DrawChart(painter, chart, area.size().toSize());
    if (const Value& scene = layer["scene"]) return DrawSmallScene(painter, scene, area);
    if (const Value& figure = layer["figure"])
        return DrawPixels(painter, Cutout(figure, book.Silhouettes()).Still(book.Tones()));
    if (const Value& figure = layer["pieces"])
        return DrawPixels(painter, Cutout(figure, book.Silhouettes()).Sheet(book.Tones()));

    const QPainterPath outline = Outline(layer, area);
    QRectF span = outline.boundingRect();
    if (const std::vector<double> limits = layer["span"].Numbers(); limits.size() == 2) {
        span.setTop(limits[0]);
        span.setBottom(limits[1]);
    }
    const bool across = bool(layer["across"]);
    if (const Value& fill = layer["fill"]) painter.fillPath(outline, book.Tones().Fill(fill, span, across));
    if (const Value& line = layer["line"]) {
        QPen pen(book.Tones().Fill(line, span, across), layer["width"].Number(2));
        pen.setJoinStyle(Qt::RoundJoin);
        pen.setCapStyle(layer["flat"] ? Qt::FlatCap : Qt::RoundCap);
        painter.strokePath(outline, pen);
    }
}

// On a sheet of its own, so that its air has the size of the scene and not of the whole picture.
void Painter::DrawSmallScene(QPainter& painter, const Value& scene, QRectF area) const {
    const double density = ScaleOf(painter.transform()) * scene["fine"].Number(1);
    QImage sheet = EmptySheet((area.size() * density).toSize());
    QPainter inner(&sheet);
    inner.setRenderHints(painter.renderHints());
    inner.scale(density, density);
    if (const std::vector<double> from = scene["from"].Numbers(); from.size() == 3) {
        inner.translate(from[0], from[1]);
        inner.scale(from[2], from[2]);
    }
    DrawScene(inner, scene, area, book.Tones(),
              [&](QPainter& on, const Value& part) { DrawLayers(on, Value(std::vector{part}), area); });
    inner.end();
    painter.drawImage(area, sheet);
}

// A round light: one colour that fades as a lamp does, or a map of colours from the middle outwards.
void Painter::DrawLight(QPainter& painter, const Value& layer) const {
    const std::vector<double> place = layer["light"].Numbers();
    if (place.size() < 3) throw Fault("a light is [x, y, reach] or [x, y, reach, height]");
    QRadialGradient gradient(0, 0, 1);
    const Value& fill = layer["fill"];
    if (fill.IsMap()) {
        for (const auto& [at, tone] : fill.Fields())
            gradient.setColorAt(at.toDouble(), book.Tones().Colour(tone.Text()));
    } else {
        const QColor tone = book.Tones().Colour(fill.Text());
        for (const auto& [at, share] :
             {std::pair(0.0, 1.0), {0.2, 0.74}, {0.4, 0.44}, {0.6, 0.2}, {0.8, 0.06}, {1.0, 0.0}}) {
            QColor faded = tone;
            faded.setAlphaF(float(tone.alphaF() * share));
            gradient.setColorAt(at, faded);
        }
    }
    painter.save();
    painter.translate(place[0], place[1]);
    painter.scale(place[2], place.back());
    painter.setPen(Qt::NoPen);
    painter.setBrush(gradient);
    painter.drawEllipse(QPointF(), 1, 1);
    painter.restore();
}

QPainterPath Painter::Outline(const Value& layer, QRectF area) const {
    QPainterPath path;
    path.setFillRule(Qt::WindingFill);
    if (const Value& rect = layer["rect"]) {
        // One number is the distance from the picture's edges.
        const std::vector<double> r = rect.Numbers();
        const QRectF place =
            r.size() == 1 ? area.adjusted(r[0], r[0], -r[0], -r[0]) : QRectF(r.at(0), r.at(1), r.at(2), r.at(3));
        const double radius = std::min({layer["radius"].Number(0), place.width() / 2, place.height() / 2});
        path.addRoundedRect(place, radius, radius);
    } else if (const Value& circle = layer["circle"]) {
        const std::vector<double> c = circle.Numbers();
        path.addEllipse(QPointF(c.at(0), c.at(1)), c.at(2), c.back());
    } else if (const Value& text = layer["path"]) {
        path = ReadSvgPath(text.Text());
    } else if (const Value& limb = layer["limb"]) {
        path = Limb(limb.Numbers());
    } else if (const Value& glyph = layer["glyph"]) {
        const std::vector<double> box = layer["box"].Numbers();
        if (box.size() < 3) throw Fault("a glyph needs its box: [x, y, side]");
        const double scale = box[2] / Glyphs::Box;
        path = QTransform(scale, 0, 0, scale, box[0], box[1]).map(book.Silhouettes().Path(glyph.Text()));
    } else if (layer["group"]) {
        path.addRect(area);
    } else if (path = LandOutline(layer); path.isEmpty()) {
        throw Fault("a layer without a shape: " + layer.Written());
    }
    if (const Value& hole = layer["without"]) path = path.subtracted(Outline(hole, area));
    return path;
}

}  // namespace Tessaryn::Painting
