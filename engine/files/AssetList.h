#pragma once
#include <QHash>
#include <QString>
#include <unordered_map>
#include <vector>

namespace Tessaryn {

/// One thing of the game's data that code and content ask for by its address.
struct Asset {
    QString address;  ///< "StoreUI.prefab", "BuffIcon.spriteatlas[Newbattle_img_keelbone_n]", taken letter by letter
    QString kind;     ///< template, scene, sprite, clip, sound, music, tree, material, video
    QString file;     ///< whole path
};

/// All that the build has laid beside the game, as `assets.txt` tells it: one a line, as address, kind and file
/// (below the folder of the list), separated by tabs. Reads text only, so that rules and checks can use it as well.
class AssetList {
public:
    AssetList() = default;
    /// Reads `assets.txt` in the game's data folder. Throws a Fault when it can't be read or a line is broken.
    explicit AssetList(const QString& dataFolder);

    /// None when nothing of that kind has the address.
    const Asset* Find(const QString& kind, const QString& address) const;
    const std::vector<Asset>& All() const { return assets; }

    /// Where the game's data lies: `data` beside the running program.
    static QString DataFolder();

private:
    std::vector<Asset> assets;
    std::unordered_map<QString, std::size_t> places;
};

}  // namespace Tessaryn
