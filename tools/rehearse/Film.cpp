#include "tools/rehearse/Film.h"

#include <QPainter>
#include <cmath>

namespace Tessaryn {

namespace {
constexpr int width = 1920;
}

void Film::Add(const QImage& picture) {
    const QImage seen = part.isEmpty() ? picture : picture.copy(part);
    pictures.push_back(seen.scaledToWidth(std::min(seen.width(), width / 5), Qt::SmoothTransformation));
}

QImage Film::Strip() const {
    if (pictures.empty()) return {};
    const QSize one = pictures.front().size();
    const int columns = std::max(1, std::min(int(pictures.size()), width / one.width()));
    const int rows = (int(pictures.size()) + columns - 1) / columns;
    QImage strip(one.width() * columns, one.height() * rows, QImage::Format_RGB32);
    strip.fill(Qt::black);
    QPainter painter(&strip);
    for (int i = 0; i < int(pictures.size()); ++i)
        painter.drawImage(i % columns * one.width(), i / columns * one.height(), pictures[std::size_t(i)]);
    return strip;
}

}  // namespace Tessaryn
