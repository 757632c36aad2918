#pragma once
#include <QHash>
#include <QImage>
#include <QMargins>
#include <QString>
#include <QThreadPool>
#include <future>
#include <memory>
#include <unordered_map>

#include "engine/files/AssetList.h"

namespace Tessaryn {

class PicturePack;

/// The game's sprites, by address. Keeps no picture itself.
class Pictures {
public:
    /// The list must live as long as this.
    explicit Pictures(const AssetList& assets);
    ~Pictures();

    /// Premultiplied, with its `devicePixelRatio` set: at density 2 for fine screens, where there is one (soft
    /// backdrops have only one). A null image when there is no such sprite.
    QImage Sprite(const QString& address, int density = 1) const;

    /// The same for who needs it later in this frame, when it is painted. A backdrop takes some milliseconds to unpack,
    /// and a screen has many: that happens aside, while the game goes on.
    std::shared_future<QImage> SpriteAside(const QString& address, int density) const;

    /// In canvas units; empty when there is no such sprite.
    QSize SizeOf(const QString& address) const;

    /// The edges, in canvas units, that keep their size when the sprite is shown larger or smaller: a board's corners
    /// and rims. None (all 0) for what is stretched as a whole.
    QMargins BorderOf(const QString& address) const;

private:
    const PicturePack* PackOf(const QString& address) const;

    const AssetList& assets;
    mutable std::unordered_map<QString, std::unique_ptr<PicturePack>> packs;  // by file
    mutable QThreadPool unpacking;                                            // ends before the packs do
};

}  // namespace Tessaryn
