#pragma once
#include <QCborArray>
#include <QImage>

#include "engine/motion/figures/Puppet.h"
#include "tools/pictures/Glyphs.h"
#include "tools/pictures/Ink.h"
#include "tools/pictures/Palette.h"
#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// A figure that is cut into pieces, as `content/figures/figures.yaml` tells.
class Cutout {
public:
    static constexpr int Density = 2;  ///< pixels, and units of the figure, for one unit of a picture

    /// Throws a Fault for a piece that makes no sense.
    Cutout(const Value& figure, const Glyphs& glyphs);

    /// All pieces side by side, one pixel for each unit: what the game moves.
    QImage Sheet(const Palette& tones) const;
    QSize SheetSize() const { return sheet; }
    /// What the game must know of them; see `Puppet`.
    QCborArray Pieces() const;

    /// The pieces put together, in a box of 512 with some room round it, as pictures of all figures have it.
    QImage Still(const Palette& tones) const;

private:
    struct Part {
        QString name, on, holds;
        Piece piece;
        Inked look;
        QPoint place;  ///< on the sheet
    };
    Part ReadPart(const QString& name, const Value& told) const;
    QPainterPath Shape(const Value& told) const;
    void LayOut();
    void Join();
    int Find(const Part& who, const QString& name) const;

    QPainterPath glyph;
    Value tone, rim;
    double size;
    std::vector<Part> parts;
    QSize sheet;
};

}  // namespace Tessaryn::Painting
