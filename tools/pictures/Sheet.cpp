#include "tools/pictures/Sheet.h"

#include <QPainter>
#include <algorithm>

#include "tools/pictures/Painter.h"

namespace Tessaryn::Painting {

QImage DrawSheet(const RecipeBook& book, const std::vector<const Recipe*>& pictures) {
    constexpr int Width = 1900, Gap = 14, NameHeight = 18, LeastWidth = 96, Highest = 380;

    struct Cell {
        QImage picture;
        QRect place;
        QString name;
    };
    std::vector<Cell> cells;
    int x = Gap, y = Gap, rowHeight = 0;
    for (const Recipe* recipe : pictures) {
        const std::vector<double> size = recipe->look["size"].Numbers();
        const double shrink = std::min({1.0, Highest / size.back(), (Width - 2 * Gap) / size[0]});
        QImage picture = Painter(book).Draw(recipe->look, shrink);
        const int width = std::max(LeastWidth, picture.width());
        if (x + width > Width - Gap) {
            x = Gap;
            y += rowHeight + Gap;
            rowHeight = 0;
        }
        QString name = recipe->address;
        if (const auto open = name.indexOf(u'['); open >= 0) name = name.mid(open + 1).chopped(1);
        cells.push_back({picture, {x, y, width, picture.height()}, name});
        x += width + Gap;
        rowHeight = std::max(rowHeight, picture.height() + NameHeight);
    }

    QImage sheet(Width, y + rowHeight + Gap, QImage::Format_RGB32);
    QPainter painter(&sheet);
    QLinearGradient dusk(0, 0, Width, 0);
    dusk.setColorAt(0, "#5d4a5f");
    dusk.setColorAt(1, "#8a6a60");
    painter.fillRect(sheet.rect(), dusk);
    for (const Cell& cell : cells) {
        painter.drawImage(cell.place.x() + (cell.place.width() - cell.picture.width()) / 2, cell.place.y(),
                          cell.picture);
        QFont font;
        font.setPixelSize(11);
        painter.setFont(font);
        painter.setPen("#ffeecb");
        const QString name = painter.fontMetrics().elidedText(cell.name, Qt::ElideLeft, cell.place.width() + Gap - 2);
        painter.drawText(cell.place.x(), cell.place.bottom() + 14, name);
    }
    return sheet;
}

}  // namespace Tessaryn::Painting
