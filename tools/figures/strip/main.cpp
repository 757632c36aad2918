// strip: draws figures that are cut into pieces, for those who make them.
//
//     strip SOURCES OUT.png FIGURE                                   at rest, large, on its measure, with its pieces
//     strip SOURCES OUT.png FIGURE ACTION[:frame,frame,…] [ACTION …]  a row of moments for each action
//     strip SOURCES OUT.png FIGURE ACTION:FRAME                      one moment, large
#include <QGuiApplication>
#include <cstdio>

#include "engine/kernel/Log.h"
#include "tools/figures/Movements.h"
#include "tools/figures/strip/Puppeteer.h"

using namespace Tessaryn;
using namespace Tessaryn::Painting;

namespace {

QImage AtRest(const Puppeteer& puppeteer) {
    constexpr int Side = 1000;
    constexpr double Scale = 1.7;
    const QImage& sheet = puppeteer.Sheet();
    QImage page(Side + sheet.width(), std::max(Side, sheet.height()), QImage::Format_RGB32);
    page.fill("#6a5866");
    QPainter painter(&page);
    puppeteer.DrawAtRest(painter, {0, 0, Side, Side}, Scale);
    painter.drawImage(Side, 0, sheet);
    QFont font;
    font.setPixelSize(11);
    painter.setFont(font);
    for (int i = 0; i <= 500; i += 50) {
        const double x = Side * 0.47 + (i - 256) * Scale * puppeteer.Size();
        const double y = Side - 24 + (i - 500) * Scale * puppeteer.Size();
        painter.setPen(QColor(90, 160, 255, i % 100 ? 50 : 130));
        painter.drawLine(QPointF(x, 0), QPointF(x, Side));
        painter.drawLine(QPointF(0, y), QPointF(Side, y));
        painter.drawText(QPointF(x + 2, 12), QString::number(i));
        painter.drawText(QPointF(2, y - 2), QString::number(i));
    }
    return page;
}

struct Row {
    QString action;
    Movement movement;
    std::vector<double> frames;
};

// "SAttack" is eight moments from first to last, "SAttack:5,7" only these.
Row ReadRow(const QCborMap& style, const QString& word) {
    const QString action = word.section(u':', 0, 0);
    if (!style.contains(action)) throw Fault("there is no action " + action);
    Row row{action, Movement(style.value(action).toMap()), {}};
    for (const QString& frame : word.section(u':', 1).split(u',', Qt::SkipEmptyParts))
        row.frames.push_back(frame.toDouble());
    constexpr int Moments = 8;
    for (int i = 0; row.frames.size() < Moments && !word.contains(u':'); ++i)
        row.frames.push_back(double(row.movement.frames) * i / (Moments - 1));
    return row;
}

QImage Strips(const Puppeteer& puppeteer, const std::vector<Row>& rows) {
    const QSize cell(280, 236);
    std::size_t most = 0;
    for (const Row& row : rows) most = std::max(most, row.frames.size());
    QImage page(cell.width() * int(most), cell.height() * int(rows.size()), QImage::Format_RGB32);
    QPainter painter(&page);
    painter.setPen("#ffe9bf");
    QPoint corner;
    for (const Row& row : rows) {
        for (const double frame : row.frames) {
            const QRect where(corner, cell);
            puppeteer.Draw(painter, where, 0.34, row.movement, frame);
            painter.drawText(where.adjusted(6, 4, 0, 0), row.action + ' ' + QString::number(frame));
            corner.rx() += cell.width();
        }
        corner = {0, corner.y() + cell.height()};
    }
    return page;
}

QImage Moment(const Puppeteer& puppeteer, const Row& row) {
    QImage page(1000, 900, QImage::Format_RGB32);
    QPainter painter(&page);
    puppeteer.Draw(painter, page.rect(), 1.3, row.movement, row.frames.front());
    return page;
}

QImage Drawn(const QStringList& words) {
    const QString sources = words[1], name = words[3];
    const Glyphs glyphs(sources + "/node_modules/@iconify-json/game-icons/icons.json");
    Palette tones(sources + "/look/Colours.qml");
    tones.Add(Value::ReadFile(sources + "/content/pictures/tones.yaml")["tones"]);
    const Value figure = Value::ReadFiles(sources + "/content/figures", "figures")[name];
    if (!figure["pieces"]) throw Fault(name + " is not cut into pieces");
    const Puppeteer puppeteer(figure, glyphs, tones);
    if (words.size() == 4) return AtRest(puppeteer);

    const QCborMap styles = ReadStyles(sources + "/content/figures");
    const QCborMap style = styles.value(figure["moves"].Text()).toMap();
    std::vector<Row> rows;
    for (const QString& word : words.mid(4)) rows.push_back(ReadRow(style, word));
    return rows.size() == 1 && rows[0].frames.size() == 1 ? Moment(puppeteer, rows[0]) : Strips(puppeteer, rows);
}

}  // namespace

int main(int count, char** words) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(count, words);
    try {
        if (count < 4) throw Fault("say strip SOURCES OUT.png FIGURE [ACTION[:frame,…] …]");
        return Drawn(QCoreApplication::arguments()).save(words[2]) ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "strip: %s\n", error.what());
        return 1;
    }
}
