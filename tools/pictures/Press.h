#pragma once
#include <QByteArray>
#include <QString>

#include "tools/pictures/RecipeBook.h"

namespace Tessaryn::Painting {

/// What came of a run.
struct Printed {
    int drawn = 0;
    int kept = 0;
};

/// Draws the pictures of a book into packs, one for each atlas, on all cores. What was drawn before and is still right
/// is kept; `edition` stands for all that every picture depends on (how they are drawn, the icon set), and a new one
/// draws all anew. Throws a Fault when a recipe can't be drawn, after naming every such recipe in the log.
Printed Print(const RecipeBook& book, const QByteArray& edition, const QString& dataFolder);

}  // namespace Tessaryn::Painting
