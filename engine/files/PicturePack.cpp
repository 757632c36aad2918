#include "engine/files/PicturePack.h"

#include <lz4hc.h>

#include <QDataStream>
#include <QSaveFile>
#include <cstring>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr quint32 Mark = 0x4f565031;  // "OVP1"

// Each line is stored as its difference to the line above: gradients, of which the game's pictures are made, become
// runs of equal bytes. The bytes of a line don't depend on each other, so this costs next to nothing to undo.
void TakeLineAbove(uchar* pixels, int lineLength, int lines) {
    for (int y = lines - 1; y > 0; --y) {
        uchar* line = pixels + std::ptrdiff_t(y) * lineLength;
        const uchar* above = line - lineLength;
        for (int x = 0; x < lineLength; ++x) line[x] = uchar(line[x] - above[x]);
    }
}

void AddLineAbove(uchar* pixels, int lineLength, int lines) {
    for (int y = 1; y < lines; ++y) {
        uchar* line = pixels + std::ptrdiff_t(y) * lineLength;
        const uchar* above = line - lineLength;
        for (int x = 0; x < lineLength; ++x) line[x] = uchar(line[x] + above[x]);
    }
}

}  // namespace

PackedPicture Pack(const QString& address, int density, const QImage& picture, QMargins border, quint64 recipe) {
    const QImage pixels = picture.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    QByteArray raw(reinterpret_cast<const char*>(pixels.constBits()), pixels.sizeInBytes());
    TakeLineAbove(reinterpret_cast<uchar*>(raw.data()), int(pixels.bytesPerLine()), pixels.height());

    QByteArray block(LZ4_compressBound(int(raw.size())), Qt::Uninitialized);
    const int length = LZ4_compress_HC(raw.constData(), block.data(), int(raw.size()), int(block.size()), 9);
    if (length <= 0) throw Fault("can't pack " + address);
    block.resize(length);
    block.squeeze();
    return {address, density, pixels.size(), border, recipe, block};
}

PicturePack::PicturePack(const QString& path) : file(path) {
    if (!file.open(QFile::ReadOnly)) throw Fault("no picture pack: " + path);
    bytes = file.map(0, file.size());
    if (!bytes) throw Fault("can't map " + path);

    QDataStream in(QByteArray::fromRawData(reinterpret_cast<const char*>(bytes), file.size()));
    quint32 mark = 0, count = 0;
    in >> mark >> count;
    if (mark != Mark) throw Fault(path + " is no picture pack");
    for (quint32 i = 0; i < count && in.status() == QDataStream::Ok; ++i) {
        QString address;
        Place place;
        in >> address >> place.density >> place.pixels >> place.border >> place.recipe >> place.offset >> place.length;
        if (place.offset + place.length > quint64(file.size()) || place.pixels.isEmpty())
            throw Fault(path + " is cut short");
        places[address].push_back(place);
    }
    if (in.status() != QDataStream::Ok) throw Fault(path + " is cut short");
}

const PicturePack::Place* PicturePack::Find(const QString& address, int density) const {
    const auto found = places.find(address);
    if (found == places.end()) return nullptr;
    for (const Place& place : found->second) {
        if (place.density == density) return &place;
    }
    return &found->second.front();
}

QImage PicturePack::Read(const QString& address, int density) const {
    const Place* place = Find(address, density);
    if (!place) return {};

    QImage picture(place->pixels, QImage::Format_ARGB32_Premultiplied);
    const int wanted = int(picture.sizeInBytes());
    const int got = LZ4_decompress_safe(reinterpret_cast<const char*>(bytes + place->offset),
                                        reinterpret_cast<char*>(picture.bits()), int(place->length), wanted);
    if (got != wanted) {
        LogError("broken picture: " + address);
        return {};
    }
    AddLineAbove(picture.bits(), int(picture.bytesPerLine()), picture.height());
    picture.setDevicePixelRatio(place->density);
    return picture;
}

QSize PicturePack::SizeOf(const QString& address) const {
    const Place* place = Find(address, 1);
    return place ? place->pixels / place->density : QSize();
}

QMargins PicturePack::BorderOf(const QString& address) const {
    const Place* place = Find(address, 1);
    return place ? place->border : QMargins();
}

std::vector<PackedPicture> PicturePack::Content() const {
    std::vector<PackedPicture> content;
    for (const auto& [address, versions] : places) {
        for (const Place& place : versions) {
            const auto* block = reinterpret_cast<const char*>(bytes + place.offset);
            content.push_back({address, place.density, place.pixels, place.border, place.recipe,
                               QByteArray::fromRawData(block, place.length)});
        }
    }
    return content;
}

void PicturePack::Write(const QString& path, const std::vector<PackedPicture>& pictures) {
    // The table's length doesn't depend on the offsets, so it is written twice: to measure, then for good.
    QByteArray table;
    quint64 offset = 0;
    for (int pass = 0; pass < 2; ++pass) {
        offset = table.size();
        table.clear();
        QDataStream out(&table, QIODevice::WriteOnly);
        out << Mark << quint32(pictures.size());
        for (const PackedPicture& picture : pictures) {
            out << picture.address << picture.density << picture.pixels << picture.border << picture.recipe << offset
                << quint32(picture.block.size());
            offset += picture.block.size();
        }
    }

    QSaveFile file(path);
    bool written = file.open(QFile::WriteOnly) && file.write(table) == table.size();
    for (const PackedPicture& picture : pictures)
        written = written && file.write(picture.block) == picture.block.size();
    if (!written || !file.commit()) throw Fault("can't write " + path + ": " + file.errorString());
}

}  // namespace Tessaryn
