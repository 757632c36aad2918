#include "engine/files/PixelBlock.h"

#include <zstd.h>

#include <QBuffer>
#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <optional>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

// Pixels are stored as what is new in them, so that gradients, of which the game's pictures are made, become runs of
// equal bytes. The first byte of a block tells how.
enum class Kept : char {
    ToLineAbove,    // the difference to the line above
    ToBothSides,    // and of that, the difference to the pixel before: best for round lights
    ColourPerLine,  // silhouettes: one colour for each line, then only how much of it each pixel shows
    Photograph,     // a JPEG: for backgrounds with grain or many lights
    CutPhotograph,  // how much each pixel shows, and then a JPEG: for painted scenes in a window that isn't a rectangle
};

constexpr int LeastPhotograph = 70'000;  // bytes

void TakeLineAbove(uchar* pixels, int lineLength, int lines) {
    for (int y = lines - 1; y > 0; --y) {
        uchar* line = pixels + std::ptrdiff_t(y) * lineLength;
        const uchar* above = line - lineLength;
        for (int x = 0; x < lineLength; ++x) line[x] = uchar(line[x] - above[x]);
    }
}

void AddLineAbove(uchar* line, const uchar* above, int lineLength) {
    for (int x = 0; x < lineLength; ++x) line[x] = uchar(line[x] + above[x]);
}

void TakePixelBefore(uchar* pixels, int lineLength, int lines) {
    for (int y = 0; y < lines; ++y) {
        uchar* line = pixels + std::ptrdiff_t(y) * lineLength;
        for (int x = lineLength - 1; x >= 4; --x) line[x] = uchar(line[x] - line[x - 4]);
    }
}

// Adds the four channels of a pixel at once: the top bits are kept apart, so that no channel runs over into the next.
void AddPixelBefore(uchar* line, int lineLength) {
    quint32 before = 0;
    for (int x = 0; x < lineLength; x += 4) {
        quint32 pixel;
        std::memcpy(&pixel, line + x, 4);
        before = ((before & 0x7f7f7f7f) + (pixel & 0x7f7f7f7f)) ^ ((before ^ pixel) & 0x80808080);
        std::memcpy(line + x, &before, 4);
    }
}

// A colour of which a pixel shows only a part, as QPainter rounds it.
QRgb Part(QRgb colour, int alpha) {
    return qPremultiply((colour & 0x00ffffff) | (QRgb(alpha) << 24));
}

// The one colour that all pixels of a line show more or less of. None when there are several.
std::optional<QRgb> ColourOf(const QRgb* line, int width) {
    const QRgb* fullest = std::max_element(line, line + width, [](QRgb a, QRgb b) { return qAlpha(a) < qAlpha(b); });
    const QRgb colour = qUnpremultiply(*fullest) & 0x00ffffff;
    for (int x = 0; x < width; ++x) {
        const QRgb part = Part(colour, qAlpha(line[x]));
        const int off = std::max({std::abs(qRed(part) - qRed(line[x])), std::abs(qGreen(part) - qGreen(line[x])),
                                  std::abs(qBlue(part) - qBlue(line[x]))});
        if (off > 2) return {};
    }
    return colour;
}

// More effort than that takes longer than all drawing, and saves 3 %.
QByteArray Squeezed(const QByteArray& raw, int effort = 9) {
    QByteArray block(qsizetype(ZSTD_compressBound(std::size_t(raw.size()))), Qt::Uninitialized);
    const std::size_t length =
        ZSTD_compress(block.data(), std::size_t(block.size()), raw.constData(), std::size_t(raw.size()), effort);
    if (ZSTD_isError(length)) throw Fault("a picture that can't be packed");
    return block.first(qsizetype(length));
}

/// False when that isn't exactly what fits into `size` bytes.
bool Unsqueeze(const char* block, int length, void* raw, qsizetype size) {
    return ZSTD_decompress(raw, std::size_t(size), block, std::size_t(length)) == std::size_t(size);
}

