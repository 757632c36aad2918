#include "engine/trees/Trees.h"

#include <QFile>

#include "engine/kernel/Log.h"

namespace Tessaryn {

std::shared_ptr<const Tree> Trees::Take(const QString& address) {
    if (address.isEmpty()) return nullptr;
    auto found = loaded.find(address);
    if (found == loaded.end()) {
        if (const Asset* asset = assets.Find(QStringLiteral("tree"), address))
            Guarded("reading trees", [&] { Read(asset->file); });
        found = loaded.find(address);
    }
    if (found != loaded.end()) return found->second;
    LogError(QStringLiteral("load asset failed!!!   ") + address);
    return nullptr;
}

void Trees::Add(std::shared_ptr<const Tree> tree) {
    loaded[tree->Address()] = std::move(tree);
}

void Trees::Read(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + path);
    // One file holds many trees. Those that somebody has put in place of assets stay.
    for (auto& tree : Tree::Read(file.readAll(), tasks)) loaded.try_emplace(tree->Address(), std::move(tree));
}

}  // namespace Tessaryn
