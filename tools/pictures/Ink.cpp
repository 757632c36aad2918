#include "tools/pictures/Ink.h"

#include <QPainter>
#include <algorithm>
#include <cmath>

#include "tools/pictures/Tone.h"

namespace Tessaryn::Painting {

namespace {

const QColor Dark(33, 15, 22);
constexpr double Contour = 5, Line = 3.2, Edge = 2;  // how wide they are
constexpr double SmallMark = 10;                     // has no line round it
constexpr float DarkShare = 0.33f;                   // of the light's way through a body
const QPointF Cast(-6, 15);                          // how far shadows fall on other pieces

/// Of the parts of a shape, how wide the widest is.
double Widest(const QPainterPath& shape) {
    double widest = 0;
    for (const QPolygonF& part : shape.toSubpathPolygons())
        widest = std::max(widest, std::min(part.boundingRect().width(), part.boundingRect().height()));
    return widest;
}

/// For each pixel of a shape, how far it is to the border: towards the light (`step` 1) or away from it (-1).
Plane Ways(const Raster& raster, const Plane& shape, int step) {
    Plane ways(shape.size());
    for (int i = 1; i < raster.width; ++i) {
        const int x = step > 0 ? raster.width - 1 - i : i;
        for (int y = 1; y + 1 < raster.height; ++y) {
            // Light falls one pixel while it crosses two.
            const float next = (ways[raster.At(x + step, y)] + ways[raster.At(x + step, y - step)]) / 2;
            ways[raster.At(x, y)] = shape[raster.At(x, y)] * (next + 1);
        }
    }
    return ways;
}

/// The way that light takes through a body, and which share of it still lies ahead.
struct Crossing {
    Plane way, ahead;

    Crossing(const Raster& raster, const Plane& shape) : way(Ways(raster, shape, 1)), ahead(Ways(raster, shape, -1)) {
        for (std::size_t i = 0; i < way.size(); ++i) {
            way[i] = std::max(1.f, way[i] + ahead[i]);
            ahead[i] /= way[i];
        }
        ahead = raster.Blurred(ahead, 2);
        const Plane inside = raster.Blurred(shape, 2);
        for (std::size_t i = 0; i < ahead.size(); ++i) ahead[i] /= std::max(0.01f, inside[i]);
    }
};

}  // namespace

struct Inked::Canvas {
    QRectF area;
    Raster raster{int(area.width()), int(area.height())};

    QImage Drawn(const auto& draw) const {
        QImage image(raster.width, raster.height, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.translate(-area.topLeft());
        draw(painter);
        return image;
    }
    Plane Covered(const QPainterPath& path) const {
        return raster.ShapeOf(Drawn([&](QPainter& painter) { painter.fillPath(path, Qt::black); }));
    }
};

QImage Inked::Coloured(const Canvas& canvas, const Palette& tones, bool isLit) const {
    const auto colour = [&](const Value& told) {
        const auto [lit, dark] = tones.Ends(told);
        return isLit ? lit : dark;
    };
    return canvas.Drawn([&](QPainter& painter) {
        painter.fillRect(canvas.area, colour(tone));
        for (const Mark& mark : marks) {
            painter.fillPath(mark.shape, colour(mark.tone));
            if (colour(mark.tone).alpha() == 255 && Widest(mark.shape.intersected(shape)) > SmallMark)
                painter.strokePath(mark.shape, QPen(Dark, Line));
        }
    });
}

Plane Inked::Root(const Canvas& canvas) const {
    if (weld <= 0) return Plane(canvas.raster.Count());
    Plane root = canvas.Covered(from);
    for (int y = 0; y < canvas.raster.height; ++y) {
        for (int x = 0; x < canvas.raster.width; ++x) {
            const QPointF away = canvas.area.topLeft() + QPointF(x, y) - joint;
            const double near = 1 - std::hypot(away.x(), away.y()) / weld;
            root[canvas.raster.At(x, y)] *= float(std::clamp(near * 4, 0.0, 1.0));
        }
    }
    return root;
}

Plane Inked::Shadow(const Canvas& canvas, const Plane& solid, const Plane& root) const {
    Crossing own(canvas.raster, solid);
    if (weld > 0) {
        const Crossing below(canvas.raster, canvas.Covered(from));
        for (std::size_t i = 0; i < solid.size(); ++i) {
            own.way[i] = std::lerp(own.way[i], below.way[i], root[i]);
            own.ahead[i] = std::lerp(own.ahead[i], below.ahead[i], root[i]);
        }
    }
    Plane shadow = canvas.Covered(cover.translated(Cast));
    for (std::size_t i = 0; i < solid.size(); ++i) {
        const float past = (DarkShare - own.ahead[i]) * std::max(4.f, own.way[i]);
        shadow[i] = std::max(shadow[i], std::clamp(0.5f + past, 0.f, 1.f));
    }
    return shadow;
}

QImage Inked::Drawn(const QRectF& cell, const Palette& tones) const {
    // What it grows out of must be there as a whole, for the light to go on.
    const Canvas canvas{weld > 0 ? cell.united(from.boundingRect().toAlignedRect()) : cell};
    const Plane solid = canvas.Covered(shape), root = Root(canvas), shadow = Shadow(canvas, solid, root);
    Plane inside = solid, outside = solid;
    for (std::size_t i = 0; i < solid.size(); ++i) {
        inside[i] = std::max(solid[i], root[i]);
        outside[i] = 1 - inside[i];
    }
    const Plane contour = canvas.raster.Grown(solid, Contour), edge = canvas.raster.Grown(outside, Edge);
    const QImage bright = Coloured(canvas, tones, true), dim = Coloured(canvas, tones, false);
    const Tone ink(Dark), gleam(tones.Colour(rim.Text()));

    const QRect part((cell.topLeft() - canvas.area.topLeft()).toPoint(), cell.size().toSize());
    QImage drawn(part.size(), QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < part.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(drawn.scanLine(y));
        for (int x = 0; x < part.width(); ++x) {
            const QPoint at = part.topLeft() + QPoint(x, y);
            const std::size_t i = canvas.raster.At(at.x(), at.y());
            const Tone dark(dim.pixelColor(at)), lit = Mixed(bright.pixelColor(at), dark, float(deep));
            // The edge shines on the side of the light, and is as bright as the rest on the other.
            const Tone body = Mixed(lit, dark, shadow[i]), border = Mixed(Mixed(lit, gleam, 0.5f), lit, shadow[i]);
            line[x] = Mixed(ink, Mixed(body, border, edge[i]), inside[i])
                          .Pixel(std::max(solid[i], contour[i] * (1 - root[i])));
        }
    }
    return drawn;
}

}  // namespace Tessaryn::Painting
