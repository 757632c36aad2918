#pragma once
#include <QImage>
#include <QPainter>
#include <QPainterPath>

#include "tools/pictures/RecipeBook.h"

namespace Tessaryn::Painting {

/// Draws pictures from their recipes: layer upon layer, the first at the back. Can be used by several threads at once.
class Painter {
public:
    explicit Painter(const RecipeBook& book) : book(book) {}

    /// Premultiplied, `density` pixels for a canvas unit. Throws a Fault for a layer that makes no sense.
    QImage Draw(const Value& look, double density) const;

private:
    void DrawLayers(QPainter& painter, const Value& layers, QRectF area) const;
    void DrawLayer(QPainter& painter, const Value& layer, QRectF area) const;
    /// A layer without its effects.
    void DrawPlain(QPainter& painter, const Value& layer, QRectF area) const;
    void DrawSmallScene(QPainter& painter, const Value& scene, QRectF area) const;
    void DrawLight(QPainter& painter, const Value& layer) const;
    QPainterPath Outline(const Value& layer, QRectF area) const;

    const RecipeBook& book;
};

}  // namespace Tessaryn::Painting
