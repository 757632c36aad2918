#include "engine/files/PicturePack.h"

#include <QDataStream>
#include <QSaveFile>

#include "engine/files/PixelBlock.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr quint32 Mark = 0x4f565033;  // "OVP3"

}  // namespace

PackedPicture Pack(const QString& address, int density, const QImage& picture, QMargins border, quint64 recipe) {
    return {address, density, picture.size(), border, recipe, PackPixels(picture)};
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
    if (!UnpackPixels(bytes + place->offset, place->length, picture)) {
        LogError("broken picture: " + address);
        return {};
    }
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
