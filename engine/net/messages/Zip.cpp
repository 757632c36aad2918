#include "engine/net/messages/Zip.h"

#include <lz4.h>

#include <QtEndian>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {
constexpr int HeadSize = 4;
constexpr quint64 BestRatio = 255;  // no LZ4 block holds more
}  // namespace

QByteArray LZ4Zip::Encode(quint16, const QByteArray& bytes) const {
    if (bytes.size() > MostBytes) throw Fault(QStringLiteral("%1 bytes are too many to be packed").arg(bytes.size()));
    const int length = int(bytes.size());
    QByteArray packed(HeadSize + LZ4_compressBound(length), Qt::Uninitialized);
    qToBigEndian(quint32(length), packed.data());
    const int size =
        LZ4_compress_default(bytes.constData(), packed.data() + HeadSize, length, int(packed.size()) - HeadSize);
    if (size <= 0) throw Fault(QStringLiteral("the bytes can't be packed"));
    packed.truncate(HeadSize + size);
    return packed;
}

QByteArray LZ4Zip::Decode(quint16, const QByteArray& bytes) const {
    if (bytes.size() <= HeadSize) throw Fault(QStringLiteral("packed bytes without a head"));
    const quint32 length = qFromBigEndian<quint32>(bytes.constData());
    const quint64 block = quint64(bytes.size()) - HeadSize;
    if (length > MostBytes || length > block * BestRatio)
        throw Fault(QStringLiteral("%1 packed bytes can't hold %2").arg(block).arg(length));
    QByteArray whole(int(length), Qt::Uninitialized);
    const int size = LZ4_decompress_safe(bytes.constData() + HeadSize, whole.data(), int(block), int(length));
    if (size != int(length)) throw Fault(QStringLiteral("damaged packed bytes"));
    return whole;
}

}  // namespace Tessaryn
