#include "engine/motion/effects/Effect.h"

#include <QCborArray>
#include <QCborMap>
#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/pictures/SpriteNode.h"

namespace Tessaryn {

namespace {

float Mixed(float a, float b, float share) {
    return a + (b - a) * share;
}

/// The same number from 0 to 1 for the same copy, always.
float Scatter(int copy, int kind) {
    const double value = std::sin((copy + 1) * 12.9898 + kind * 78.233) * 43758.5453;
    return float(value - std::floor(value));
}

}  // namespace

EffectClip::Look EffectClip::Look::Between(const Look& a, const Look& b, float share) {
    return {Mixed(a.x, b.x, share),       Mixed(a.y, b.y, share),       Mixed(a.turn, b.turn, share),
            Mixed(a.wide, b.wide, share), Mixed(a.tall, b.tall, share), Mixed(a.alpha, b.alpha, share)};
}

bool EffectClip::Layer::IsSeenAt(double frame) const {
    return !keys.empty() && frame >= keys.front().frame && frame <= keys.back().frame;
}

ClipView* EffectClip::MakeView() const {
    return new EffectView;
}

EffectView::EffectView() {
    setFlag(ItemHasContents);
}

bool EffectView::CanShow(const Clip& clip) const {
    return dynamic_cast<const EffectClip*>(&clip);
}

void EffectView::Show(const Clip& clip, double frame) {
    const auto* effect = static_cast<const EffectClip*>(&clip);
    if (effect != shown) {
        sprites.clear();
        for (const auto& layer : effect->Layers()) sprites.push_back(Canvas::Current().Art().Get(layer.sprite));
        shown = effect;
    }
    at = frame;
    update();
}

void EffectView::Clear() {
    shown = nullptr;
    sprites.clear();
    update();
}

void EffectView::SetMirrored(bool on) {
    mirrored = on;
    update();
}

void EffectView::SetValue(const QString& name, double value) {
    if (name == QLatin1String("_Alpha")) alpha = float(value);
    update();
}

QSGNode* EffectView::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!shown) {
        delete old;
        return nullptr;
    }
    if (!old) old = new QSGNode;
    const auto& layers = shown->Layers();
    while (old->childCount() > int(layers.size())) delete old->lastChild();
    while (old->childCount() < int(layers.size())) old->appendChildNode(new SpriteNode);

    auto* node = static_cast<SpriteNode*>(old->firstChild());
    for (std::size_t i = 0; i < layers.size(); ++i, node = static_cast<SpriteNode*>(node->nextSibling())) {
        const auto& layer = layers[i];
        const auto& burst = layer.burst;
        node->SetSprite(*window(), sprites[i]);
        std::vector<SpriteNode::Corner> corners;
        for (int copy = 0; sprites[i] && copy < burst.count; ++copy) {
            const double late = burst.count > 1 ? burst.stagger * copy / (burst.count - 1) : 0;
            if (!layer.IsSeenAt(at - late)) continue;
            const auto look = layer.At(at - late);
            if (look.alpha * alpha <= 0.003F) continue;

            const double life = (at - late - layer.keys.front().frame) /
                                std::max(1, layer.keys.back().frame - layer.keys.front().frame);
            double turn = look.turn;
            QPointF middle(look.x, look.y);
            double size = 1;
            if (burst.count > 1) {
                const double way =
                    (burst.towards + burst.spread * ((copy + 0.7 * Scatter(copy, 1)) / burst.count - 0.5)) * M_PI / 180;
                const double reach = 0.6 + 0.6 * Scatter(copy, 2);
                const double far = (burst.from + (burst.to - burst.from) * (1 - (1 - life) * (1 - life))) * reach;
                middle += QPointF(std::cos(way) * far, std::sin(way) * far - burst.fall * life * life);
                turn += burst.spin * life * (Scatter(copy, 3) - 0.5) * 2;
                if (burst.pointing) turn -= way * 180 / M_PI;
                size = 0.65 + 0.6 * Scatter(copy, 4);
            }
            QColor tint = layer.tint;
            QRgb colour = SpriteNode::Premultiplied(tint, look.alpha * alpha);
            if (layer.glowing) colour &= 0x00ffffff;  // light without cover
            const double cosine = std::cos(turn * M_PI / 180), sine = std::sin(turn * M_PI / 180);
            const auto corner = [&](double u, double v) {
                const double x = (u - 0.5) * sprites[i]->size.width() * look.wide * size;
                const double y = (v - 0.5) * sprites[i]->size.height() * look.tall * size;
                const double right = middle.x() + x * cosine - y * sine;
                const double down = -middle.y() + x * sine + y * cosine;
                return SpriteNode::Corner{float(width() / 2 + (mirrored ? -right : right)),
                                          float(height() / 2 + down),
                                          float(u),
                                          float(v),
                                          colour,
                                          1,
                                          1};
            };
            for (const auto& one : {corner(0, 0), corner(1, 0), corner(0, 1), corner(0, 1), corner(1, 0), corner(1, 1)})
                corners.push_back(one);
        }
        node->SetTriangles(corners);
    }
    return old;
}

std::vector<ClipRef> ReadEffects(const QCborMap& all) {
    const auto number = [](const QCborMap& map, const char* key, double otherwise) {
        return float(map.value(QLatin1String(key)).toDouble(otherwise));
    };
    std::vector<ClipRef> clips;
    for (const auto& [name, value] : all.value(QLatin1String("effects")).toMap()) {
        const QCborMap written = value.toMap();
        std::vector<EffectClip::Layer> layers;
        for (const QCborValue& entry : written.value(QLatin1String("layers")).toArray()) {
            const QCborMap told = entry.toMap();
            EffectClip::Layer layer;
            layer.sprite = told.value(QLatin1String("sprite")).toString();
            layer.tint = QColor(told.value(QLatin1String("tint")).toString(QStringLiteral("#ffffff")));
            layer.glowing = told.value(QLatin1String("glowing")).toBool();
            if (const QCborMap burst = told.value(QLatin1String("burst")).toMap(); !burst.isEmpty())
                layer.burst = {int(number(burst, "count", 1)),
                               number(burst, "from", 0),
                               number(burst, "to", 0),
                               number(burst, "towards", 0),
                               number(burst, "spread", 360),
                               number(burst, "fall", 0),
                               number(burst, "spin", 0),
                               number(burst, "stagger", 0),
                               burst.value(QLatin1String("pointing")).toBool()};
            for (const QCborValue& at : told.value(QLatin1String("keys")).toArray()) {
                const QCborMap key = at.toMap();
                const float size = number(key, "size", 1);
                layer.keys.push_back(
                    {int(key.value(QLatin1String("frame")).toInteger()),
                     EaseNamed(key.value(QLatin1String("ease")).toString(), Ease::Even),
                     {number(key, "x", 0), number(key, "y", 0), number(key, "turn", 0), size * number(key, "wide", 1),
                      size * number(key, "tall", 1), number(key, "alpha", 1)}});
            }
            layers.push_back(std::move(layer));
        }
        clips.push_back(std::make_shared<EffectClip>(name.toString(), written.value(QLatin1String("rate")).toDouble(20),
                                                     int(written.value(QLatin1String("frames")).toInteger()),
                                                     std::move(layers)));
    }
    return clips;
}

}  // namespace Tessaryn
