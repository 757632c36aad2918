#pragma once
#include <yaml-cpp/yaml.h>

#include <functional>

#include "engine/trees/Tree.h"

namespace Tessaryn {

/// Reads trees as people write them:
///
///     ThornBadge:                                           # its address is "ThornBadge.asset"
///       all:                                                # in order, until one fails
///         - Timepoint: {TimePoint: BeAttacked}
///         - HPPercentCompare: {Mode: LessThan, HpPercent: 0.5}
///         - AddBuffAction: {TargetType: Self, BuffID: Thorns, Layer: 2}
///
/// `first` is the other kind of group: in order, until one succeeds. Groups nest. A task without parameters is just
/// its name. Rows stand under their keys.
struct TreeSource {
    const TreeTasks& tasks;
    /// The id of a row by its key; nothing when there is none.
    std::function<std::optional<BGId>(const Table& table, const QString& key)> findRow;
    /// Hears of each mistake, with its line in the file, from 1.
    std::function<void(int line, const QString& mistake)> complain;

    /// Nothing when it has a mistake.
    std::shared_ptr<const Tree> Read(const QString& name, const YAML::Node& written) const;
    /// All trees of a file.
    std::vector<std::shared_ptr<const Tree>> ReadAll(const YAML::Node& file) const;
};

}  // namespace Tessaryn
