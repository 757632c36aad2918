#pragma once
#include <QImage>
#include <vector>

namespace Tessaryn {

/// What moves, as a strip of pictures: a part of the screen, every few steps of the game.
class Film {
public:
    Film(int every, QRect part) : every(every), part(part) {}

    /// Whether this step belongs to the strip.
    bool Wants() { return steps++ % every == 0 && int(pictures.size()) < most; }
    void Add(const QImage& picture);
    /// Side by side, row after row, no wider than a screen.
    QImage Strip() const;

private:
    static constexpr int most = 240;

    int every;
    QRect part;  // empty: all of the screen
    int steps = 0;
    std::vector<QImage> pictures;
};

}  // namespace Tessaryn
