#pragma once
#include <memory>
#include <vector>

#include "engine/trees/Tree.h"

namespace Tessaryn::Oathvane::Baking {

/// Adds the rows of a folder to those that the database holds: rehearsals and tests write their own cards and enemies
/// as all content is written. Gives the trees that stand in them, for `Trees::Add`. A Fault tells all mistakes.
std::vector<std::shared_ptr<const Tree>> AddContent(const QString& folder);

}  // namespace Tessaryn::Oathvane::Baking
