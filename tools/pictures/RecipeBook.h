#pragma once
#include <QHash>
#include <QString>
#include <vector>

#include "tools/pictures/Glyphs.h"
#include "tools/pictures/Palette.h"
#include "tools/pictures/Value.h"

namespace Tessaryn::Painting {

/// One picture to draw: all that its recipe leaves to its style or atlas is filled in.
struct Recipe {
    QString address;
    QString pack;  ///< the pack that it goes to, named after its atlas
    Value look;    ///< size, layers, border, densities
};

/// All recipe files of a folder. `content/pictures/README.md` tells how a recipe is written.
class RecipeBook {
public:
    /// Figures come from a folder of their own. Throws a Fault that names the picture that is
    /// written wrongly.
    RecipeBook(const QString& folder, const QString& coloursFile, const Glyphs& glyphs,
               const QString& figuresFolder = {});

    const std::vector<Recipe>& Pictures() const { return pictures; }
    const Palette& Tones() const { return palette; }
    const Glyphs& Silhouettes() const { return glyphs; }

    /// Adds a picture of that glyph to an atlas that the book knows, unless it is there.
    void AddGlyph(const QString& atlas, const QString& glyph);

private:
    /// A style with these values in the places that it leaves open.
    Value Styled(const Value& values) const;
    void AddAtlas(const QString& atlas, const Value& entry);
    /// The figure as a whole, and its pieces for the game to move.
    void AddCutout(const QString& name, const Value& figure);
    /// For every picture of another atlas one here, with the other's layers as $art.
    void AddVersions(const QString& atlas, const QString& original);
    Value Unfolded(const Value& value, int depth = 0) const;
    const Value& LookOf(const QString& address) const;
    void AddPictures(const QString& atlas, const Value& shared, const Value& named);
    void AddPicture(const QString& atlas, const QString& name, const Value& values);

    const Glyphs& glyphs;
    Palette palette;
    QHash<QString, Value> styles;
    QHash<QString, Value> atlases;  // what the pictures of an atlas share
    QHash<QString, bool> known;
    std::vector<Recipe> pictures;
};

}  // namespace Tessaryn::Painting
