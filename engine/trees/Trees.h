#pragma once
#include <unordered_map>

#include "engine/files/AssetList.h"
#include "engine/trees/Tree.h"

namespace Tessaryn {

/// The game's trees by address. They are small: whoever asks has the tree on the next line.
class Trees {
public:
    /// Both must live as long as this.
    Trees(const AssetList& assets, const TreeTasks& tasks) : assets(assets), tasks(tasks) {}

    /// Nothing for an empty address; nothing and an error line when there is no such tree.
    std::shared_ptr<const Tree> Take(const QString& address);
    /// Adds a tree that is no asset, or takes the place of one.
    void Add(std::shared_ptr<const Tree> tree);

private:
    void Read(const QString& file);

    const AssetList& assets;
    const TreeTasks& tasks;
    std::unordered_map<QString, std::shared_ptr<const Tree>> loaded;
};

}  // namespace Tessaryn
