// Draws the game's pictures from the recipes in content/pictures.
//   paint SOURCES DATA                        what changed since the last run, into packs below DATA
//   paint SOURCES --sheet FILE.png [REGEX]    a sheet of the pictures whose address fits, with their names
//   paint SOURCES --glyphs FILE.png REGEX     a sheet of the icon set's silhouettes whose names fit
//   paint SOURCES --one FILE.png ADDRESS [DENSITY]
#include <QCryptographicHash>
#include <QDirIterator>
#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QRegularExpression>
#include <cstdio>

#include "engine/kernel/Log.h"
#include "tools/pictures/Painter.h"
#include "tools/pictures/Press.h"
#include "tools/pictures/Sheet.h"

using namespace Tessaryn;
using namespace Tessaryn::Painting;

namespace {

// Signs on screens are called by the name that they have in the icon set: whatever a screen names is drawn.
void AddSignsOfScreens(RecipeBook& book, const QString& sources) {
    static const QRegularExpression quoted(R"x("([a-z0-9]+(?:-[a-z0-9]+)*)")x");
    for (const QString& folder : QDir(sources).entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        if (folder == u"node_modules" || folder.startsWith(u"build")) continue;
        QDirIterator files(sources + u'/' + folder, {"*.qml"}, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            QFile file(files.next());
            if (!file.open(QFile::ReadOnly)) continue;
            const QString text = QString::fromUtf8(file.readAll());
            for (auto found = quoted.globalMatch(text); found.hasNext();) {
                const QString name = found.next().captured(1);
                if (book.Silhouettes().Has(name)) book.AddGlyph("Glyph", name);
            }
        }
    }
}

QByteArray HashOf(const QStringList& files) {
    QCryptographicHash hash(QCryptographicHash::Sha1);
    for (const QString& path : files) {
        QFile file(path);
        if (file.open(QFile::ReadOnly)) hash.addData(&file);
    }
    return hash.result();
}

int Run(const QStringList& words) {
    if (words.size() < 3) throw Fault("say paint SOURCES DATA, or paint SOURCES --sheet FILE.png [REGEX]");
    const QString sources = words[1];
    const QString icons = sources + "/node_modules/@iconify-json/game-icons/icons.json";
    const Glyphs glyphs(icons);
    RecipeBook book(sources + "/content/pictures", sources + "/look/Colours.qml", glyphs, sources + "/content/figures");
    AddSignsOfScreens(book, sources);

    if (words[2] == u"--sheet") {
        const QRegularExpression wanted(words.value(4));
        std::vector<const Recipe*> pictures;
        for (const Recipe& recipe : book.Pictures()) {
            if (wanted.match(recipe.address).hasMatch()) pictures.push_back(&recipe);
        }
        return DrawSheet(book, pictures).save(words.value(3)) ? 0 : 1;
    }
    if (words[2] == u"--glyphs") {
        const QRegularExpression wanted(QRegularExpression::anchoredPattern(words.value(4)));
        for (const QString& name : glyphs.Names()) {
            if (wanted.match(name).hasMatch()) book.AddGlyph("All", name);
        }
        std::vector<const Recipe*> pictures;
        for (const Recipe& recipe : book.Pictures()) {
            if (recipe.pack == u"All") pictures.push_back(&recipe);
        }
        return DrawSheet(book, pictures).save(words.value(3)) ? 0 : 1;
    }
    if (words[2] == u"--one") {
        for (const Recipe& recipe : book.Pictures()) {
            if (recipe.address == words.value(4))
                return Painter(book).Draw(recipe.look, words.value(5, "1").toDouble()).save(words.value(3)) ? 0 : 1;
        }
        throw Fault("no picture " + words.value(4));
    }

    QElapsedTimer clock;
    clock.start();
    QStringList drawing{icons, sources + "/engine/files/PixelBlock.cpp"};
    for (const QString& file : QDir(sources + "/tools/pictures").entryList({"*.cpp", "*.h"}, QDir::Files, QDir::Name))
        drawing += sources + "/tools/pictures/" + file;
    const QByteArray edition = HashOf(drawing);
    const Printed printed = Print(book, edition, words[2]);
    std::printf("Pictures: %d drawn, %d kept, %.1f s\n", printed.drawn, printed.kept, double(clock.elapsed()) / 1000);
    return 0;
}

}  // namespace

int main(int count, char** words) {
    // Only sheets hold text, and only text needs more than the plain application.
    const bool writes = count > 2 && (QByteArrayView(words[2]) == "--sheet" || QByteArrayView(words[2]) == "--glyphs");
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const auto app =
        writes ? std::make_unique<QGuiApplication>(count, words) : std::make_unique<QCoreApplication>(count, words);
    try {
        return Run(QCoreApplication::arguments());
    } catch (const std::exception& error) {
        std::fprintf(stderr, "paint: %s\n", error.what());
        return 1;
    }
}
