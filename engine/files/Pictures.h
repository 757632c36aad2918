#pragma once
#include <QHash>
#include <QImage>
#include <QMargins>
#include <QString>
#include <memory>
#include <unordered_map>

#include "engine/files/AssetList.h"

namespace Tessaryn {

class PicturePack;

/// The game's sprites, by address. They lie unpacked in an instant, so whoever asks has the picture on the next line:
/// no thread, no waiting, no placeholder. Keeps no picture itself.
class Pictures {
public:
    /// The list must live as long as this.
    explicit Pictures(const AssetList& assets);
    ~Pictures();

    /// Premultiplied, with its `devicePixelRatio` set: at density 2 for fine screens, where there is one (soft
    /// backdrops have only one). A null image when there is no such sprite.
    QImage Sprite(const QString& address, int density = 1) const;

    /// In canvas units; empty when there is no such sprite.
    QSize SizeOf(const QString& address) const;

    /// The edges, in canvas units, that keep their size when the sprite is shown larger or smaller: a board's corners
    /// and rims. None (all 0) for what is stretched as a whole.
    QMargins BorderOf(const QString& address) const;

private:
    const PicturePack* PackOf(const QString& address) const;

    const AssetList& assets;
    mutable std::unordered_map<QString, std::unique_ptr<PicturePack>> packs;  // by file
};

}  // namespace Tessaryn
