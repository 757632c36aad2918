#include "engine/canvas/pictures/SpriteNode.h"

#include <QHash>
#include <QQuickWindow>
#include <QSGMaterial>
#include <QSGTexture>
#include <algorithm>

namespace Tessaryn {

namespace {

struct Vertex {
    float x, y;
    float u, v;
    quint8 red, green, blue, alpha;
    float saturation, brightness;
};

const QSGGeometry::AttributeSet& Layout() {
    static const QSGGeometry::Attribute attributes[] = {
        QSGGeometry::Attribute::createWithAttributeType(0, 2, QSGGeometry::FloatType, QSGGeometry::PositionAttribute),
        QSGGeometry::Attribute::createWithAttributeType(1, 2, QSGGeometry::FloatType, QSGGeometry::TexCoordAttribute),
        QSGGeometry::Attribute::createWithAttributeType(2, 4, QSGGeometry::UnsignedByteType,
                                                        QSGGeometry::ColorAttribute),
        QSGGeometry::Attribute::createWithAttributeType(3, 2, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
    };
    static const QSGGeometry::AttributeSet layout = {4, sizeof(Vertex), attributes};
    return layout;
}

}  // namespace

/// One sprite as the graphics chip has it.
struct SpriteNode::Texture {
    SpriteRef sprite;
    std::unique_ptr<QSGTexture> held;

    static std::shared_ptr<Texture> Of(QQuickWindow& window, const SpriteRef& sprite) {
        // Only ever touched while the scene graph is being brought up to date.
        static QHash<std::pair<QQuickWindow*, const Sprite*>, std::weak_ptr<Texture>> known;
        const auto key = std::make_pair(&window, sprite.get());
        if (auto found = known.value(key).lock()) return found;
        known.removeIf([](const auto& entry) { return entry.value().expired(); });
        std::shared_ptr<Texture> made(new Texture);
        made->sprite = sprite;
        // What is drawn finer than the screen is, such as a card in the hand, would look rough without smaller copies.
        // Those have no place in the atlas that small signs share; what is larger than a card is never shown smaller.
        const QImage& image = sprite->Image();
        const bool isFiner = image.devicePixelRatio() > 1 && image.width() > 160 && image.width() < 1000;
        made->held.reset(window.createTextureFromImage(
            image, isFiner ? QQuickWindow::TextureHasMipmaps : QQuickWindow::TextureCanUseAtlas));
        if (!made->held) return nullptr;
        if (isFiner) made->held->setMipmapFiltering(QSGTexture::Linear);
        made->held->setFiltering(QSGTexture::Linear);
        made->held->setHorizontalWrapMode(QSGTexture::ClampToEdge);
        made->held->setVerticalWrapMode(QSGTexture::ClampToEdge);
        known.insert(key, made);
        return made;
    }
};

class SpriteNode::Material : public QSGMaterial {
public:
    Material() { setFlag(Blending); }
    QSGMaterialType* type() const override {
        static QSGMaterialType type;
        return &type;
    }
    QSGMaterialShader* createShader(QSGRendererInterface::RenderMode) const override { return new Shader; }
    int compare(const QSGMaterial* other) const override {
        const qint64 mine = Key();
        const qint64 theirs = static_cast<const Material*>(other)->Key();
        return mine < theirs ? -1 : mine > theirs ? 1 : 0;
    }
    qint64 Key() const { return texture ? texture->comparisonKey() : 0; }

    QSGTexture* texture = nullptr;

private:
    struct Shader : QSGMaterialShader {
        Shader() {
            setShaderFileName(VertexStage, QStringLiteral(":/canvas/shaders/picture.vert.qsb"));
            setShaderFileName(FragmentStage, QStringLiteral(":/canvas/shaders/picture.frag.qsb"));
        }
        bool updateUniformData(RenderState& state, QSGMaterial*, QSGMaterial*) override {
            char* values = state.uniformData()->data();
            if (state.isMatrixDirty()) std::memcpy(values, state.combinedMatrix().constData(), 64);
            const float opacity = state.opacity();
            if (state.isOpacityDirty()) std::memcpy(values + 64, &opacity, 4);
            return state.isMatrixDirty() || state.isOpacityDirty();
        }
        void updateSampledImage(RenderState& state, int, QSGTexture** shown, QSGMaterial* next, QSGMaterial*) override {
            *shown = static_cast<Material*>(next)->texture;
            if (*shown) (*shown)->commitTextureOperations(state.rhi(), state.resourceUpdateBatch());
        }
    };
};

SpriteNode::SpriteNode() {
    auto* geometry = new QSGGeometry(Layout(), 0);
    geometry->setDrawingMode(QSGGeometry::DrawTriangles);
    setGeometry(geometry);
    setMaterial(new Material);
    setFlags(OwnsGeometry | OwnsMaterial);
}

SpriteNode::~SpriteNode() = default;

void SpriteNode::SetSprite(QQuickWindow& window, const SpriteRef& sprite) {
    if (texture && texture->sprite == sprite) return;
    texture = sprite ? Texture::Of(window, sprite) : nullptr;
    static_cast<Material*>(material())->texture = texture ? texture->held.get() : nullptr;
    markDirty(DirtyMaterial);
}

void SpriteNode::SetTriangles(const std::vector<Corner>& corners) {
    const std::size_t count = texture ? corners.size() : 0;
    if (std::size_t(geometry()->vertexCount()) != count) geometry()->allocate(int(count));
    const QRectF part = texture ? texture->held->normalizedTextureSubRect() : QRectF();
    auto* vertex = static_cast<Vertex*>(geometry()->vertexData());
    for (std::size_t i = 0; i < count; ++i, ++vertex) {
        const Corner& corner = corners[i];
        *vertex = {corner.x,
                   corner.y,
                   float(part.x() + corner.u * part.width()),
                   float(part.y() + corner.v * part.height()),
                   quint8(qRed(corner.tint)),
                   quint8(qGreen(corner.tint)),
                   quint8(qBlue(corner.tint)),
                   quint8(qAlpha(corner.tint)),
                   corner.saturation,
                   corner.brightness};
    }
    markDirty(DirtyGeometry);
}

QRgb SpriteNode::Premultiplied(const QColor& colour, double opacity) {
    const QColor faded =
        QColor::fromRgbF(colour.redF(), colour.greenF(), colour.blueF(), float(colour.alphaF() * opacity));
    return qPremultiply(faded.rgba());
}

}  // namespace Tessaryn
