#pragma once
#include <QPainter>
#include <vector>

#include "tools/pictures/Raster.h"
#include "tools/pictures/Scene.h"
#include "tools/pictures/Tone.h"

namespace Tessaryn::Painting {

/// Where one scene is painted: it knows the scene's lights and air, and paints part after part.
class Stage {
public:
    Stage(QPainter& painter, const Value& scene, QRectF area, const Palette& tones, const LayerDrawer& draw);
    void Play();

private:
    struct Lamp {
        QPointF place;
        float reach;
        Tone tone;
        bool onlyRims;  ///< stands behind, so that only edges catch it
    };

    void Add(const Value& part);
    /// Somebody whose layers are bodies of their own, so that ink parts them.
    void AddApart(const Value& part);

    // Light and air
    void Shine(double strength, QPainter::CompositionMode mode);
    void Vignette(double strength);
    void Mist(const Value& part);
    void Smoke(const Value& part);
    void Rays(const Value& part);

    /// Drawn with flat colours, it gets volume: its narrow gaps and its border become ink, the lamps light it, and the
    /// air lies over it.
    void Body(const Value& part);

    // What falls and flies
    void Rain(const Value& part);
    void Embers(const Value& part);
    void Sparks(const Value& part);
    void Burst(const Value& part);
    void Dash(const Value& part);
    void Sweep(const Value& part);
    void Streak(QPointF from, QPointF to, double width, Tone tone, double alpha);

    Tone Colour(const Value& value) const { return tones.Colour(value.Text()); }
    Tone Colour(const Value& value, Tone otherwise) const { return value ? Colour(value) : otherwise; }
    QImage Sheet() const;
    /// Fills a sheet pixel by pixel: `look(x, y)` gets the place in the scene and gives the pixel.
    template <class Look>
    QImage Painted(Look look) const;
    void Lay(const QImage& sheet, const Value& part = {}, QPoint at = {});

    QPainter& painter;
    const Value& scene;
    const QRectF area;
    const Palette& tones;
    const LayerDrawer& draw;
    const QTransform place;  ///< from the scene to pixels
    QTransform stand;        ///< where somebody stands in the scene
    const double unit;       ///< pixels for one unit of the scene
    double pen;
    std::vector<Lamp> lamps;
    Tone ink, haze;
};

}  // namespace Tessaryn::Painting
