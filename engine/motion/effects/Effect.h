#pragma once
#include <QColor>
#include <vector>

#include "engine/motion/clips/Clip.h"
#include "engine/motion/clips/Keys.h"

class QCborMap;

namespace Tessaryn {

/// A clip made of light and smoke: sprites that grow, turn, fly and fade, and bursts of many small ones.
/// It always looks the same: nothing in it is left to chance.
class EffectClip : public Clip {
public:
    /// How a layer is shown at one frame. The middle of the effect is (0, 0), y up, in canvas units; `turn` in degrees,
    /// clockwise. An effect that is mirrored flies the other way.
    struct Look {
        float x = 0, y = 0;
        float turn = 0;
        float wide = 1, tall = 1;
        float alpha = 1;

        static Look Between(const Look& a, const Look& b, float share);
    };
    /// Copies of the sprite that fly apart, each on its own way.
    struct Burst {
        int count = 1;
        float from = 0, to = 0;  ///< how far from the middle they begin and end
        float towards = 0;       ///< degrees, 0 is forward, 90 up
        float spread = 360;      ///< degrees
        float fall = 0;          ///< how far they have fallen at the end
        float spin = 0;          ///< degrees until the end
        float stagger = 0;       ///< frames by which the last starts later than the first
        bool pointing = false;   ///< each turns to where it flies
    };
    struct Layer {
        QString sprite;
        QColor tint = Qt::white;
        bool glowing = false;  ///< adds its light to what lies behind
        std::vector<Key<Look>> keys;
        Burst burst;

        /// None before its first key and after its last.
        bool IsSeenAt(double frame) const;
        Look At(double frame) const { return ValueAt(keys, frame); }
    };

    EffectClip(QString name, double frameRate, int frameCount, std::vector<Layer> layers)
        : Clip(std::move(name), frameRate, frameCount), layers(std::move(layers)) {}

    ClipView* MakeView() const override;
    const std::vector<Layer>& Layers() const { return layers; }

private:
    std::vector<Layer> layers;
};

/// Shows effects around the middle of its item, whatever the item's size.
class EffectView : public ClipView {
    Q_OBJECT

public:
    EffectView();
    bool CanShow(const Clip& clip) const override;
    void Show(const Clip& clip, double frame) override;
    void Clear() override;
    void SetMirrored(bool on) override;
    void SetValue(const QString& name, double value) override;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    const EffectClip* shown = nullptr;
    std::vector<SpriteRef> sprites;
    double at = 0;
    bool mirrored = false;
    float alpha = 1;
};

/// The clips that the build has written, named by their addresses without ".asset"; see `ClipLibrary`.
std::vector<ClipRef> ReadEffects(const QCborMap& all);
}  // namespace Tessaryn