// A quick guess of what Squeezed would come to.
qsizetype SizeWhenSqueezed(const QByteArray& raw) {
    return Squeezed(raw, 1).size();
}

QByteArray PackedSilhouette(const QImage& picture) {
    const int width = picture.width(), height = picture.height();
    QByteArray raw(std::ptrdiff_t(height) * (4 + width), Qt::Uninitialized);
    char* colours = raw.data();
    auto* alphas = reinterpret_cast<uchar*>(colours + std::ptrdiff_t(height) * 4);
    for (int y = 0; y < height; ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
        const std::optional<QRgb> colour = ColourOf(line, width);
        if (!colour) return {};
        std::memcpy(colours + std::ptrdiff_t(y) * 4, &*colour, 4);
        for (int x = 0; x < width; ++x) alphas[std::ptrdiff_t(y) * width + x] = uchar(qAlpha(line[x]));
    }
    TakeLineAbove(alphas, width, height);
    return char(Kept::ColourPerLine) + Squeezed(raw);
}

bool UnpackSilhouette(const char* block, int length, QImage& picture) {
    const int width = picture.width(), height = picture.height();
    QByteArray raw(std::ptrdiff_t(height) * (4 + width), Qt::Uninitialized);
    if (!Unsqueeze(block, length, raw.data(), raw.size())) return false;
    auto* alphas = reinterpret_cast<uchar*>(raw.data() + std::ptrdiff_t(height) * 4);
    for (int y = 0; y < height; ++y, alphas += width) {
        if (y > 0) AddLineAbove(alphas, alphas - width, width);
        QRgb colour;
        std::memcpy(&colour, raw.constData() + std::ptrdiff_t(y) * 4, 4);
        auto* line = reinterpret_cast<QRgb*>(picture.scanLine(y));
        const QRgb full = colour | 0xff000000;  // most pixels show all or nothing of it
        for (int x = 0; x < width; ++x)
            line[x] = alphas[x] == 0 ? 0 : alphas[x] == 255 ? full : Part(colour, alphas[x]);
    }
    return true;
}

bool IsOpaque(const QImage& picture) {
    for (int y = 0; y < picture.height(); ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
        if (std::any_of(line, line + picture.width(), [](QRgb pixel) { return qAlpha(pixel) != 255; })) return false;
    }
    return true;
}

QByteArray PackedPhotograph(const QImage& picture) {
    QByteArray block(1, char(Kept::Photograph));
    QBuffer file(&block);
    if (!file.open(QIODevice::Append) || !picture.convertToFormat(QImage::Format_RGB32).save(&file, "JPG", 90))
        throw Fault("a picture that can't be packed");
    return block;
}

bool UnpackPhotograph(const char* block, int length, QImage& picture) {
    QImage read = QImage::fromData(QByteArray::fromRawData(block, length), "JPG");
    if (read.size() != picture.size()) return false;
    picture = std::move(read).convertToFormat(QImage::Format_ARGB32_Premultiplied);
    return true;
}

// What can't be seen goes on in the colour beside it, so that the JPEG has no edge there.
QByteArray PackedCutPhotograph(const QImage& picture) {
    const int width = picture.width(), height = picture.height();
    QByteArray alphas(std::ptrdiff_t(height) * width, Qt::Uninitialized);
    QImage colours(picture.size(), QImage::Format_RGB32);
    for (int y = 0; y < height; ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
        auto* full = reinterpret_cast<QRgb*>(colours.scanLine(y));
        const auto* above = y > 0 ? reinterpret_cast<const QRgb*>(colours.constScanLine(y - 1)) : nullptr;
        for (int x = 0; x < width; ++x) {
            alphas[qsizetype(y) * width + x] = char(qAlpha(line[x]));
            full[x] = qAlpha(line[x]) > 8 ? qUnpremultiply(line[x]) | 0xff000000 : above ? above[x] : 0xff000000;
        }
    }
    TakeLineAbove(reinterpret_cast<uchar*>(alphas.data()), width, height);
    const QByteArray cut = Squeezed(alphas);
    const auto length = qint32(cut.size());
    QByteArray block(1, char(Kept::CutPhotograph));
    block.append(reinterpret_cast<const char*>(&length), sizeof length);
    return block + cut + PackedPhotograph(colours).mid(1);
}

