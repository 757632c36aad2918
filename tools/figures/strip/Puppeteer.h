#pragma once
#include <QCborMap>
#include <QImage>
#include <QPainter>

#include "engine/motion/clips/Keys.h"
#include "engine/motion/figures/Puppet.h"
#include "tools/pictures/Cutout.h"

namespace Tessaryn {

/// One movement of a figure.
struct Movement {
    int frames;
    std::vector<Key<Pose>> keys;

    explicit Movement(const QCborMap& written);
    Pose At(double frame) const { return ValueAt(keys, std::max(0.0, frame)); }
};

/// Draws a figure that is cut into pieces without the game: with its own geometry, but on paper.
class Puppeteer {
public:
    Puppeteer(const Painting::Value& figure, const Painting::Glyphs& glyphs, const Painting::Palette& tones);

    const QImage& Sheet() const { return sheet; }
    double Size() const { return puppet.Size(); }

    /// One moment, on the dusk of a battle. `scale` is pixels for a unit of the figure.
    void Draw(QPainter& painter, QRect where, double scale, const Movement& movement, double frame) const;
    void DrawAtRest(QPainter& painter, QRect where, double scale) const;

private:
    void Draw(QPainter& painter, QRect where, double scale, const Pose& pose, const Pose& before,
              const std::vector<Puppet::Corner>& streak) const;

    Painting::Cutout cutout;
    QImage sheet;
    Puppet puppet;
};

}  // namespace Tessaryn
