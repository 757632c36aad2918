#pragma once
#include <QByteArray>

namespace Tessaryn {

/// Packs the payload of a message. `cmd` is its command, for packers that treat some apart.
class IZip {
public:
    virtual ~IZip() = default;
    virtual QByteArray Encode(quint16 cmd, const QByteArray& bytes) const = 0;
    /// A fault when the bytes are damaged.
    virtual QByteArray Decode(quint16 cmd, const QByteArray& bytes) const = 0;
};

/// The length before packing (u32, big-endian), then one LZ4 block. At most 16 MB fit in.
class LZ4Zip : public IZip {
public:
    static constexpr quint32 MostBytes = 16 << 20;

    QByteArray Encode(quint16 cmd, const QByteArray& bytes) const override;
    QByteArray Decode(quint16 cmd, const QByteArray& bytes) const override;
};

}  // namespace Tessaryn