bool UnpackCutPhotograph(const char* block, int length, QImage& picture) {
    const int width = picture.width(), height = picture.height();
    qint32 cut = 0;
    if (length < int(sizeof cut)) return false;
    std::memcpy(&cut, block, sizeof cut);
    block += sizeof cut;
    length -= int(sizeof cut);
    QByteArray alphas(std::ptrdiff_t(height) * width, Qt::Uninitialized);
    if (cut < 0 || cut > length || !Unsqueeze(block, cut, alphas.data(), alphas.size())) return false;
    if (!UnpackPhotograph(block + cut, length - cut, picture)) return false;
    auto* line = reinterpret_cast<uchar*>(alphas.data());
    for (int y = 0; y < height; ++y, line += width) {
        if (y > 0) AddLineAbove(line, line - width, width);
        auto* pixels = reinterpret_cast<QRgb*>(picture.scanLine(y));
        for (int x = 0; x < width; ++x) {
            if (line[x] != 255) pixels[x] = Part(pixels[x], line[x]);
        }
    }
    return true;
}

}  // namespace

QByteArray PackPixels(const QImage& given) {
    const QImage picture = given.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    if (const QByteArray silhouette = PackedSilhouette(picture); !silhouette.isEmpty()) return silhouette;

    const int lineLength = int(picture.bytesPerLine()), lines = picture.height();
    QByteArray toAbove(reinterpret_cast<const char*>(picture.constBits()), picture.sizeInBytes());
    TakeLineAbove(reinterpret_cast<uchar*>(toAbove.data()), lineLength, lines);
    QByteArray toBoth = toAbove;
    TakePixelBefore(reinterpret_cast<uchar*>(toBoth.data()), lineLength, lines);
    const bool isBoth = SizeWhenSqueezed(toBoth) < SizeWhenSqueezed(toAbove);
    const QByteArray block =
        isBoth ? char(Kept::ToBothSides) + Squeezed(toBoth) : char(Kept::ToLineAbove) + Squeezed(toAbove);
    // Photographs take longer to read: only large backgrounds become one, and only where it saves a lot.
    if (block.size() > LeastPhotograph) {
        const QByteArray photograph = IsOpaque(picture) ? PackedPhotograph(picture) : PackedCutPhotograph(picture);
        if (photograph.size() * 3 < block.size() * 2) return photograph;
    }
    return block;
}

bool UnpackPixels(const uchar* block, qsizetype length, QImage& picture) {
    if (length < 2) return false;
    const auto kept = Kept(block[0]);
    const auto* packed = reinterpret_cast<const char*>(block + 1);
    if (kept == Kept::Photograph) return UnpackPhotograph(packed, int(length) - 1, picture);
    if (kept == Kept::CutPhotograph) return UnpackCutPhotograph(packed, int(length) - 1, picture);
    if (kept == Kept::ColourPerLine) return UnpackSilhouette(packed, int(length) - 1, picture);

    uchar* pixels = picture.bits();
    const int lineLength = int(picture.bytesPerLine());
    if (!Unsqueeze(packed, int(length) - 1, pixels, picture.sizeInBytes())) return false;
    for (int y = 0; y < picture.height(); ++y) {
        uchar* line = pixels + std::ptrdiff_t(y) * lineLength;
        if (kept == Kept::ToBothSides) AddPixelBefore(line, lineLength);
        if (y > 0) AddLineAbove(line, line - lineLength, lineLength);
    }
    return true;
}

}  // namespace Tessaryn
