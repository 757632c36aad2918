#pragma once
#include <QImage>
#include <vector>

#include "tools/pictures/RecipeBook.h"

namespace Tessaryn::Painting {

/// All given pictures side by side with their names, on the dusk that they are made for. For people who draw.
QImage DrawSheet(const RecipeBook& book, const std::vector<const Recipe*>& pictures);

}  // namespace Tessaryn::Painting
