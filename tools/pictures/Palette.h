#pragma once
#include <QBrush>
#include <QColor>
#include <QHash>
#include <QRectF>
#include <QString>
#include <utility>

#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// The colours that recipes speak of. The game's own come from the same file that the screens take theirs from;
/// recipes add tones of their own, nested ("rarity.gold.light") and as gradients.
///
/// A colour is written "ember", "#b5532f", "ember 40%" (see-through), "ember lighter 1.3" or "ember darker 2";
/// the words add up: "ember darker 1.4 60%".
class Palette {
public:
    /// Takes every `property color NAME: "#…"` of that QML file.
    explicit Palette(const QString& coloursFile);
    void Add(const Value& tones, const QString& prefix = {});

    /// Throws a Fault for an unknown name.
    QColor Colour(const QString& text) const;

    /// How an area is filled: a colour; the name of a gradient; a list of colours from top to bottom; or a map from
    /// places (0 to 1) to colours. With `across` from left to right.
    QBrush Fill(const Value& fill, const QRectF& area, bool across = false) const;

    /// The first and the last colour of a fill; both are the same where there is only one.
    std::pair<QColor, QColor> Ends(const Value& fill) const;

    /// What the tones named in a recipe stand for: tells whether a picture must be drawn anew.
    QString Meaning(const QString& recipe) const;

private:
    QHash<QString, QString> colours;
    QHash<QString, Value> gradients;
};

}  // namespace Tessaryn::Painting
