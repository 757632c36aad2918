#pragma once
#include <QByteArray>
#include <optional>

namespace Tessaryn {

/// Finds the frames in what a socket receives. A frame holds one message.
class IFramer {
public:
    virtual ~IFramer() = default;
    /// A message begins so many bytes after the beginning of its frame.
    virtual int HeaderLength() const = 0;
    /// The frame at `position`, which moves behind it; none while it isn't whole. A fault when no frame can begin so.
    virtual std::optional<QByteArray> Next(const QByteArray& received, qsizetype& position) const = 0;
};

/// For a stream of bytes: before each message stands its length (i32, big-endian).
class LengthFramer : public IFramer {
public:
    static constexpr int HeaderSize = 4;
    static constexpr qint32 LeastBytes = 3;
    static constexpr qint32 MostBytes = 16 << 20;

    int HeaderLength() const override { return HeaderSize; }
    std::optional<QByteArray> Next(const QByteArray& received, qsizetype& position) const override;
};

/// For what arrives message by message.
class PassThroughFramer : public IFramer {
public:
    int HeaderLength() const override { return 0; }
    std::optional<QByteArray> Next(const QByteArray& received, qsizetype& position) const override;
};

}  // namespace Tessaryn
