#pragma once
#include <QImage>
#include <QMargins>
#include <QSizeF>
#include <QString>
#include <deque>
#include <future>
#include <memory>
#include <unordered_map>

namespace Tessaryn {

class Pictures;

/// One picture of the game, by its address: "BuffIcon.spriteatlas[Newbattle_img_keelbone_n]".
/// Everybody who shows it holds the same one; it goes with the last of them, unless it was read lately.
struct Sprite {
    QString address;
    QSizeF size;       ///< in canvas units
    QMarginsF border;  ///< the edges that keep their size when it is shown larger; in canvas units
    std::shared_future<QImage> pixels;

    /// For whoever paints it: a large one may have to be waited for.
    const QImage& Image() const { return pixels.get(); }
};
using SpriteRef = std::shared_ptr<const Sprite>;

/// Gives sprites at once, in the density that the canvas asks for.
class Sprites {
public:
    /// Where they lie; must live as long as this.
    void ReadFrom(const Pictures& source) { pictures = &source; }

    /// None for an empty address, and for a picture that is missing, which is logged.
    SpriteRef Get(const QString& address);

    /// Sprites that are asked for from now on have this many pixels for a canvas unit: 1 or 2. Those on show stay.
    int Density() const { return density; }
    void SetDensity(int next);

private:
    void KeepForAWhile(const SpriteRef& sprite);

    const Pictures* pictures = nullptr;
    int density = 1;
    std::unordered_map<QString, std::weak_ptr<const Sprite>> known;
    std::deque<SpriteRef> latest;  // cards that are scrolled and faces of a talk soon come back
    double latestBytes = 0;
};

}  // namespace Tessaryn
