#pragma once
#include <memory>
#include <vector>

#include "engine/talk/core/TalkBook.h"
#include "engine/trees/Tree.h"

namespace Tessaryn::Oathvane::Baking {

/// What a folder holds besides rows: its trees, for `Trees::Add`, and its conversations, for `Talks::Add`.
struct AddedContent {
    std::vector<std::shared_ptr<const Tree>> trees;
    TalkBook talks;
};

/// Adds the rows of a folder to those that the database holds: rehearsals and tests write their own cards and enemies
/// as all content is written. A Fault tells all mistakes.
AddedContent AddContent(const QString& folder);

}  // namespace Tessaryn::Oathvane::Baking
