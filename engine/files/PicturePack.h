#pragma once
#include <QByteArray>
#include <QFile>
#include <QHash>
#include <QImage>
#include <QMargins>
#include <QString>
#include <unordered_map>
#include <vector>

namespace Tessaryn {

/// A picture as it lies in a pack.
struct PackedPicture {
    QString address;
    int density = 1;
    QSize pixels;
    QMargins border;     ///< in canvas units
    quint64 recipe = 0;  ///< tells the build whether the picture must be drawn anew
    QByteArray block;    ///< packed pixels
};

/// Packs the pixels of a picture (premultiplied).
PackedPicture Pack(const QString& address, int density, const QImage& picture, QMargins border, quint64 recipe);

/// One file with many pictures. Only its table is read when it is opened; the pixels stay in the file, which is mapped
/// into memory, until a picture is asked for.
class PicturePack {
public:
    /// Throws a Fault when the file is missing or broken.
    explicit PicturePack(const QString& file);

    QImage Read(const QString& address, int density) const;
    QSize SizeOf(const QString& address) const;
    QMargins BorderOf(const QString& address) const;
    /// All that is inside, their blocks pointing into this pack.
    std::vector<PackedPicture> Content() const;

    /// Throws a Fault when the disk refuses.
    static void Write(const QString& file, const std::vector<PackedPicture>& pictures);

private:
    struct Place {
        QSize pixels;
        QMargins border;
        quint64 recipe = 0;
        quint64 offset = 0;
        quint32 length = 0;
        int density = 1;
    };
    const Place* Find(const QString& address, int density) const;

    QFile file;
    const uchar* bytes = nullptr;
    std::unordered_map<QString, std::vector<Place>> places;
};

}  // namespace Tessaryn
