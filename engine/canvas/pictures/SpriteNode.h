#pragma once
#include <QColor>
#include <QSGGeometryNode>
#include <memory>
#include <vector>

#include "engine/canvas/pictures/Sprites.h"

class QQuickWindow;
class QSGTexture;

namespace Tessaryn {

/// The drawn side of pictures, particles and figures: triangles of one sprite, each corner with its own tint,
/// saturation and brightness. Nodes whose sprites share a texture are drawn in one go, whatever their looks.
/// Lives on the render thread, like every scene graph node.
class SpriteNode : public QSGGeometryNode {
public:
    struct Corner {
        float x, y;  ///< in the item
        float u, v;  ///< on the sprite, from 0 to 1
        QRgb tint;   ///< premultiplied, see `Premultiplied`
        float saturation = 1;
        float brightness = 1;
    };

    SpriteNode();
    ~SpriteNode() override;

    /// The texture is made when the first node shows the sprite, and goes with the last.
    void SetSprite(QQuickWindow& window, const SpriteRef& sprite);
    /// Three corners for each triangle. Set the sprite first.
    void SetTriangles(const std::vector<Corner>& corners);

    static QRgb Premultiplied(const QColor& colour, double opacity = 1);

private:
    struct Texture;
    class Material;

    std::shared_ptr<Texture> texture;
};

}  // namespace Tessaryn
