#pragma once
#include <QImage>
#include <QSizeF>
#include <QString>
#include <functional>
#include <memory>
#include <unordered_map>

namespace Tessaryn {

/// One picture of the game, by its address: "BuffIcon.spriteatlas[Newbattle_img_keelbone_n]".
/// Everybody who shows it holds the same one; it goes with the last of them.
struct Sprite {
    QString address;
    QSizeF size;   ///< in canvas units
    QImage image;  ///< at 1x or 2x, as the canvas asks
};
using SpriteRef = std::shared_ptr<const Sprite>;

/// Gives sprites at once, from packs that lie on this device.
class Sprites {
public:
    /// Reads a picture at the wanted density (1 or 2), with its `devicePixelRatio` set; a null image when there is
    /// none.
    using Reader = std::function<QImage(const QString& address, int density)>;

    void ReadFrom(Reader reader);

    /// None for an empty address, and for a missing picture, which is logged.
    SpriteRef Get(const QString& address);
    /// Sprites that are asked for from now on have this many pixels for a canvas unit. Those on show stay.
    int Density() const { return density; }
    void SetDensity(int next);

private:
    Reader reader;
    int density = 1;
    std::unordered_map<QString, std::weak_ptr<const Sprite>> known;
};

}  // namespace Tessaryn
